import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ticker } from '#engine/time/ticker';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, off, on, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { ChatDTO } from '#framework/net/messages.generated';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { ChatProxy } from '#social/chat/ChatProxy';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import { BagProxy } from '#ui/bag/BagProxy';
import { GuideModel } from '#ui/guide/GuideModel';
import { instance } from '#ui/instance/feature';
import { HeroVO } from '#world/HeroVO';
import { MapManager } from '#world/map/MapManager';
import { MapService } from '#world/map/MapService';
import { AIManager } from '#world/units/ai/AIManager';
import { AIState } from '#world/units/ai/AIState';
import { tap } from '../../../test/finger';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { commands, push, sent } from '../../../test/screenBed';
import { isShown, openScreen, registerOn } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { ChallengeFubenProxy } from '../challenge/ChallengeFubenProxy';
import { stages } from '../stages/feature';
import { tasks } from './feature';
import type { MainTaskMediator } from './MainTaskMediator';
import { TaskProxy } from './TaskProxy';

const FIELD = 1001;
const NEXT_FIELD = 1002;
const STAGE_MAP = 2001;
const STATE = { WAITING: 0, RUNNING: 1, DONE: 2, END: 3 };
const Task = { KILL: 10, STAGE: 20, SMELT: 30 };

facade.registerInlineProxy(MapService, ServiceId.MAP);
const parts = [tasks, stages, instance];
await registerOn(8200, ...parts);

let bar: MainTaskMediator;

beforeEach(async () => {
  useSteppedClock();
  stepFrames(1000);
  fillTables((rows) => {
    rows.add('MapLine', { id: FIELD, mapType: 1 });
    rows.add('MapLine', { id: NEXT_FIELD, mapType: 1 });
    rows.add('MapLine', { id: STAGE_MAP, mapType: 2 });
    const alone = { id2: 1, name2: '山麓', autoAccept: true, autoAction: true, autoFinish: true };
    const kill = { completeEventId: 1, completeEventConfig: [101, 5], mapid: NEXT_FIELD };
    rows.add('MainTask', { id: Task.KILL, name: '击败', nextTask: 20, ...alone, ...kill, coin: 7 });
    const win = { completeEventId: 2, completeEventConfig: [1, 1], needLevel: 3 };
    rows.add('MainTask', { id: Task.STAGE, name: '通关', nextTask: 30, ...alone, ...win });
    const smelt = { completeEventId: 4, completeEventConfig: [5] };
    rows.add('MainTask', { id: Task.SMELT, name: '熔炼', ...alone, ...smelt });
    const field = { mapId: STAGE_MAP, preMapId: FIELD };
    rows.add('Customs', { id: 1, ...field });
    rows.add('Customs', { id: 2, ...field, preMonster: [[101, 3]] });
  });
  Object.assign($DD, { ani: {}, maps: {} });
  Core.hero = Object.assign(new HeroVO(), { level: 1, gender: 0 });
  Core.mapId = FIELD;
  MapManager.changeMap(MapType.FIELD);
  bar = await openScreen<MainTaskMediator>(ScreenId.MAIN_TASK);
});
afterEach(() => {
  for (const { screens } of parts) for (const id in screens) toggle(Number(id), -1);
  vi.restoreAllMocks();
});

const tell = (taskId: number, taskState: number, count = 0) =>
  push(1402, { taskId, taskState, count });
const road = () => singleton(TaskProxy);
const shownText = () => bar.skin.m_taskcon.m_txt_task.text;

