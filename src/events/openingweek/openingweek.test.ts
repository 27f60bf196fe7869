import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServerInfoVO } from '#framework/core/ServerInfoVO';
import * as popups from '#framework/modules/popups';
import { DateUtils } from '#framework/time/DateUtils';
import { Currency } from '#tables/items/Currency';
import * as questions from '#ui/alert/alert';
import { Badge } from '#ui/badges/badges';
import { line } from '../../../test/field';
import { stepFrame, stepFrames } from '../../../test/frames';
import { ask, register, startPlaying, tap, type } from '../../../test/playing';
import { isShown, openScreen, registerScreen } from '../../../test/screens';
import type { ServerBed, TestPlayer } from '../../../test/serverBed';
import { openingWeek } from './feature';
import type { SevenActivityMediator } from './SevenActivityMediator';
import type { UpRankMediator } from './UpRankMediator';

const { SEVEN_ACTIVITY, UP_RANK, ALERT } = ScreenId;
const STONE = '10002';
await register(openingWeek);
registerScreen(ALERT);

let bed: ServerBed;
let yun: TestPlayer;
let told: unknown[];
const rewards = vi.fn<typeof popups.showGetRewards>();

beforeEach(() => {
  ({ bed, yun, told } = startPlaying([]));
  toggle(SEVEN_ACTIVITY, -1);
  toggle(UP_RANK, -1);
  rewards.mockClear();
  vi.spyOn(popups, 'showGetRewards').mockImplementation(rewards);
  vi.spyOn(questions, 'showAlert').mockImplementation(({ callback }) => callback!(1));
  comeTo(1);
});
afterEach(() => {
  Core.serverInfoVO = undefined;
});

/** Sets client and server to a day of the opening week, and requests the state of the races. */
function comeTo(day: number): void {
  type(`@ day ${day}`);
  yun.login();
  const { now, opening } = bed.game.clock;
  DateUtils.setServerTime(now);
  Core.serverInfoVO = new ServerInfoVO();
  Core.serverInfoVO.kaifuTime = opening;
  ask(2531, {});
  ask(2911, {});
}

const isDue = (badge: number) => openingWeek.badges![badge]!();

function spend(count: number): void {
  type(`@ item ${STONE} ${count}`);
  type(`@ take ${STONE} ${count}`);
}

it("in a contest of the server's opening week, gives rewards for targets, sells a gift and leads back to the list", async () => {
  spend(1e6);
  expect(isDue(Badge.SEVEN_ACTIVITY)).toBe(true);
  const { skin } = await openScreen<SevenActivityMediator>(SEVEN_ACTIVITY);
  const { m_raceList, m_tabList, m_targetList, m_giftList, m_panelTop } = skin;
  tap(m_raceList.itemAt(1)!);
  expect(skin.m_c1.page).toBe('races');
  tap(m_raceList.itemAt(0)!);
  expect([skin.m_c1.page, skin.m_txtRank.text]).toEqual(['ranks', '我的排行:1']);
  expect(skin.m_txtValue.text).toMatch(/^我的消耗.+:1000000$/);

  tap(m_tabList.itemAt(1)!);
  for (let index = 0; index < 10; index++) tap(m_targetList.itemAt(0)!.m_btnGet);
  expect([rewards.mock.calls.length, isDue(Badge.SEVEN_ACTIVITY)]).toEqual([10, false]);
  expect(skin.m_txtCondition.text).toBe('我的进度:10/10');

  tap(m_tabList.itemAt(2)!);
  type('@ item 10101 100');
  tap(m_giftList.itemAt(0)!.m_btnBuy);
  expect(m_giftList.itemAt(0)!.m_txtLeft.text).toBe('剩余数量:0');
  tap(m_panelTop.m_btnBack);
  expect([skin.m_c1.page, isShown(SEVEN_ACTIVITY)]).toEqual(['races', true]);
});

it('shows a contest of a past day as expired, without a red dot, and sells none of its gifts', async () => {
  spend(1e6);
  comeTo(2);
  expect(isDue(Badge.SEVEN_ACTIVITY)).toBe(false);
  const { skin } = await openScreen<SevenActivityMediator>(SEVEN_ACTIVITY);
  expect(skin.m_txtTime.text).not.toContain('已过期');
  tap(skin.m_raceList.itemAt(0)!);
  expect(skin.m_txtTime.text).toBe('倒计时：已过期');
  tap(skin.m_tabList.itemAt(2)!);
  tap(skin.m_giftList.itemAt(0)!.m_btnBuy);
  expect(told).toEqual(['已过期']);
  tap(skin.m_panelTop.m_btnBack);
  expect(skin.m_txtTime.text).not.toContain('已过期');
});

it("closes the day's contest at midnight, even if the player reopens it before the server sends new data", async () => {
  await openScreen(SEVEN_ACTIVITY);
  DateUtils.setServerTime(bed.game.clock.startOf(2) - 500);
  stepFrames(3000);
  expect(isShown(SEVEN_ACTIVITY)).toBe(false);
  toggle(SEVEN_ACTIVITY, 1);
  stepFrames(100);
  expect(isShown(SEVEN_ACTIVITY)).toBe(false);
});

it('closes the screen of the opening week at once if that week is over, and stops its countdown', async () => {
  const { skin } = await openScreen<SevenActivityMediator>(SEVEN_ACTIVITY);
  toggle(SEVEN_ACTIVITY, -1);
  comeTo(8);
  toggle(SEVEN_ACTIVITY, 1);
  stepFrames(100);
  skin.m_txtTime.text = '';
  stepFrames(2000);
  expect([isShown(SEVEN_ACTIVITY), skin.m_txtTime.text]).toEqual([false, '']);
});

it('replaces the daily contests of the opening week with a weekly one, and shows a red dot for affordable gifts', async () => {
  comeTo(8);
  expect(isDue(Badge.UP_RANK)).toBe(false);
  Core.hero!.moneyMaps[Currency.DIAMOND] = { id: Currency.DIAMOND, count: 1000 };
  dispatch(Events.HERO_MONEY_CHANGED);
  expect(isDue(Badge.UP_RANK)).toBe(true);
  const { skin } = await openScreen<UpRankMediator>(UP_RANK);
  expect([skin.m_rankList.count, skin.m_tabList.count]).toEqual([10, 3]);
  line.push(2912, {
    bg: '',
    script: '战力{0}',
    info: [{ rank: [1], roleName: '青', val: 1_234_567 }],
  });
  stepFrame();
  expect(skin.m_rankList.itemAt(0)!.m_txtValue.text).toContain('1234567');
  tap(skin.m_tabList.itemAt(1)!);
  tap(skin.m_targetList.itemAt(0)!.m_btnGo);
  expect(told).toEqual(['领取条件未满足']);
});
