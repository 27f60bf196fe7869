import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, off, on, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { DAY, HOUR } from '#server/rules/Clock';
import { MapType } from '#tables/map/MapType';
import type { TransmigrateGoalsCfg } from '#tables/task/TransmigrateGoalsCfg';
import { BagService } from '#ui/bag/BagService';
import { Fights } from '#ui/instance/Fights';
import { instance } from '#ui/instance/feature';
import type { InFubenMediator } from '#ui/instance/InFubenMediator';
import type { MainUnitEntity } from '#world/units/control/MainUnitEntity';
import { ControlState } from '#world/units/control/UnitEntity';
import { Domain } from '#world/units/Domain';
import { FightController } from '#world/units/FightController';
import type { GUnit } from '#world/units/GUnit';
import { leaveWorld } from '../../../test/field';
import { stepFrame, stepFrames } from '../../../test/frames';
import { ask, doubleTap, register, startPlaying, tap, tell, type } from '../../../test/playing';
import { goTo, openScreen } from '../../../test/screens';
import type { ServerBed, TestPlayer } from '../../../test/serverBed';
import { AchieveGoalsModel } from './AchieveGoalsModel';
import { goals } from './feature';
import { TrialFight } from './TrialFight';
import type { VitalityMediator } from './VitalityMediator';
import type { VitalitySuccessMediator } from './VitalitySuccessMediator';

const { IN_FUBEN, VITALITY, VITALITY_REWARD, VITALITY_SUCCESS } = ScreenId;
const DAILY = 1;
const ACHIEVEMENTS = 2;

await register({ services: { [ServiceId.BAG]: BagService } }, goals, instance);

let bed: ServerBed;
let yun: TestPlayer;
let told: unknown[];

beforeEach(() => {
  ({ bed, yun, told } = startPlaying([1050, 1921, 2701, 2706]));
});
afterEach(() => {
  for (const id of [IN_FUBEN, VITALITY, VITALITY_REWARD, VITALITY_SUCCESS]) toggle(id, -1);
  leaveWorld();
});

it("shows the conditions for the hero's next rank, and starts the trial for it only if they are met", async () => {
  const { skin } = await openScreen<VitalityMediator>(VITALITY);
  expect([skin.m_current.m_txtName.text, skin.m_next.m_txtName.text]).toEqual(['0转', '1转']);
  expect(skin.m_conditionList.children.map(({ m_state }) => m_state.page)).toContain('open');
  tap(skin.m_btnTupo);
  expect(told).toEqual(['请先完成突破条件']);

  type('@ break');
  expect(singleton(AchieveGoalsModel).updateJuyuanSteak()).toBe(true);
  tap(skin.m_btnTupo);
  expect(bed.game.maps.instanceOf(yun.player)).toBeDefined();
  tell();
  goTo(MapType.BREAKTHROUGH);
  const overlay = await openScreen<InFubenMediator>(IN_FUBEN);
  const hero = { changeState: vi.fn() };
  Core.unitEntity = hero as unknown as MainUnitEntity;
  yun.type('@ win');
  tell();
  Core.unitEntity = undefined;
  expect(hero.changeState).toHaveBeenLastCalledWith(ControlState.WAIT);
  expect(overlay.skin.m_clock.visible).toBe(false);
  expect([singleton(AchieveGoalsModel).breakLevel, Core.hero!.xiuxianTitle]).toEqual([1, 1]);

  singleton(Fights).find(TrialFight)!.exit();
  expect([bed.game.maps.isOnField(yun.player), told]).toEqual([true, ['请先完成突破条件']]);
});

it('hides monsters of a thunder trial that arrive on the map before the server confirms the trial', () => {
  const monster = { guid: 1, recycle() {}, setBodyVisible: vi.fn(), setTitleVisible: vi.fn() };
  goTo(MapType.BREAKTHROUGH);
  singleton(FightController).addEntity(monster as unknown as GUnit, Domain.MONSTER);
  singleton(Fights).enter(new TrialFight({ type: 2, time: 60 } as TransmigrateGoalsCfg));
  expect(monster.setBodyVisible).toHaveBeenCalledWith(false);
  expect(monster.setTitleVisible).toHaveBeenCalledWith(false);
});