describe('the main task', () => {
  it("the main task is accepted and handed in by itself, and the next one waits until the hero's level suffices", () => {
    tell(Task.KILL, STATE.WAITING);
    expect(sent).toEqual([[1400, { taskId: Task.KILL }]]);
    push(1400, { taskId: Task.KILL, count: 0 });
    expect(sent.slice(1)).toEqual([
      [1201, { mapId: NEXT_FIELD }],
      [1201, { mapId: NEXT_FIELD }],
    ]);
    sent.length = 0;
    stepFrames(500);
    tell(Task.KILL, STATE.DONE, 5);
    expect(sent).toEqual([[1401, { taskId: Task.KILL }]]);
    push(1401, { taskId: Task.KILL });
    expect([road().curMainTask!.id, commands()]).toEqual([Task.STAGE, [1401]]);
    expect(shownText()).toContain('可接');
    Core.hero!.level = 3;
    dispatch(Events.HERO_LEVEL_CHANGED);
    expect(sent.at(-1)).toEqual([1400, { taskId: Task.STAGE }]);
  });

  it('a main task that is already complete when the hero accepts it is handed in shortly afterwards', () => {
    tell(Task.SMELT, STATE.WAITING);
    push(1400, { taskId: Task.SMELT, count: 5 });
    expect(commands()).toEqual([1400]);
    stepFrames(600);
    expect(commands()).toEqual([1400, 1401]);
  });

  it('a double tap hands in the main task only once, and after the last task the bar says "to be continued"', () => {
    $DD.MainTask[Task.SMELT]!.autoFinish = false;
    tell(Task.SMELT, STATE.DONE, 5);
    for (let taps = 0; taps < 2; taps++) tap(bar.skin.m_taskcon);
    expect(commands()).toEqual([1401]);
    push(1401, { taskId: Task.SMELT });
    expect(shownText()).toBe('未完待续');
  });

  it('a new main task does not take the hero out of a fight', () => {
    Core.mapId = STAGE_MAP;
    tell(Task.KILL, STATE.RUNNING);
    push(1400, { taskId: Task.KILL, count: 0 });
    tell(Task.STAGE, STATE.RUNNING);
    expect([commands(), isShown(ScreenId.ENTER_CUSTOM)]).toEqual([[], false]);
  });

  it("progress of the main task does not change the hero's target during a fight", () => {
    const ai = singleton(AIManager);
    MapManager.changeMap(MapType.CAMP_BATTLE);
    ai.sendHeroTo(5);
    tell(Task.KILL, STATE.RUNNING, 1);
    expect([ai.stateType, ai.goal]).toEqual([AIState.ENEMIES, { kind: 'unit', id: 5 }]);
    ai.clear();
  });

  it('the main task stays the same when the server refuses a request or names an unknown task', () => {
    tell(Task.KILL, STATE.RUNNING, 2);
    push(1400, { code: { ok: false, code: 1012 }, taskId: Task.STAGE });
    push(1401, { code: { ok: false, code: 1013 }, taskId: Task.KILL });
    tell(77, STATE.DONE);
    expect(road().curMainTask).toMatchObject({ id: Task.KILL, state: STATE.RUNNING, count: 2 });
  });
});

describe('the arrow for those who do not go on', () => {
  const LONG = 10_000;
  const isCalled = () => singleton(GuideModel).pointsInto(ScreenId.MAIN_TASK);
  beforeEach(() => {
    $DD.MainTask[Task.SMELT]!.autoAction = false;
    tell(Task.SMELT, STATE.RUNNING);
  });

  it('points at the main task with an arrow after a while without progress', () => {
    expect(isCalled()).toBe(false);
    stepFrames(LONG);
    expect(isCalled()).toBe(true);
    tell(Task.SMELT, STATE.RUNNING, 1);
    expect(isCalled()).toBe(false);
  });

  it('hides the arrow that points at the main task while the game suggests using a new item', () => {
    const offer = (isOffering: boolean) => {
      singleton(BagProxy).isOffering = isOffering;
      dispatch(Events.ITEM_OFFER_CHANGED);
      const atOnce = isCalled();
      stepFrames(LONG);
      return [atOnce, isCalled()];
    };
    stepFrames(LONG);
    expect([offer(true), offer(false)]).toEqual([
      [false, false],
      [false, true],
    ]);
  });
});

