import { beforeEach, expect, it, vi } from 'vitest';
import { VipService } from '#events/vip/VipService';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { facade, getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { ModuleState } from '#framework/modules/ModuleState';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { DateUtils } from '#framework/time/DateUtils';
import * as tips from '#framework/tips/SystemTips';
import { nextBoundary } from '#tables/boss/worldBossTimes';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import * as alert from '#ui/alert/alert';
import { Fights } from '#ui/instance/Fights';
import { instance } from '#ui/instance/feature';
import type { HeroVO } from '#world/HeroVO';
import { AniInfo } from '#world/render/frames/AniInfo';
import { tap } from '../../../test/finger';
import { stepFrame, stepFrames } from '../../../test/frames';
import { commands, push, sent } from '../../../test/screenBed';
import { goTo, modules, openScreen, register, registerScreen } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import type { BossMediator } from './BossMediator';
import { BossProxy } from './BossProxy';
import { leadingCamp } from './campDamage';
import { boss as feature } from './feature';
import { furyOf, passedMarks } from './fury';
import { MultiBossFight } from './MultiBossFight';

facade.registerInlineProxy(VipService, ServiceId.VIP);
await register(feature, instance);
for (const id of [ScreenId.ALERT, ScreenId.BOSS_FACE]) registerScreen(id);

let bosses: BossProxy;

beforeEach(() => {
  DateUtils.initServerTime(Date.now());
  fillTables((rows) => {
    rows.add('Config', { id: 66, value: '60000' });
    rows.add('PersonalBOSS', { id: 1, times: 2, shield: 21, blood: [0.8, 0.5, 0.2] });
    rows.add('Monster', { id: 1, name: '狼王' });
    for (const id of [3, 4]) rows.add('Multiplayer', { id, bossid: 1, level: 10 });
    rows.add('TribeType', { id: 1, name: '青云宗' });
    rows.add('TribeType', { id: 2, name: '天剑门' });
  });
  const ring = new AniInfo();
  const steps = Array.from({ length: 15 }, (_, step) => [0, step, 100]);
  const pictures = steps.map(() => [0, 0, 50, 50, 100, 100]);
  ring.init('guangquan1', [[{ 0: [steps, 1] }], { 0: [pictures] }]);
  $DD.ani = { guangquan1: ring };
  Core.hero = { id: 5, level: 10, xiuxianTitle: 0, camp: '1' } as HeroVO;
  bosses = singleton(BossProxy);
  goTo(MapType.FIELD);
});

const isOpen = (id: number) =>
  [ModuleState.OPENING, ModuleState.SHOWN].some((state) => state === modules[id]!.showState);

it.each([
  ['through the exit', () => push(1914)],
  ['because of a lost connection', () => {}],
])(
  'requests the ranking of damage to a shared boss regularly until the hero leaves %s',
  async (_, leave) => {
    const panels = [ScreenId.BOSS_DAMAGE_2, ScreenId.IN_FUBEN_REWARD];
    goTo(MapType.MULTI_BOSS);
    for (const id of panels) {
      await openScreen(id);
      toggle(id, -1);
    }
    goTo(MapType.FIELD);
    bosses.multiBossID = 3;
    bosses.times = 3;
    push(1912);
    goTo(MapType.MULTI_BOSS);
    stepFrames(2600);
    expect(commands().filter((cmd) => cmd === 1919).length).toBeGreaterThan(1);
    expect(panels.every(isOpen)).toBe(true);
    leave();
    goTo(MapType.FIELD);
    sent.length = 0;
    stepFrames(2000);
    expect(commands()).not.toContain(1919);
    expect(panels.some(isOpen)).toBe(false);
  },
);

it("counts a shared boss as dead if other players kill it before the hero's map has opened", () => {
  push(1913, { items: [] });
  expect(commands()).toEqual([]);
  push(1912);
  push(1913, { items: [] });
  expect(singleton(Fights).find(MultiBossFight)!.bossIsDead).toBe(true);
});

it('leaving a shared boss blocks the return to this boss for a while, not to the one selected in the list', () => {
  vi.spyOn(alert, 'showAlert').mockImplementation(({ callback }) => callback!(1));
  getProxySync(ServiceId.BOSS)!.multiBossChallenge_C2S(3);
  push(1912);
  goTo(MapType.MULTI_BOSS);
  bosses.multiBossID = 4;
  singleton(Fights).find(MultiBossFight)!.exit();
  expect(Object.keys(bosses.coolingTime)).toEqual(['3']);
});

it('requests the number of remaining attempts each time the hero leaves a shared boss', () => {
  bosses.times = 3;
  push(1914);
  push(1914);
  expect(commands()).toContain(1915);
  push(1915, { times: 2, recoveryTime: 5000 });
  expect([bosses.times, bosses.recoveryTime]).toEqual([2, 5000]);
});

it('asks before the hero leaves a shared boss that is still alive, and then blocks an immediate return', () => {
  const ask = vi.spyOn(alert, 'showAlert').mockImplementation(() => {});
  const fight = new MultiBossFight(3);
  fight.exit();
  const answer = ask.mock.calls[0]![0].callback!;
  answer(0);
  expect(commands()).toEqual([]);
  answer(1);
  expect(commands()).toEqual([1914]);
  expect(bosses.coolingTime[3]).toBeGreaterThan(DateUtils.serverTime + 50_000);
  fight.bossIsDead = true;
  stepFrames(500);
  fight.exit();
  expect([ask.mock.calls.length, sent.length]).toEqual([1, 2]);
});

it.each([
  [450, false],
  [650, true],
  [1150, true],
  [1300, false],
])(
  "a tap %i ms after a ring on the screen starts to shrink breaks the boss's shield: %s",
  async (time, isInTime) => {
    const asked = vi.spyOn(getProxySync(ServiceId.BOSS)!, 'personalBossPodun_C2S');
    goTo(MapType.PERSONAL_BOSS);
    await openScreen(ScreenId.QTE);
    toggle(ScreenId.QTE, -1);
    toggle(ScreenId.QTE, 1);
    stepFrame();
    const begin = Global.now;
    while (Global.now < begin + time) stepFrame();
    for (let tap = 0; tap < 2; tap++) resizeMgr.stage.bubble('tap');
    expect(asked.mock.calls).toEqual([[isInTime]]);
    expect(isOpen(ScreenId.QTE)).toBe(false);
  },
);

it('names the camp (a team of players) with the most damage, the first one in a tie, and none without damage', () => {
  const damage = (value: number) => ['2', '1', '0'].map((key) => ({ key, value }));
  expect([leadingCamp(damage(50)), leadingCamp(damage(0))]).toEqual(['天剑门', undefined]);
});

it.each([
  [0.9, 0, 0.5],
  [0.65, 1, 0.5],
  [0.1, 3, 0.5],
  [0.2, 3, 0],
])(
  'with a share of %f of its hit points left, a boss has passed %i of the thresholds for a shield',
  (ratio, passed, fury) => {
    const marks = [0.8, 0.5, 0.2];
    expect(passedMarks(marks, ratio)).toHaveLength(passed);
    expect(furyOf(marks, passed, ratio)).toBeCloseTo(fury);
  },
);

it.each([
  ['sees the victory announced', false, 1],
  ['sees no announcement if the hero has already left', true, 0],
])(
  'when the messages about the rewards of the world boss have disappeared, the player %s',
  (_, hasLeft, times) => {
    const tell = vi.spyOn(alert, 'showAlert').mockReset();
    const areTipsShown = vi.spyOn(tips, 'areTipsShown').mockReturnValue(true);
    push(2021, { overtimer: DateUtils.serverTime + 60_000 });
    goTo(MapType.WORLD_BOSS);
    push(2025, { id: 1, win: true });
    stepFrames(1000);
    expect(tell).not.toHaveBeenCalled();
    if (hasLeft) goTo(MapType.FIELD);
    areTipsShown.mockReturnValue(false);
    stepFrames(1000);
    expect(tell).toHaveBeenCalledTimes(times);
    // The announcement closes by itself and returns the hero to its field, even if the player doesn't tap it.
    if (times > 0) expect(tell.mock.lastCall![0].timer).toBeGreaterThan(0);
  },
);

it('scrolls the list of personal bosses to the strongest one that the hero may still fight today', async () => {
  fillTables((rows) => {
    for (let id = 1; id <= 16; id++) rows.add('PersonalBOSS', { id, lv: id, times: 2 });
  });
  const { skin } = await openScreen<BossMediator>(ScreenId.BOSS);
  const { m_personalList: list } = skin;
  // The hero's level allows ten of the bosses. The strongest is at the top of the list.
  push(1901, { challengeInfos: [10, 9, 8].map((key) => ({ key, value: 2 })) });
  const fourth = list.itemAt(3)!;
  expect([fourth.m_txtCount.text, fourth.y + list.pane.contentY]).toEqual(['2/2', 0]);
});

it('marks a shared boss as dead until the server reports that the boss has returned', async () => {
  const { skin } = await openScreen<BossMediator>(ScreenId.BOSS);
  tap(skin.m_btn2);
  const isAway = () => [0, 1].map((index) => skin.m_multiList.itemAt(index)!.m_revives.visible);
  const status = [{ key: 3, value: DateUtils.serverTime + 60_000, value2: '1' }];
  push(1911, { times: 3, isMultiSl: true, status });
  expect(isAway()).toEqual([true, false]);
  push(1916, { id: 3, dead: false });
  expect(isAway()).toEqual([false, false]);
});

const at = (day: number, hour: number, minute = 0) =>
  new Date(2026, 4, day, hour, minute).getTime();

it.each([
  ['before the first start', at(20, 9), at(20, 12, 30), false],
  ['a moment before a start', at(20, 20) - 1, at(20, 20), false],
  ['at a start', at(20, 20), at(20, 20, 20), true],
  ['after the last opening', at(20, 20, 20), at(21, 12, 30), false],
])(
  'tells whether the world boss can be fought now, and when that changes: %s',
  (_, now, time, isOpen) => {
    const starts = [
      [12, 30],
      [20, 0],
    ] as const;
    expect(nextBoundary(now, starts, 20 * 60_000)).toEqual({ time, isOpen });
  },
);
