import { beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import * as popups from '#framework/modules/popups';
import { DateUtils } from '#framework/time/DateUtils';
import { Currency } from '#tables/items/Currency';
import * as questions from '#ui/alert/alert';
import { Badge } from '#ui/badges/badges';
import { eventData } from '#ui/main/eventIcons';
import { line } from '../../../test/field';
import { stepFrames } from '../../../test/frames';
import { ask, doubleTap, register, startPlaying, tap, type } from '../../../test/playing';
import { isShown, openScreen } from '../../../test/screens';
import type { ServerBed, TestPlayer } from '../../../test/serverBed';
import { sales } from './feature';
import type { GiftActivityMediator } from './GiftActivityMediator';
import type { GroupPurchaseMediator } from './GroupPurchaseMediator';
import type { TimelimitbagMediator } from './TimelimitbagMediator';

const { GIFT_ACTIVITY, GROUP_PURCHASE, TIMELIMITBAG } = ScreenId;
await register(sales);
sales.firstConnection!();

let bed: ServerBed;
let yun: TestPlayer;
let told: unknown[];
let asked: string[];
/** Answers a question of the client as the player would, by calling `agree` or not. */
let answer: (agree: () => void) => void;
const rewards = vi.fn<typeof popups.showGetRewards>();

beforeEach(() => {
  ({ bed, yun, told } = startPlaying([]));
  for (const id of [GIFT_ACTIVITY, GROUP_PURCHASE, TIMELIMITBAG]) toggle(id, -1);
  rewards.mockClear();
  asked = [];
  answer = (agree) => agree();
  vi.spyOn(popups, 'showGetRewards').mockImplementation(rewards);
  vi.spyOn(questions, 'showAlert').mockImplementation(({ message, callback }) => {
    asked.push(String(message));
    answer(() => callback!(1));
  });
  DateUtils.setServerTime(bed.game.clock.now);
});

function own(diamonds: number): void {
  yun.item(Currency.DIAMOND, diamonds - yun.count(Currency.DIAMOND));
  Core.hero!.moneyMaps[Currency.DIAMOND] = { id: Currency.DIAMOND, count: diamonds };
  dispatch(Events.HERO_MONEY_CHANGED);
}

it("asks before it sells a gift, stops at the player's limit, and shows when others have bought all of a kind", async () => {
  own(10_000);
  const { skin } = await openScreen<GiftActivityMediator>(GIFT_ACTIVITY);
  const priceOf = (row: number) => {
    const { m_txtPrice, m_btnBuy } = skin.m_giftList.itemAt(row)!;
    return [m_txtPrice.text, m_btnBuy.title];
  };
  // The gift that all players have unlocked comes first, at half its price.
  expect([skin.m_tabList.count, priceOf(0), priceOf(1)]).toEqual([3, ['888', '444'], ['30', '15']]);
  const boxes = () => skin.m_giftList.itemAt(1)!;
  for (let time = 0; time < 5; time++) doubleTap(boxes().m_btnBuy);
  expect(asked[0]).toBe('是否确定花费15元宝购买白银宝箱？');
  expect([rewards.mock.calls.length, boxes().m_btnBuy.grayed]).toEqual([5, true]);
  tap(boxes().m_btnBuy);
  expect(told).toEqual([8403]);

  tap(skin.m_tabList.itemAt(2)!);
  expect([skin.m_c1.page, skin.m_bigList.count]).toEqual(['big', 3]);
  const { items = [] } = yun.ask(2301, { type: '3' });
  line.push(2303, { id: items[0]!.id!, curCount: items[0]!.serviceMaxCount! });
  stepFrames(100);
  expect(skin.m_bigList.itemAt(0)!.m_txtStock.text).toBe('全服仅剩0件');
});

it('unlocks packs of items once all players together have paid enough, and shows a red dot for affordable ones', async () => {
  const isDue = () => sales.badges![Badge.GROUP_PURCHASE]!();
  type('@ day 8');
  yun.login();
  ask(2871, {});
  type('@ wealth 2000');
  expect(isDue()).toBe(false);
  own(1000);
  expect(isDue()).toBe(true);
  const { skin } = await openScreen<GroupPurchaseMediator>(GROUP_PURCHASE);
  const rows = () => skin.m_tierList;
  expect([0, 1, 2].map((index) => rows().itemAt(index)!.m_lock.page)).toEqual([
    'open',
    'open',
    'locked',
  ]);
  doubleTap(rows().itemAt(2)!.m_btnBuy);
  expect(told).toEqual([6201]);
  for (let time = 0; time < 3; time++) doubleTap(rows().itemAt(0)!.m_btnBuy);
  expect(rewards).toHaveBeenCalledTimes(3);
  expect(rows().itemAt(0)!.m_txtCount.text).toContain(']0[');

  tap(skin.m_btn1);
  ask(2871, {});
  expect(skin.m_c1.index).toBe(1);
  expect([skin.m_rankList.count, skin.m_rankList.itemAt(4)!.m_txtName.text]).toEqual([
    20,
    '虚位以待',
  ]);
  expect(skin.m_txtRank.text).toBe('我的排名:暂未上榜');
  line.push(2871, { serverWealth: 0, userWealth: 0, userRank: 0, startTime: 0, endTime: 0 });
  stepFrames(100);
  expect([isShown(GROUP_PURCHASE), isDue()]).toEqual([false, false]);
});

it('offers a bag of items for an hour, and sells the confirmed bag even if another offer has replaced it', async () => {
  const offered = () => eventData.get(TIMELIMITBAG)!() as { id: number } | undefined;
  own(1000);
  ask(2811, {});
  expect(offered()).toBeUndefined();
  type('@ bag 2');
  expect(offered()!.id).toBe(2);
  const { skin } = await openScreen<TimelimitbagMediator>(TIMELIMITBAG);
  stepFrames(1100);
  expect(skin.m_txtTime.text).toMatch(/^限时：00:59:5/);
  // Another bag replaces this one while the question is still open.
  let agree = () => {};
  answer = (yes) => {
    agree = yes;
  };
  tap(skin.m_btnBuy);
  type('@ bag 4');
  expect([offered()!.id, skin.m_btnBuy.title]).toEqual([4, '112']);
  const before = yun.count(Currency.DIAMOND);
  agree();
  expect([before - yun.count(Currency.DIAMOND), offered()!.id]).toEqual([42, 4]);
  expect(isShown(TIMELIMITBAG)).toBe(false);

  await openScreen(TIMELIMITBAG);
  DateUtils.setServerTime(DateUtils.serverTime + 3_600_000);
  stepFrames(1100);
  expect([isShown(TIMELIMITBAG), offered()]).toEqual([false, undefined]);
});

it('refuses to sell a bag for VIP players to other players, without asking for a confirmation first', async () => {
  type('@ bag 6');
  const { skin } = await openScreen<TimelimitbagMediator>(TIMELIMITBAG);
  tap(skin.m_btnBuy);
  expect([told, asked]).toEqual([[4504], []]);
});
