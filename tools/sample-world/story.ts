import { ScreenId } from '#framework/core/ScreenId';
import type { World } from './World';

/** What completes a main task. */
const Event = { KILL: 1, STAGE: 2, SKILL_LEVEL: 5 };
const automatic = { autoAccept: true, autoAction: true, autoFinish: true };
const firstChapter = { id2: 1, name2: '初入仙途' };
const secondChapter = { id2: 2, name2: '云海问道' };

/** The main tasks, the stages between them, and what is said on the way. */
export function addStory(world: World): void {
  addTasks(world);
  addStages(world);
  addDialogues(world);
}

function addTasks(world: World): void {
  world.add('MainTask', {
    id: 1,
    name: '击退游荡小鬼',
    ...firstChapter,
    ...automatic,
    mapid: 1001,
    needLevel: 1,
    nextTask: 2,
    completeEventId: Event.KILL,
    completeEventConfig: [101, 3],
    exp: 60,
    coin: 200,
    itemOrder: [['20101', 1]],
  });
  world.add('MainTask', {
    id: 2,
    name: '闯过第1关',
    ...firstChapter,
    ...automatic,
    bossType: true,
    needLevel: 1,
    nextTask: 3,
    completeEventId: Event.STAGE,
    completeEventConfig: [1, 1],
    exp: 120,
    coin: 500,
    itemOrder: [['10101', 50]],
  });
  world.add('MainTask', {
    id: 3,
    name: '驱赶青鬃狼',
    ...firstChapter,
    ...automatic,
    mapid: 1002,
    needLevel: 1,
    nextTask: 4,
    completeEventId: Event.KILL,
    completeEventConfig: [102, 5],
    exp: 200,
    coin: 800,
    itemOrder: [['20201', 1]],
  });
  world.add('MainTask', {
    id: 4,
    name: '提升一次技能',
    ...firstChapter,
    needLevel: 1,
    nextTask: 5,
    completeEventId: Event.SKILL_LEVEL,
    completeEventConfig: [1],
    linkPanel: String(ScreenId.SKILL),
    exp: 200,
    coin: 1000,
  });
  world.add('MainTask', {
    id: 5,
    name: '再战青鬃狼',
    ...secondChapter,
    ...automatic,
    mapid: 1002,
    needLevel: 12,
    nextTask: 6,
    completeEventId: Event.KILL,
    completeEventConfig: [102, 20],
    exp: 1500,
    coin: 5000,
    itemOrder: [['20302', 1]],
  });
  world.add('MainTask', {
    id: 6,
    name: '闯过第4关',
    ...secondChapter,
    ...automatic,
    bossType: true,
    needLevel: 12,
    completeEventId: Event.STAGE,
    completeEventConfig: [4, 1],
    exp: 3000,
    coin: 10000,
    itemOrder: [['10101', 200]],
  });
}

function addStages(world: World): void {
  const reward = (coin: number, ore: number) =>
    [
      ['10201', coin],
      ['10002', ore],
    ] as const;
  world.add('Customs', {
    id: 1,
    name: '山门小鬼',
    mapId: 2001,
    preMapId: 1001,
    nextMapId: 1001,
    itemOrder: reward(500, 2),
  });
  world.add('Customs', {
    id: 2,
    name: '古殿初探',
    mapId: 2001,
    preMapId: 1001,
    preMonster: [
      [101, 3],
      [101, 3],
    ],
    nextMapId: 1002,
    itemOrder: reward(800, 3),
  });
  world.add('Customs', {
    id: 3,
    name: '云海狼影',
    mapId: 2002,
    preMapId: 1002,
    nextMapId: 1002,
    itemOrder: reward(1200, 4),
    playId: 1,
    conversationId: 1,
  });
  world.add('Customs', {
    id: 4,
    name: '赤炎魔君',
    mapId: 2002,
    preMapId: 1002,
    nextMapId: 1002,
    itemOrder: reward(2000, 6),
    ultHint: true,
  });
}

function addDialogues(world: World): void {
  const lines = [
    { name: '{0}', talk: '古殿深处的妖气，比传闻中还要浓。' },
    { name: '九尾灵狐', url: 'pet_01', talk: '修行者，你的剑意很干净。让我与你同行吧。' },
    { name: '{0}', talk: '好，从今往后，我们并肩而战。' },
  ];
  lines.forEach((line, index) => {
    world.add('Conversation', { id: index + 1, position: 1, ...line });
  });
}
