import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { resources } from '#engine/files/resources';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { CodeUtil } from '#framework/tips/CodeUtil';
import * as tips from '#framework/tips/SystemTips';
import type { AlertParams } from '#framework/upperLayers';
import { ResourceError } from '#framework/util/promisify';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';
import * as alert from '#ui/alert/alert';
import { BagProxy } from '#ui/bag/BagProxy';
import { instance } from '#ui/instance/feature';
import { HeroVO } from '#world/HeroVO';
import { MapManager } from '#world/map/MapManager';
import { stepFrame, stepFrames } from '../../../test/frames';
import { push, sent, tap } from '../../../test/screenBed';
import { isShown, openScreen, register } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { FubenPalaceModel } from '../palace/FubenPalaceModel';
import { palace } from '../palace/feature';
import { TaskProxy } from '../tasks/TaskProxy';
import type { FubenMaterialsMediator } from './FubenMaterialsMediator';
import { FubenMaterialsModel } from './FubenMaterialsModel';
import { materials } from './feature';
import type { YuanguPaiqianMediator } from './YuanguPaiqianMediator';

const HOUR = 3_600_000;
CodeUtil.regMsgDict({
  6052: '可开启第{0}层',
  6053: '{0}元宝（{1}/{2}）',
  6056: '{0}转',
  6057: '{0}级',
});
await register(materials, palace, instance);

let asked: AlertParams[];
let tip: ReturnType<typeof vi.spyOn>;
let screen: FubenMaterialsMediator;

beforeEach(async () => {
  DateUtils.initServerTime(Date.now());
  fillTables((rows) => {
    const settings = { 43: '3', 44: '1', 127: '10', 128: '50', 130: '5', 134: '1', 135: '0.5' };
    for (const [id, value] of Object.entries({ ...settings, 142: '20' })) {
      rows.add('Config', { id: Number(id), value });
    }
    for (let level = 1; level <= 3; level++) {
      const floor = { id: level, type: 1, level, free: 2, start: 10 * level };
      rows.add('Materials', { ...floor, cost: [[1, 20]], taskId: level === 2 ? 60 : 0 });
    }
    rows.add('Palace', { id: 1, cost: ['1', 1] });
    rows.add('VIP', { id: 0 });
    rows.add('VIP', { id: 3, rmb: 980, materialsBuy: 1 });
    rows.add('VIP', { id: 4, rmb: 2000, materialsBuy: 1 });
    rows.add('MainTask', { id: 60, id2: 2 });
    rows.add('Ancient', { id: 1, name: '巡山', quality: 2, num: 1, time: [0, 30] });
    rows.add('Ancient', { id: 2, name: '伏魔', quality: 5, num: 2, time: [4, 0] });
    for (const id of [1, 2, 3]) rows.add('Godbook', { id, name: `仙${id}`, quality: id });
  });
  $DD.ani = {};
  const hero = new HeroVO();
  Object.assign(hero, { job: '1', level: 15 });
  Core.hero = hero;
  MapManager.changeMap(MapType.FIELD);
  singleton(TaskProxy).curMainTask = { id: 50 } as MainTaskCfg;
  vi.spyOn(BagProxy.prototype, 'checkBagIsRest').mockReturnValue(true);
  tip = vi.spyOn(tips, 'showClientTips').mockImplementation(() => {});
  asked = [];
  vi.spyOn(alert, 'showAlert').mockImplementation((params) => void asked.push(params));
  screen = await openScreen<FubenMaterialsMediator>(ScreenId.FUBEN_MATERIALS);
});
afterEach(() => {
  toggle(ScreenId.FUBEN_MATERIALS, -1);
  toggle(ScreenId.YUANGU_PAIQIAN, -1);
  stepFrame();
});

const goTo = (mapType: number) => {
  MapManager.changeMap(mapType);
  dispatch(Events.MAP_ENTERED);
  stepFrame();
};
const item = () => screen.skin.m_list.itemAt(0)!;
const tell = (maxlevel: number, count = 2, buycount = 0) =>
  push(1551, { dto: [{ type: '1', maxlevel, count, buycount }] });