it("new progress of the hero's goals does not delay the tutorial on the open screen", async () => {
  const guided = vi.fn();
  on(Events.GUIDE_TARGETS_READY, guided);
  await openScreen<VitalityMediator>(VITALITY);
  stepFrames(1500);
  dispatch(Events.BREAKTHROUGH_CHANGED);
  stepFrames(700);
  off(Events.GUIDE_TARGETS_READY, guided);
  expect(guided).toHaveBeenCalledOnce();
});

it('claims an achievement only once after a double tap, and offers a bigger reward for enough points', async () => {
  Core.hero!.level = 30;
  const screen = await openScreen<VitalityMediator>(VITALITY);
  const { skin } = screen;
  screen.setTab(ACHIEVEMENTS);
  type('@ goals');
  for (let goal = 1; goal <= 5; goal++) {
    expect(skin.m_btnReward.visible).toBe(false);
    doubleTap(skin.m_goalList.itemAt(0)!.m_btnGet);
    expect(skin.m_txtPoints.text).toBe(`${10 * goal}/50`);
  }
  tap(skin.m_btnReward);
  expect([skin.m_txtPoints.text, skin.m_btnReward.visible]).toEqual(['50/100', false]);
  expect(told).toEqual([]);
});

it('lists completed daily goals first, opens a reward box for their points, and resets both on a new day', async () => {
  Core.hero!.level = 30;
  const screen = await openScreen<VitalityMediator>(VITALITY);
  const { skin } = screen;
  screen.setTab(DAILY);
  const first = () => skin.m_dailyList.itemAt(0)!;
  expect([first().m_txtName.text, first().m_state.page]).toEqual(['登录游戏', 'ready']);
  doubleTap(first().m_btnGet);
  expect([skin.m_txtActivity.text, first().m_state.page]).toEqual(['10', 'open']);
  tap(skin.m_box0.m_item.m_icon);
  expect(skin.m_box0.m_got.visible).toBe(false);

  type('@ daily');
  while (first().m_state.page === 'ready') doubleTap(first().m_btnGet);
  expect(skin.m_pointBar.value).toBe(120);
  const { diamond } = yun.player.stored;
  doubleTap(skin.m_box0.m_item.m_icon);
  expect([skin.m_box0.m_got.visible, skin.m_box1.m_got.visible]).toEqual([true, false]);
  expect(yun.player.stored.diamond).toBe(diamond + 50);

  bed.pass(DAY, HOUR);
  ask(1921, {});
  expect([skin.m_txtActivity.text, skin.m_box0.m_got.visible]).toEqual(['0', false]);
  expect([first().m_state.page, told]).toEqual(['ready', []]);
});

it('keeps the reward boxes at their places on the bar of daily points in wide windows, too', async () => {
  const { skin } = await openScreen<VitalityMediator>(VITALITY);
  const places = () => [skin.m_box0, skin.m_box3].map(({ x }) => x - skin.m_pointBar.x);
  const before = places();
  skin.sideRoom = 100;
  skin.setSize(840, 1136);
  expect([skin.m_pointBar.x, places()]).toEqual([130, before]);
});

it("centres the hero's new attributes after a breakthrough (a new rank) on wide screens", async () => {
  const { skin } = await openScreen<VitalitySuccessMediator>(VITALITY_SUCCESS);
  skin.setSize(840, 1136);
  expect([skin.m_content.x, skin.m_content.width]).toEqual([100, 640]);
});

it('after a breakthrough, plays a centred animation and then shows the heading, even after a slow frame', async () => {
  const { skin } = await openScreen<VitalitySuccessMediator>(VITALITY_SUCCESS);
  stepFrame(3000);
  const [word] = skin.m_effect.display.children;
  expect([Math.round(word!.x), skin.m_title.visible]).toEqual([
    Math.round(skin.width / 2) - 1,
    false,
  ]);
  stepFrames(1200);
  expect([skin.m_effect.display.children, skin.m_title.visible]).toEqual([[], true]);
});
