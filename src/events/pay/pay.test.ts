import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { resetPlatformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import * as popups from '#framework/modules/popups';
import { redGearChest } from '#tables/balance/gear';
import type { ItemVO } from '#tables/items/ItemVO';
import { MapType } from '#tables/map/MapType';
import { stepFrames } from '../../../test/frames';
import { ask, register, startPlaying, tap, type } from '../../../test/playing';
import { goTo, isShown, openScreen } from '../../../test/screens';
import type { TestPlayer } from '../../../test/serverBed';
import { vip } from '../vip/feature';
import type { VipCardMediator } from '../vip/VipCardMediator';
import { VipCardModel } from '../vip/VipCardModel';
import type { VipMediator } from '../vip/VipMediator';
import { VipProxy } from '../vip/VipProxy';
import type { FirstChargeMediator } from './FirstChargeMediator';
import { pay } from './feature';
import type { RechargeMediator } from './RechargeMediator';

const { FIRST_CHARGE, RECHARGE, VIP, VIP_CARD } = ScreenId;
await register(pay, vip);

const order = vi.fn();
let rewards: [id: string, count: number][];
let yun: TestPlayer;

beforeEach(() => {
  ({ yun } = startPlaying([1651, 1653, 1811, 2401]));
  goTo(MapType.FIELD);
  order.mockReset();
  vi.stubGlobal('platform', { name: 'native', pay: ({ data }: any) => order(data) });
  resetPlatformFlags();
  Object.assign(Core, { serverVO: { id: 1 } });
  rewards = [];
  vi.spyOn(popups, 'showGetRewards').mockImplementation((items) => {
    rewards.push(
      ...(items as ItemVO[]).map(({ itemId, count }) => [itemId, count!] as [string, number]),
    );
  });
});
afterEach(() => {
  for (const id of [FIRST_CHARGE, RECHARGE, VIP, VIP_CARD]) toggle(id, -1);
  vi.unstubAllGlobals();
  resetPlatformFlags();
});

it("sells the special offers for a player's first payment, and closes their screen after one is bought", async () => {
  expect(Core.firstChargeState).toBe(0);
  const { skin } = await openScreen<FirstChargeMediator>(FIRST_CHARGE);
  const tier = skin.m_tiers.itemAt(1)!;
  expect([tier.m_btnBuy.title, tier.m_txtRebate.text]).toEqual(['30元', '600']);
  tap(tier.m_btnBuy);
  expect(order).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ goodsId: 4002, rmb: 30, type: 4, name: '首充30元', subType: 1 }),
  );
  type('@ pay 4 2');
  expect([Core.firstChargeState, isShown(FIRST_CHARGE), Core.hero!.vipLevel]).toEqual([
    1,
    false,
    2,
  ]);
  expect(rewards.slice(0, 2)).toEqual([
    ['10101', 600],
    [redGearChest, 3],
  ]);
});

it('closes the offer for a first payment if the server reports after a lost connection that it has been used', async () => {
  await openScreen(FIRST_CHARGE);
  yun.type('@ pay 4 1');
  expect(isShown(FIRST_CHARGE)).toBe(true);
  ask(1651, {});
  expect(isShown(FIRST_CHARGE)).toBe(false);
});

it("opens the offer for a player's first payment even during a fight if the player asks for it", () => {
  goTo(MapType.TOWER);
  Core.charge();
  expect(isShown(FIRST_CHARGE)).toBe(true);
});

