import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { on, toggle } from '#framework/core/Facade';
import { resetPlatformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import * as popups from '#framework/modules/popups';
import type { MoreRechargeDTO } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { $DD } from '#tables/DD';
import * as questions from '#ui/alert/alert';
import { Badge } from '#ui/badges/badges';
import { eventData } from '#ui/main/eventIcons';
import { stepFrames } from '../../test/frames';
import { ask, register, startPlaying, tap, type } from '../../test/playing';
import { isShown, openScreen } from '../../test/screens';
import type { ServerBed } from '../../test/serverBed';
import { growFund } from './growfund/feature';
import type { GrowFundMediator } from './growfund/GrowFundMediator';
import { GrowFundModel } from './growfund/GrowFundModel';
import type { ChaozhiGiftMediator } from './packs/ChaozhiGiftMediator';
import { packs } from './packs/feature';
import type { VQChargeBagMeidator } from './packs/VQChargeBagMeidator';
import { pay } from './pay/feature';
import type { EveryChargeMediator } from './topups/EveryChargeMediator';
import { topUps } from './topups/feature';
import type { MoreChargeMediator } from './topups/MoreChargeMediator';
import { MoreChargeModel } from './topups/MoreChargeModel';
import type { VQSingleChargeMeidator } from './topups/VQSingleChargeMeidator';
import { vip } from './vip/feature';

const { CHAOZHI_GIFT, VQ_CHARGE_BAG, VQ_SINGLE_CHARGE, GROW_FUND, EVERY_CHARGE, MORE_CHARGE } =
  ScreenId;
const sold = [growFund, packs, topUps];
await register(pay, vip, ...sold);
for (const { firstConnection } of sold) firstConnection!();

const order = vi.fn();
const rewards = vi.fn<typeof popups.showGetRewards>();
let told: unknown[];
let bed: ServerBed;

CodeUtil.regMsgDict({ 8601: '角色等级达到{0}级{1}' });

beforeEach(() => {
  ({ told, bed } = startPlaying([1651, 2481, 2511, 2521, 2761, 2958, 2960]));
  DateUtils.setServerTime(bed.game.clock.now);
  order.mockReset();
  rewards.mockClear();
  vi.stubGlobal('platform', { name: 'native', pay: ({ data }: any) => order(data) });
  resetPlatformFlags();
  Object.assign(Core, { serverVO: { id: 1 } });
  vi.spyOn(popups, 'showGetRewards').mockImplementation(rewards);
  vi.spyOn(questions, 'showAlert').mockImplementation(({ callback }) => callback!(1));
});
afterEach(() => {
  for (const id of [
    CHAOZHI_GIFT,
    VQ_CHARGE_BAG,
    VQ_SINGLE_CHARGE,
    GROW_FUND,
    EVERY_CHARGE,
    MORE_CHARGE,
  ])
    toggle(id, -1);
  vi.unstubAllGlobals();
  resetPlatformFlags();
});

const isDue = (badge: number) => sold.some(({ badges }) => badges?.[badge]?.());
const hasIcon = (screen: number) => Boolean(eventData.get(screen)!());

it('orders the pack whose button the player taps, and moves bought packs to the end of the list', async () => {
  const { skin } = await openScreen<ChaozhiGiftMediator>(CHAOZHI_GIFT);
  const prices = () => skin.m_list.children.map(({ m_btnBuy }) => m_btnBuy.title);
  expect(prices()).toEqual(['6元购买', '30元购买', '98元购买']);
  tap(skin.m_list.itemAt(1)!.m_btnBuy);
  expect(order).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ goodsId: 5030, rmb: 30, type: 5, subType: 30, name: '购买伙伴礼包' }),
  );
  type('@ pay 5 6');
  expect(prices()).toEqual(['30元购买', '98元购买', '已购买']);
  expect(rewards.mock.calls.flat(2).map((item) => item!.itemId)).toContain('10002');
  tap(skin.m_list.itemAt(2)!.m_btnBuy);
  expect([told.at(-1), order.mock.calls.length]).toEqual(['已购买礼包', 1]);
});

it('updates only the countdowns of the packs each second', async () => {
  const { skin } = await openScreen<ChaozhiGiftMediator>(CHAOZHI_GIFT);
  const [row] = skin.m_list.children;
  const before = row!.m_txtTime.text;
  const fill = vi.fn();
  skin.m_list.itemRenderer = fill;
  stepFrames(2000);
  expect(row!.m_txtTime.text).not.toBe(before);
  expect(fill).not.toHaveBeenCalled();
});

it('sells a special bag of items for real money only once', async () => {
  expect(Core.firstOneCharge).toBe(0);
  const { skin } = await openScreen<VQChargeBagMeidator>(VQ_CHARGE_BAG);
  expect([skin.m_list1.count, skin.m_list2.count]).toEqual([2, 4]);
  tap(skin.m_btnBuy);
  expect(order.mock.lastCall).toMatchObject([{ goodsId: 6012, rmb: 12, type: 6, subType: 12 }]);
  type('@ pay 6 12');
  expect([Core.firstOneCharge, skin.m_btnBuy.enabled]).toEqual([1, false]);
});

it('keeps the icon of an event whose data have not arrived yet, and offers nothing once an event is over', () => {
  const heard = vi.fn();
  for (const event of [Events.MORE_CHARGE_CHANGED, Events.GROW_FUND_REWARD_CHANGED]) {
    on(event, heard);
  }
  singleton(MoreChargeModel).start = 0;
  singleton(GrowFundModel).typeData = [];
  type('@ pay 1 1');
  type('@ level 40');
  expect(heard).not.toHaveBeenCalled();
  bed.pass(24 * 3_600_000, 3_600_000);
  ask(2958, {});
  expect(Core.firstOneCharge).toBe(1);
});

