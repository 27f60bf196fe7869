import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import * as popups from '#framework/modules/popups';
import type { EquipMediator } from '#growth/equip/EquipMediator';
import { forging } from '#growth/equip/feature';
import { DAY, HOUR } from '#server/rules/Clock';
import { LimitType, ShopId } from '#tables/shop/ShopId';
import * as alert from '#ui/alert/alert';
import { BagService } from '#ui/bag/BagService';
import type { ItemBuyMediator } from '#ui/items/ItemBuyMediator';
import type { ItemGetWayMediator } from '#ui/items/ItemGetWayMediator';
import { stepFrames } from '../../../test/frames';
import { ask, doubleTap, register, startPlaying, tap, tell, type } from '../../../test/playing';
import { isShown, openScreen, registerScreen } from '../../../test/screens';
import { shop } from './feature';
import type { MoneyTreeMediator } from './MoneyTreeMediator';
import { MoneyTreeProxy } from './MoneyTreeProxy';
import type { ShopMediator } from './ShopMediator';
import { ShopProxy } from './ShopProxy';
import type { VavezBuyMediator } from './VavezBuyMediator';

const { SHOP, ITEM_BUY, VAVEZ_BUY, MONEY_TREE, EQUIP, ITEM_GET_WAY } = ScreenId;
const DIAMOND = '10101';
const TICKET = '11401';

await register(
  { services: { [ServiceId.BAG]: BagService }, screens: { [ITEM_BUY]: 'ItemBuyMediator' } },
  shop,
  forging,
);
await registerScreen(ITEM_GET_WAY, LayerId.OVER_PANELS, 'ItemGetWayMediator');

let player: ReturnType<typeof startPlaying>;
let rewards: ReturnType<typeof vi.spyOn>;
/** Questions that the player was asked before a payment. The answer is always yes. */
let questions: string[];

beforeEach(() => {
  player = startPlaying([1050, 2771]);
  type('@ level 30');
  shop.firstConnection!();
  questions = [];
  rewards = vi.spyOn(popups, 'showGetRewards').mockImplementation(() => {});
  vi.spyOn(alert, 'showAlert').mockImplementation(({ message, callback }) => {
    questions.push(message);
    callback?.(1);
  });
});
afterEach(() => {
  for (const id of [SHOP, ITEM_BUY, VAVEZ_BUY, MONEY_TREE, EQUIP]) toggle(id, -1);
});

const lastReward = () => (rewards.mock.lastCall as any)?.[0][0];

it('shows how many of an item the player may still buy, and which VIP level an item requires', async () => {
  type('@ item 10201 100000');
  Core.hero!.moneyMaps[10201] = { id: '10201', count: 100_000 };
  const screen = await openScreen<ShopMediator>(SHOP);
  const { m_list } = screen.skin;
  expect(m_list.count).toBe(8);
  screen.setTab(1);
  stepFrames(50);
  const box = m_list.itemAt(0)!;
  expect([box.m_txtLimit.text, box.m_btnBuy.title]).toEqual(['今日限购 20/20', '2000']);
  tap(box.m_btnBuy);
  const dialogue = await openScreen<ItemBuyMediator>(ITEM_BUY);
  stepFrames(50);
  tap(dialogue.skin.m_btn_add);
  expect(dialogue.skin.m_btn_use.title).toBe('4000');
  tap(dialogue.skin.m_btn_use);
  expect(lastReward()).toMatchObject({ itemId: '10003', count: 2 });
  expect(m_list.itemAt(0)!.m_txtLimit.text).toBe('今日限购 18/20');
  screen.setTab(4);
  stepFrames(50);
  m_list.scrollTo(m_list.count - 1);
  stepFrames(50);
  const needs = m_list.children.map(({ m_txtNeed }) => m_txtNeed.text).filter(Boolean);
  expect(needs).toEqual(['VIP1 可购买', 'VIP3 可购买']);
});

it('returns from the shop to the screen and tab whose missing material led there', async () => {
  const GEMS = 1;
  const forge = await openScreen<EquipMediator>(EQUIP);
  forge.setTab(GEMS);
  tap(forge.skin.m_btnGetway);
  const ways = await openScreen<ItemGetWayMediator>(ITEM_GET_WAY);
  tap(ways.skin.m_wayList.itemAt(1)!);
  const { skin } = await openScreen<ShopMediator>(SHOP);
  expect([EQUIP, ITEM_GET_WAY, SHOP].map(isShown)).toEqual([false, false, true]);
  tap(skin.m_panelTop.m_btnBack);
  expect([EQUIP, SHOP].map(isShown)).toEqual([true, false]);
  expect(forge.skin.m_c1.index).toBe(GEMS);
});