it('shows the bonus for the first purchase of an amount of diamonds only until that purchase', async () => {
  const { skin } = await openScreen<RechargeMediator>(RECHARGE);
  const row = () => skin.m_list.itemAt(0)!;
  expect([skin.m_txtExp.text, skin.m_txtNext.text, row().m_first.visible]).toEqual([
    '0/6',
    'V1',
    true,
  ]);
  tap(row());
  expect(order.mock.lastCall).toMatchObject([
    { goodsId: 1001, rmb: 6, type: 1, name: '购买60元宝' },
  ]);
  type('@ pay 1 1');
  ask(1653, {});
  expect([skin.m_txtExp.text, skin.m_txtNext.text, row().m_first.visible]).toEqual([
    '6/30',
    'V2',
    false,
  ]);
  tap(skin.m_card1.m_btnBuy);
  expect(order.mock.lastCall).toMatchObject([{ goodsId: 2001, rmb: 30, type: 2, subType: 1 }]);
  type('@ pay 2 1');
  expect([skin.m_card1.m_btnBuy.title, skin.m_card1.m_btnBuy.enabled]).toEqual(['已购买', false]);
  type('@ vip 10');
  expect([skin.m_txtExp.text, skin.m_txtNeed.text]).toEqual(['max', 'VIP等级达到上限']);
});

it('marks a privilege card as bought as soon as the server confirms it', async () => {
  type('@ pay 2 1');
  singleton(VipCardModel).initData();
  const { m_btnBuy } = (await openScreen<RechargeMediator>(RECHARGE)).skin.m_card1;
  expect(m_btnBuy.enabled).toBe(true);
  ask(2401, {});
  expect(m_btnBuy.enabled).toBe(false);
});

it('returns from the top-up page to the screen that opened it, without loops', async () => {
  type('@ pay 1 1');
  const back = ({ skin }: VipMediator | RechargeMediator) => tap(skin.m_panelTop.m_btnBack);
  const vipPage = await openScreen<VipMediator>(VIP);
  tap(vipPage.skin.m_btnCharge);
  const topUps = await openScreen<RechargeMediator>(RECHARGE);
  back(topUps);
  expect([isShown(VIP), isShown(RECHARGE)]).toEqual([true, false]);
  tap(vipPage.skin.m_btnCharge);
  tap(topUps.skin.m_btnVip);
  back(vipPage);
  expect([isShown(VIP), isShown(RECHARGE)]).toEqual([false, true]);
  back(topUps);
  expect([isShown(VIP), isShown(RECHARGE)]).toEqual([false, false]);
});

it('opens the VIP page at the first unclaimed gift', async () => {
  type('@ vip 2');
  const { skin } = await openScreen<VipMediator>(VIP);
  const state = () => [
    skin.m_txtPage.text,
    skin.m_btnGet.visible,
    skin.m_btnGet.enabled,
    skin.m_got.visible,
  ];
  expect(state()).toEqual(['0', true, true, false]);
  expect(singleton(VipProxy).getRewardSteak()).toBe(true);
  tap(skin.m_btnGet);
  expect(state()).toEqual(['0', false, true, true]);
  for (const _ of [1, 2]) {
    tap(skin.m_btnRight);
    tap(skin.m_btnGet);
  }
  expect([state(), singleton(VipProxy).getRewardSteak()]).toEqual([
    ['2', false, true, true],
    false,
  ]);
  tap(skin.m_btnRight);
  expect(state()).toEqual(['3', true, false, false]);
});

it('turns the carousel of privilege cards, and gives the daily reward of an activated card', async () => {
  const { skin } = await openScreen<VipCardMediator>(VIP_CARD);
  const { m_item_0, m_item_1 } = skin.m_cards;
  expect([m_item_0.m_btnGet.title, m_item_1.m_btnGet.title]).toEqual(['激活', '30元']);
  tap(m_item_0.m_btnGet);
  expect(m_item_0.m_btnGet.title).toBe('领取');
  tap(m_item_0.m_btnGet);
  expect([m_item_0.m_got.visible, rewards[0]]).toEqual([true, ['10101', 50]]);
  expect(singleton(VipCardModel).updateSteak()).toBe(false);
  tap(skin.m_btn1);
  stepFrames(700);
  expect([skin.m_c1.index, skin.m_dots.index, m_item_1.scaleX]).toEqual([1, 1, 1]);
  tap(m_item_1.m_btnGet);
  expect(order.mock.lastCall).toMatchObject([{ goodsId: 2001, rmb: 30, type: 2, subType: 1 }]);
});