it.each([
  ['a new hero', 0, 15, 50, '第1层', true, '通过1层秘境且到达20级可开启第2层'],
  [
    'a hero who is too weak for the next floor',
    1,
    15,
    70,
    '第1层',
    true,
    '通过1层秘境且到达20级可开启第2层',
  ],
  ['a hero who must first finish a task', 1, 20, 60, '第2层', false, '完成第2章任务开启'],
  [
    'a hero who has finished the required task',
    1,
    20,
    70,
    '第2层',
    true,
    '通过2层秘境且到达30级可开启第3层',
  ],
  ['a hero on the top floor', 3, 15, 50, '第3层', true, ''],
])(
  'shows the right floor of a materials dungeon, and a red dot only if it can be entered, for %s',
  (...row) => {
    const [, cleared, level, task, floor, opens, limit] = row;
    Core.hero!.level = level;
    singleton(TaskProxy).curMainTask = { id: task } as MainTaskCfg;
    tell(cleared);
    const { m_txt_level, m_txt_limit, m_btn_start } = item();
    expect([m_txt_level.text, m_txt_limit.text]).toEqual([floor, limit]);
    expect([m_btn_start.enabled, singleton(FubenMaterialsModel).updateSteak()]).toEqual([
      opens,
      opens,
    ]);
    if (!opens) return;
    tap(m_btn_start);
    expect(sent.map(([cmd]) => cmd)).toEqual([1552]);
  },
);

it('sells extra attempts up to the daily limit, and then offers a higher VIP level that allows more', () => {
  tell(0, 0);
  tap(item().m_btn_start);
  expect(asked[0]!.message).toBe('20元宝（1/1）');
  asked[0]!.callback!(1);
  expect(sent).toEqual([[1556, { type: 1 }]]);
  push(1556, { type: 1, count: 1, buyCount: 1 });
  expect(item().m_txt_count.text).toBe('挑战次数：1');
  tap(item().m_btn_add);
  expect(asked[1]!.message).toContain('980元');
  Core.hero!.vipLevel = 3;
  tell(0, 0, 2);
  tap(item().m_btn_start);
  expect(tip).toHaveBeenLastCalledWith(6054);
  tap(item().m_btn_add);
  expect(asked[2]!.showNo).toBe(false);
});

it('keeps the button for leaving a dungeon visible until the result arrives', async () => {
  await openScreen(ScreenId.IN_FUBEN);
  toggle(ScreenId.IN_FUBEN, -1);
  push(1552, { id: 1 });
  expect(isShown(ScreenId.FUBEN_MATERIALS)).toBe(false);
  goTo(MapType.INSTANCE);
  expect(isShown(ScreenId.IN_FUBEN)).toBe(true);
  push(1554, { id: 1, win: true, group: { type: '1', maxlevel: 1, count: 1, buycount: 0 } });
  expect(singleton(FubenMaterialsModel).recordOf(1)).toMatchObject({ maxlevel: 1, count: 1 });
  expect(isShown(ScreenId.IN_FUBEN)).toBe(false);
});

it.each([
  ['opens the dungeons again after a fight while attempts are left', 1, false, true],
  ['does not open the dungeons again after the last attempt', 0, false, false],
  ['does not open the dungeons again during automatic stages', 1, true, false],
])('%s', (_, count, isAutoGuanKa, isOpen) => {
  singleton(TaskProxy).isAutoGuanKa = isAutoGuanKa;
  tell(1, count);
  push(1552, { id: 1 });
  goTo(MapType.INSTANCE);
  push(1553, {});
  goTo(MapType.FIELD);
  singleton(TaskProxy).isAutoGuanKa = false;
  expect(isShown(ScreenId.FUBEN_MATERIALS)).toBe(isOpen);
});

it('lists finished errands first, shows the remaining time of running ones, and claims rewards with a tap', () => {
  const now = DateUtils.serverTime;
  screen.setTab(1);
  const tasks = [
    { id: 11, ancientId: 1, endTime: 0 },
    { id: 12, ancientId: 2, endTime: 0 },
    { id: 13, ancientId: 1, endTime: now + 3 * HOUR + 5 * 60_000 + 59_000, godBookIds: [1] },
    { id: 14, ancientId: 1, endTime: now - 1, godBookIds: [2] },
  ];
  push(1560, { count: 2, dto: tasks });
  const model = singleton(FubenMaterialsModel);
  expect(model.taskList.map(({ id }) => id)).toEqual([14, 13, 12, 11]);
  const { m_yuangulist, m_txt_count, m_btn_free } = screen.skin;
  expect([m_txt_count.text, m_btn_free.title]).toEqual(['剩余次数：3/5', '免费刷新(1/1)']);
  const running = m_yuangulist.itemAt(1)!;
  expect(running.m_txt_time.text.replace(/\[.*?\]/g, '')).toBe('3小时5分');
  tap(running.m_btn_btn);
  expect(asked[0]!.message).toBe('是否花费92元宝快速完成任务');
  tap(m_yuangulist.itemAt(0)!.m_btn_btn);
  expect(sent).toEqual([[1562, { id: 14 }]]);
  push(1562, { count: 2, id: 14, dto: { id: 15, ancientId: 2, endTime: 0 } });
  expect(model.taskList.map(({ id }) => id)).toEqual([13, 12, 15, 11]);
  expect([...model.godIds]).toEqual([1]);
  stepFrames(4 * HOUR, 60_000);
  expect(m_yuangulist.itemAt(0)!.m_btn_btn.title).toBe('完成');
});