it('gives the reward for a single purchase at a certain price only once', async () => {
  const { skin } = await openScreen<VQSingleChargeMeidator>(VQ_SINGLE_CHARGE);
  const row = () => skin.m_list.itemAt(0)!;
  expect([row().m_state.page, row().m_txtName.text]).toEqual(['open', '单笔充值30元']);
  type('@ pay 1 2');
  expect([row().m_state.page, isDue(Badge.VQ_SINGLE_CHARGE)]).toEqual(['ready', true]);
  tap(row().m_btnGet);
  expect([row().m_state.page, isDue(Badge.VQ_SINGLE_CHARGE)]).toEqual(['done', false]);
});

it("closes the page of the reward for today's payment and removes its icon when the reward is claimed", async () => {
  const { skin } = await openScreen<EveryChargeMediator>(EVERY_CHARGE);
  expect([skin.m_btnCharge.visible, hasIcon(EVERY_CHARGE)]).toEqual([true, true]);
  type('@ pay 1 1');
  expect([skin.m_btnGet.visible, isDue(Badge.EVERY_CHARGE)]).toEqual([true, true]);
  tap(skin.m_btnGet);
  expect([isShown(EVERY_CHARGE), hasIcon(EVERY_CHARGE), isDue(Badge.EVERY_CHARGE)]).toEqual([
    false,
    false,
    false,
  ]);
  expect(rewards).toHaveBeenCalled();
});

it('gives a separate reward for each daily sum of payments that the player has reached', async () => {
  const { skin } = await openScreen<MoreChargeMediator>(MORE_CHARGE);
  expect(skin.m_tab.children.map(({ title }) => title)).toEqual(['6元', '30元', '98元']);
  type('@ pay 1 2');
  expect(skin.m_txtMoney.text).toBe('今日已充值:30元');
  tap(skin.m_tab.itemAt(1)!);
  tap(skin.m_btnGet);
  expect([skin.m_box0.selected, skin.m_box1.selected, skin.m_got.visible]).toEqual([
    false,
    true,
    false,
  ]);
  expect(isDue(Badge.MORE_CHARGE)).toBe(true);
  tap(skin.m_tab.itemAt(0)!);
  tap(skin.m_btnGet);
  expect(isDue(Badge.MORE_CHARGE)).toBe(false);
  tap(skin.m_box0);
  expect(skin.m_got.visible).toBe(true);
});

it('as the payments of a day add up, counts the day once for each reward whose required sum is reached', () => {
  const model = singleton(MoreChargeModel);
  const row = (id: number, money: number, day: number) =>
    ({ id, money, day, curDay: 0, state: 0 }) as MoreRechargeDTO;
  const config = [row(1, 6, 1), row(2, 6, 2), row(3, 30, 1), row(4, 98, 1)];
  model.take({ money: 0, start: 1, end: 2, config });
  const states = () => config.map(({ curDay, state }) => `${curDay}${state}`);
  model.paid(5);
  expect(states()).toEqual(['00', '00', '00', '00']);
  expect([model.checkAdd(6), model.checkAdd(7)]).toEqual([true, false]);
  model.paid(30);
  model.paid(97);
  expect(states()).toEqual(['11', '10', '11', '00']);
});

it('gives the rewards of a growth fund for levels that the hero has reached, but only after the fund is bought', async () => {
  const { skin } = await openScreen<GrowFundMediator>(GROW_FUND);
  const row = () => skin.m_list.itemAt(0)!;
  type('@ level 40');
  tap(row().m_btnGo);
  tap(skin.m_btnBuy);
  expect(told.slice(-2)).toEqual(['未购买返利', 8653]);
  type('@ vip 1');
  type('@ item 10101 300');
  expect([skin.m_txtVip.text, skin.m_btnBuy.title]).toEqual(['VIP1可购买', '300元宝']);
  tap(skin.m_btnBuy);
  expect([skin.m_bought.visible, isDue(Badge.GROW_FUND)]).toEqual([true, true]);
  const [first] = skin.m_list.children;
  expect(first!.m_txtName.text).toMatch(/^角色等级达到.*22.*级.*\(22\/22\)/);
  const claims = skin.m_list.children.filter(({ m_state }) => m_state.page === 'ready').length;
  for (let claim = 0; claim < claims; claim++) tap(row().m_btnGet);
  expect([rewards.mock.calls.length, isDue(Badge.GROW_FUND)]).toEqual([claims, false]);
  tap(row().m_btnGo);
  expect(told.at(-1)).toBe('未满足条件，无法领取');
  expect(hasIcon(GROW_FUND)).toBe(true);
  ask(2481, {});
  expect(isDue(Badge.GROW_FUND)).toBe(false);
});

it('opens the payment page for growth funds that cost real money', async () => {
  const setting = $DD.Config[143]!;
  const { value } = setting;
  setting.value = '1';
  const { skin } = await openScreen<GrowFundMediator>(GROW_FUND);
  tap(skin.m_tab.itemAt(1)!);
  tap(skin.m_btnBuy);
  expect(order.mock.lastCall).toMatchObject([{ goodsId: 3002, rmb: 600, type: 3, subType: 2 }]);
  setting.value = value;
});