it('resets the limits in the open shop at midnight', async () => {
  type('@ item 10201 100000');
  Core.hero!.moneyMaps[10201] = { id: '10201', count: 100_000 };
  const screen = await openScreen<ShopMediator>(SHOP);
  screen.setTab(1);
  stepFrames(50);
  const first = () => screen.skin.m_list.itemAt(0)!;
  const limit = () => [first().m_txtLimit.text, first().m_btnBuy.grayed];
  ask(1603, { mallId: singleton(ShopProxy).shopData[ShopId.MALL]![0]!.id, count: 20 });
  expect(limit()).toEqual(['今日限购 0/20', true]);
  player.bed.pass(DAY, HOUR);
  tell();
  expect(limit()).toEqual(['今日限购 20/20', false]);
});

it('sells each item of the mystery shop once, and offers new items for a ticket or diamonds five times a day', async () => {
  type(`@ item ${DIAMOND} 1000`);
  const { skin } = await openScreen<ShopMediator>(SHOP);
  const first = () => skin.m_list.itemAt(0)!;
  doubleTap(first().m_btnBuy);
  expect(questions.pop()).toMatch(/^是否确定花费\d+元宝购买.+？$/);
  expect([first().m_sold.visible, first().m_btnBuy.visible]).toEqual([true, false]);
  expect([skin.m_txtTime.text, skin.m_txtCost.text]).toEqual(['11:59:59', '20']);
  type(`@ item ${TICKET}`);
  expect(skin.m_txtCost.text).toBe('1/1');
  for (let times = 1; times <= 6; times++) {
    doubleTap(skin.m_btnRefresh);
  }
  expect(first().m_sold.visible).toBe(false);
  expect(questions).toHaveLength(4);
  expect(questions[0]).toBe('是否确定花费30元宝刷新神秘商店？\r今日可刷新次数:4/5');
  expect(player.told).toEqual(['今日刷新次数已达上限']);
});

it('sells limited items of the mystery shop up to their limit', async () => {
  const { skin } = await openScreen<ShopMediator>(SHOP);
  const [offer] = singleton(ShopProxy).shopData[ShopId.MYSTERY]!;
  const limited = Object.assign(Object.create(offer!), { limitType: LimitType.DAILY, limitNum: 3 });
  vi.spyOn(singleton(ShopProxy), 'shopData', 'get').mockReturnValue({
    [ShopId.MYSTERY]: [limited],
  });
  singleton(ShopProxy).setBought({ mallId: String(limited.id), buyCount: 1 });
  dispatch(Events.SHOP_CHANGED);
  const { m_txtLimit, m_btnBuy, m_sold } = skin.m_list.itemAt(0)!;
  expect([m_txtLimit.text, m_btnBuy.visible, m_sold.visible]).toEqual([
    '今日限购 2/3',
    true,
    false,
  ]);
});

it('sells an item that the hero lacks in a popup, so that the player need not open the shop', async () => {
  type(`@ item ${DIAMOND} 100`);
  const dialogue = await openScreen<VavezBuyMediator>(VAVEZ_BUY);
  dialogue.buy(TICKET);
  const { m_txt_name, m_btn_buy } = dialogue.skin;
  expect([m_txt_name.text, m_btn_buy.title]).toEqual(['刷新令', '20']);
  doubleTap(m_btn_buy);
  expect([player.yun.count(TICKET), player.yun.count(DIAMOND)]).toEqual([1, 80]);
});

it('shakes the money tree free of charge, then for diamonds', async () => {
  type(`@ item ${DIAMOND} 100`);
  const { skin } = await openScreen<MoneyTreeMediator>(MONEY_TREE);
  const tree = singleton(MoneyTreeProxy);
  expect([skin.m_free.visible, skin.m_clock.visible]).toEqual([true, false]);
  expect(tree.getMoneyTreeSteak()).toBe(true);
  player.bed.chance = 0;
  doubleTap(skin.m_btnShake);
  expect(questions).toEqual([]);
  expect(lastReward()).toMatchObject({ itemId: '10201', count: 170_000 });
  expect([skin.m_baoji.visible, skin.m_baoji.m_txtBaoji.text]).toEqual([true, 'X2']);
  expect([skin.m_clock.visible, tree.getMoneyTreeSteak()]).toEqual([true, false]);
  const { shakeCD } = tree;
  tap(skin.m_btnShake);
  expect(questions).toEqual(['是否确定花费10元宝使用摇钱树？']);
  expect([tree.count, tree.shakeCD]).toEqual([2, shakeCD]);
  ask(2771, {});
  expect(tree.shakeCD).toBe(shakeCD);
});
