import { ScreenId } from '#framework/core/ScreenId';
import { LayerId } from '#framework/layers/LayerId';
import type { WayPicture } from '#tools/art/icons/ways';
import { screensOfLayer } from './screensOfLayer';
import type { World } from './World';

/** Which screens there are, and what unlocks and explains them. */
export function addScreens(world: World): void {
  addModules(world);
  addUnlocking(world);
  addForecasts(world);
  addGuide(world);
  addWaysToGrow(world);
}

/** The pages of a screen's help. */
const help: Partial<Record<number, string[]>> = {
  [ScreenId.EQUIP]: [
    '强化可提升部位属性，更换装备后强化等级保留。',
    '同部位可镶嵌四颗宝石。',
    '升星可按比例提升装备属性。',
  ],
  [ScreenId.SKILL]: ['技能等级不能超过角色等级。', '经脉需按顺序逐一打通。'],
};

function addModules(world: World): void {
  for (const [layer, ids] of Object.entries(screensOfLayer)) {
    for (const id of ids) {
      world.add('Function', { id, containerID: Number(layer), des: help[id]?.join('|') ?? '' });
    }
  }
  // Nothing is left of this screen, but it is still told to close.
  world.add('Function', { id: 242, containerID: LayerId.MODAL_PANELS });
}

/** What a feature waits for, how it looks until then, and how it appears. */
const Rule = { LEVEL: 1, TASK: 2, SERVER_DAY: 3, STAGE: 4, REBIRTH: 5 };
const Locked = { HIDDEN: 1, SHOWN: 2 };
const Appear = { AT_ONCE: 1, FLY: 2, FLY_AND_SHRINK: 3 };

function addUnlocking(world: World): void {
  world.add('FunctionOpen', {
    id: 1,
    functionId: [ScreenId.QUIT_BTN_VIEW, 'btn_custom'],
    panelId: [ScreenId.CUSTOMS],
    name: '关卡',
    limit: Rule.TASK,
    value: 2,
    close: Locked.HIDDEN,
    appearType: Appear.FLY,
    btnIcon: 'customs',
  });
  world.add('FunctionOpen', {
    id: 2,
    functionId: [ScreenId.CENTER, 'm_skill'],
    panelId: [ScreenId.SKILL],
    name: '技能',
    limit: Rule.LEVEL,
    value: 2,
    close: Locked.SHOWN,
    appearType: Appear.FLY_AND_SHRINK,
    btnIcon: 'skill',
  });
  world.add('FunctionOpen', {
    id: 3,
    functionId: [ScreenId.EQUIP, '2'],
    panelId: [ScreenId.EQUIP, 2],
    name: '升星',
    limit: Rule.LEVEL,
    value: 10,
    close: Locked.SHOWN,
    appearType: Appear.AT_ONCE,
  });
  world.add('FunctionOpen', {
    id: 4,
    functionId: [ScreenId.ACTIVITY, 'm_allactivity'],
    panelId: [ScreenId.ALL_ACTIVITY],
    name: '精彩活动',
    limit: Rule.SERVER_DAY,
    value: 2,
    close: Locked.HIDDEN,
    appearType: Appear.AT_ONCE,
  });
  world.add('FunctionOpen', {
    id: 5,
    functionId: [ScreenId.QUIT_BTN_VIEW, 'm_boss'],
    panelId: [ScreenId.BOSS],
    name: '首领',
    limit: Rule.STAGE,
    value: 2,
    close: Locked.HIDDEN,
    appearType: Appear.FLY,
    btnIcon: 'boss',
  });
  world.add('FunctionOpen', {
    id: 6,
    functionId: [ScreenId.ROLE, 'btn_shenzhuang'],
    panelId: [ScreenId.GOD_EQUIPS],
    name: '神装',
    limit: Rule.REBIRTH,
    value: 1,
    close: Locked.SHOWN,
    appearType: Appear.AT_ONCE,
  });
}

/** What a forecast's threshold counts, and what its picture is. */
const Progress = { STAGE: 1, TASK: 2 };
const Preview = { FIGURE: 3 };

function addForecasts(world: World): void {
  world.add('FunctionForecast', { id: 0, forecastType: Progress.STAGE, value: 1 });
  world.add('FunctionForecast', {
    id: 1,
    forecastType: Progress.STAGE,
    value: 2,
    type: Preview.FIGURE,
    uri: 'boss_06',
    pos: [60, 100, 0.4],
    previewName: '首领挑战',
    previewText: '通关第2关开启',
  });
  world.add('FunctionForecast', {
    id: 2,
    forecastType: Progress.TASK,
    value: 6,
    type: Preview.FIGURE,
    uri: 'pet_01',
    pos: [60, 100, 0.5],
    previewName: '九尾灵狐',
    previewText: '完成第1章任务开启',
  });
}

/** Where the arrow stands. */
const Arrow = { BELOW: 1, LEFT: 2, ABOVE: 3, RIGHT: 4 };
const TASK_RUNS = 1;

function addGuide(world: World): void {
  const first = { group: 1, limit1: TASK_RUNS, value1: 1, back: 1 };
  const step = (id: number, message: string, target: string, direction: number) =>
    world.add('Guide', { id, step: id, message, target, direction, ...first });
  step(1, '点击任务，自动前往战斗', `${ScreenId.MAIN_TASK}:taskbg`, Arrow.ABOVE);
  step(2, '打开背包，看看战利品', `${ScreenId.CENTER}:m_bag`, Arrow.ABOVE);
  step(3, '返回战场', `${ScreenId.BAG}:btn_close`, Arrow.RIGHT);
}

/** What helps a hero who is too weak for a dungeon. */
function addWaysToGrow(world: World): void {
  const way = (icon: WayPicture, panel: number) => {
    const id = world.of('Strength').length + 1;
    const linkPanel = String(panel);
    world.add('Strength', {
      id,
      group: ScreenId.CHALLENGE_FUBEN,
      icon,
      linkPanel,
      title: '我要变强',
    });
  };
  way('first', ScreenId.FIRST_CHARGE);
  way('equip', ScreenId.EQUIP);
  way('skill', ScreenId.SKILL);
  way('pet', ScreenId.PET);
  way('mount', ScreenId.MOUNT);
}