it('a double tap on the last free refresh of the errands does not start a paid refresh', () => {
  screen.setTab(1);
  push(1560, { freeCount: 0 });
  const { m_btn_free } = screen.skin;
  tap(m_btn_free);
  stepFrames(400);
  tap(m_btn_free);
  expect(sent).toEqual([[1563, { type: 1 }]]);
  push(1563, { freeCount: 1 });
  tap(m_btn_free);
  expect([sent.length, asked.length]).toEqual([1, 1]);
});

it('offers only gods without another errand, and sends them only if enough of them are selected', async () => {
  for (const id of [1, 2, 3]) $DD.Godbook[id]!.isActivite = true;
  push(1560, {
    dto: [
      { id: 1, ancientId: 1, endTime: 1, godBookIds: [3] },
      { id: 2, ancientId: 2, endTime: 0 },
    ],
  });
  const popup = await openScreen<YuanguPaiqianMediator>(ScreenId.YUANGU_PAIQIAN);
  popup.setData(singleton(FubenMaterialsModel).taskList[1]!);
  const { m_list, m_btn_paiqian } = popup.skin;
  expect(m_list.count).toBe(2);
  tap(m_list.itemAt(0)!);
  tap(m_btn_paiqian);
  expect([tip.mock.lastCall, sent]).toEqual([['请选择足够的仙神再派遣'], []]);
  tap(m_list.itemAt(1)!);
  tap(m_btn_paiqian);
  expect(sent).toEqual([[1561, { id: 2, godBookIds: [2, 1] }]]);
  push(1561, { dto: { id: 2, ancientId: 2, endTime: Date.now() + HOUR, godBookIds: [2, 1] } });
  expect(singleton(FubenMaterialsModel).count).toBe(1);
  expect(isShown(ScreenId.YUANGU_PAIQIAN)).toBe(false);
});

it('after a lost connection, the player can return to the palace (a timed dungeon) without another ticket', () => {
  const { m_btn_2, m_btn_enterPalace, m_txtRunning, m_cost } = screen.skin;
  const open = () => {
    toggle(ScreenId.FUBEN_MATERIALS, 1);
    tap(m_btn_2);
  };
  const looks = () => [m_btn_enterPalace.title, m_cost.visible, m_txtRunning.visible];
  open();
  expect(looks()).toEqual(['进入地宫', true, false]);
  push(1571, { endTime: DateUtils.serverTime + 65_000, bossNum: 3 });
  open();
  expect(looks()).toEqual(['继续寻宝', false, true]);
  stepFrames(5000);
  expect(m_txtRunning.text).toMatch(/00:01:00/);
  push(1570, { endTime: 0 });
  expect(looks()).toEqual(['进入地宫', true, false]);
});

it('a visit to the palace (a timed dungeon) ends once when the time is up, even if an older message arrives late', async () => {
  const model = singleton(FubenPalaceModel);
  push(1570, { endTime: 1 });
  expect(model.endTime).toBe(1);
  push(1571, { endTime: DateUtils.serverTime + 5000, bossNum: 3 });
  push(1570, { endTime: 1 });
  goTo(MapType.ROUND_INSTANCE);
  await openScreen(ScreenId.IN_PALACE);
  stepFrames(3000);
  expect(sent).toEqual([]);
  stepFrames(4000);
  expect(sent).toEqual([[1574, undefined]]);
  push(1570, { endTime: 0 });
  expect(model.endTime).toBe(0);
  goTo(MapType.FIELD);
  expect(isShown(ScreenId.IN_PALACE)).toBe(false);
});

it('shows the controls for leaving the palace as soon as they can be loaded, after any number of failures', async () => {
  (await openScreen(ScreenId.IN_PALACE)).destroyResSkin();
  toggle(ScreenId.IN_PALACE, -1);
  const load = vi.spyOn(resources, 'loadGroup').mockRejectedValue(new ResourceError('inpalace'));
  push(1571, { endTime: DateUtils.serverTime + 60_000, bossNum: 0 });
  goTo(MapType.ROUND_INSTANCE);
  for (let second = 0; second < 35; second++) {
    if (second === 25) load.mockRestore();
    stepFrames(1000);
    await new Promise((turn) => setImmediate(turn));
  }
  expect(isShown(ScreenId.IN_PALACE)).toBe(true);
});