describe('the ladder of stages', () => {
  const arrive = (mapId: number, mapType: number) => {
    Core.mapId = mapId;
    MapManager.changeMap(mapType);
    dispatch(Events.MAP_ENTERED);
  };

  it('the screen of the next stage counts down, and then starts the fight by itself', async () => {
    push(1408, { customId: 1 });
    tell(Task.STAGE, STATE.RUNNING);
    await openScreen(ScreenId.ENTER_CUSTOM);
    stepFrames(2900);
    expect(commands()).toEqual([]);
    stepFrames(1200);
    expect(sent).toEqual([[1404, { guanqiaId: 1 }]]);
    expect(isShown(ScreenId.ENTER_CUSTOM)).toBe(false);
  });

  it('a victory unlocks the next stage, until the last one', () => {
    push(1408, { customId: 1 });
    push(1404, { guanqiaId: 1, mapTime: 60 });
    expect(road()).toMatchObject({ preMapID: FIELD, isWin: false });
    push(1406, { result: true });
    expect(road()).toMatchObject({ isWin: true, nextGuanka: { id: 2, count: 0 } });
    push(1406, { result: true });
    expect(road().nextGuanka).toMatchObject({ id: 2, state: 1 });
  });

  it.each([
    [
      'starts a stage at once if no other monsters have to be defeated first',
      { customId: 1 },
      FIELD,
      [1404],
    ],
    ['lets the hero stay on the map where the required monsters are', { customId: 2 }, FIELD, []],
    [
      'sends the hero to the map where the required monsters are',
      { customId: 2 },
      NEXT_FIELD,
      [1201],
    ],
    [
      'counts down before a stage when the required monsters are defeated',
      { customId: 2, count: 1 },
      NEXT_FIELD,
      [],
    ],
    ['does not interrupt another fight', { customId: 1 }, STAGE_MAP, []],
  ])('the automatic play of stages %s', (_, info, mapId, expected) => {
    push(1408, info);
    Core.mapId = mapId;
    road().isAutoGuanKa = true;
    road().autoGuanka();
    expect(commands()).toEqual(expected);
    expect(road().isAutoGuanKa).toBe(true);
  });

  it('the automatic play of stages continues only when the hero has returned from the last fight', () => {
    push(1408, { customId: 1 });
    MapManager.changeMap(MapType.STAGE);
    Core.mapId = FIELD;
    road().isAutoGuanKa = true;
    road().autoGuanka();
    expect(commands()).toEqual([]);
    MapManager.changeMap(MapType.FIELD);
    road().autoGuanka();
    expect(commands()).toEqual([1404]);
  });

  it.each([1, 2])(
    "the automatic play starts stage %d only after the hero's party has entered its dungeon or dissolved",
    (customId) => {
      const party = singleton(ChallengeFubenProxy);
      party.teamID = 5;
      push(1408, { customId, count: customId - 1 });
      road().isAutoGuanKa = true;
      road().autoGuanka();
      stepFrames(30_000);
      expect(commands()).toEqual([]);
      party.leaveTeam();
      stepFrames(5000);
      expect(commands()).toEqual([1404]);
    },
  );

  it('the automatic play of stages pauses while the player taps the screen, except for the tap that turns it on', () => {
    const touch = () => {
      resizeMgr.stage.lastTouch = ticker.now;
    };
    push(1408, { customId: 2, count: 1 });
    touch();
    road().isAutoGuanKa = true;
    road().autoGuanka();
    stepFrames(2000);
    for (let taps = 0; taps < 5; taps++) {
      touch();
      stepFrames(4000);
    }
    expect(commands()).toEqual([]);
    stepFrames(10_000);
    expect(commands()).toEqual([1404]);
    road().isAutoGuanKa = false;
  });

  it.each([
    ['a defeat', () => push(1407, {})],
    ['the last stage', () => push(1408, { customId: 2, finish: 1 })],
    ['an unknown stage', () => push(1408, { customId: 99 })],
  ])('the automatic play of stages ends with %s', (_, end) => {
    const stopped = vi.fn();
    on(Events.AUTO_STAGE_STOPPED, stopped);
    push(1408, { customId: 1 });
    road().isAutoGuanKa = true;
    end();
    road().autoGuanka();
    off(Events.AUTO_STAGE_STOPPED, stopped);
    expect([road().isAutoGuanKa, stopped.mock.calls.length]).toEqual([false, 1]);
  });

  it("loading the hero's stages at the login does not announce features that were unlocked earlier", () => {
    const heard = vi.fn();
    const listener = ({ data }: { data?: boolean }) => heard(data);
    on(Events.NEXT_STAGE_UPDATED, listener);
    push(1408, { customId: 2 });
    push(1407, {});
    off(Events.NEXT_STAGE_UPDATED, listener);
    expect(heard.mock.calls).toEqual([[false], [undefined]]);
  });

  it('the task bar hides the main task during fights', () => {
    arrive(STAGE_MAP, MapType.STAGE);
    expect(bar.skin.m_task.visible).toBe(false);
    arrive(FIELD, MapType.FIELD);
    expect(bar.skin.m_task.visible).toBe(true);
  });
});

it('the task bar shows the latest public chat messages, with formatting codes as plain text', () => {
  const chat = singleton(ChatProxy);
  const write = (channel: number, name: string, msg: string) => {
    chat.chatMsgs.set(channel, [{ name, msg } as ChatDTO]);
    chat.lastMsgType = channel;
    dispatch(Events.CHAT_MESSAGE_ADDED);
  };
  write(2, '云起', '[b]你好#05');
  write(3, '安', '在');
  write(5, '安', '悄悄话');
  const { m_txtContent, m_channelIcon1, m_channelIcon2 } = bar.skin;
  const lines = m_txtContent.lines.map(({ runs }) => runs.map((run) => run.image ?? run.text));
  expect(lines.map((runs) => runs.join(''))).toEqual(['云起：[b]你好ui://mainui/0105', '安：在']);
  expect([m_channelIcon1.url, m_channelIcon2.url]).toEqual([
    'ui://mainui/channel2',
    'ui://mainui/channel3',
  ]);
});
