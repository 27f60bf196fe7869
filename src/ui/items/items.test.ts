import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, toggle } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import * as tips from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import * as alerts from '#ui/alert/alert';
import type { HeroVO } from '#world/HeroVO';
import { upperFeatures } from '#world/upperFeatures';
import { tap } from '../../../test/finger';
import { stepFrame, stepFrames } from '../../../test/frames';
import { push, sent } from '../../../test/screenBed';
import {
  goTo,
  isShown,
  openScreen,
  registerOn,
  registerScreen,
  stage,
} from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { BagProxy } from '../bag/BagProxy';
import { BagService } from '../bag/BagService';
import { EquipProxy } from '../equip/EquipProxy';
import { EquipService } from '../equip/EquipService';
import { eventData } from '../main/eventIcons';
import { items } from './feature';
import { openWay, readWays } from './getWays';
import type { ItemBuyMediator } from './ItemBuyMediator';
import type { ItemtipsMediator } from './ItemtipsMediator';
import type { ItemUse2Mediator } from './ItemUse2Mediator';
import type { ItemUseMediator } from './ItemUseMediator';
import type { ItemUseTipMediator } from './ItemUseTipMediator';

const ids = { tips: 6, use: 226, paid: 266, buy: 268, ways: 348, news: 366 };
facade.registerInlineProxy(EquipService, ServiceId.EQUIP);
facade.registerInlineProxy(BagService, ServiceId.BAG);
await registerOn(8900, items);
for (const id of [8, 319]) registerScreen(id);

const ORE = '10002';
const BOX = '10009';
const POTION = '10020';
const CHOSEN = '10021';
const PAID_BOX = '10030';
const SWORD = '20101';
const BETTER = '20102';
const OF_OTHERS = '20103';
/** Milliseconds after which a second tap counts as a new one. */
const SECOND_TAP = 600;

let bag: BagProxy;

beforeEach(() => {
  // Waits until the last tap of an earlier test is long enough ago.
  stepFrames(SECOND_TAP);
  fillTables((rows) => {
    rows.add('Attribute', { id: 1, name: 'atk', describe: '攻击', parameter: 1, combatPower: 2 });
    rows.add('Item', { id: ORE, name: '精铁', getUrl: 'boss:首领:319|shop:商店:0' });
    rows.add('Item', { id: BOX, name: '宝箱', type: 21, useBatch: true });
    rows.add('Item', { id: POTION, name: '仙露', type: 22, useBatch: true });
    rows.add('Item', { id: CHOSEN, name: '卷轴', type: 27 });
    const price = { conditionType: 4, condition: [100] };
    rows.add('Item', { id: PAID_BOX, name: '锦盒', type: 26, ...price, getUrl: 'boss:首领:319' });
    const sword = { equipPart: 1, rareLevel: 4, level: 1 };
    rows.add('Equipment', { ...sword, id: SWORD, name: '青锋剑', atk: 10 });
    rows.add('Equipment', { ...sword, id: BETTER, name: '紫霄剑', atk: 20 });
    rows.add('Equipment', { ...sword, id: OF_OTHERS, name: '拂尘', atk: 90, job: 2 });
    for (const id of [1, 2]) rows.add('Backpack', { id, defaultNum: 30 });
  });
  $DD.ani = {};
  Core.hero = { id: 5, job: '1', level: 9, xiuxianTitle: 0, vipLevel: 0 } as HeroVO;
  for (const id of Object.values(ids)) toggle(id, -1);
  bag = singleton(BagProxy);
});

let lastGuid = 0;
function have(itemId: string, count = 1) {
  const item = bag.addItem({ itemId, count, guid: ++lastGuid })!;
  dispatch(Events.BAG_CHANGED);
  return item;
}
function lose(guid = lastGuid): void {
  bag.removeItem(guid);
  dispatch(Events.BAG_CHANGED);
}

describe('the tips', () => {
  const open = () => openScreen<ItemtipsMediator>(ids.tips);

  it.each([
    ['better equipment', BETTER, true, ['穿戴', '回收', 'up']],
    ['worse equipment', SWORD, true, ['穿戴', '回收']],
    ['equipment of another class', OF_OTHERS, true, ['回收']],
    ['equipment in a reward', BETTER, false, []],
    ['a potion', POTION, true, ['使用']],
    ['a potion in a reward', POTION, false, []],
    ['a box with a price', PAID_BOX, false, ['使用']],
    ['material', ORE, true, []],
  ])(
    "an item's description offers the right buttons (such as use, wear and smelt) for %s",
    async (_, id, fromBag, expected) => {
      singleton(EquipProxy).addEquip({ equipId: SWORD, slot: 1 });
      const tips = await open();
      tips.updateItemInfo(have(id), fromBag, true);
      const { m_btnTihuan, m_btnHuishou, m_btnUse, m_zdlUp } = tips.skin;
      const buttons = [m_btnTihuan, m_btnHuishou, m_btnUse].filter((b) => b.visible && b.enabled);
      const arrow = m_zdlUp.visible ? ['up'] : [];
      expect([...buttons.map(({ title }) => title), ...arrow]).toEqual(expected);
    },
  );

  it("an item's description shows attributes and combat power", async () => {
    const tips = await open();
    tips.updateItemInfo(have(BETTER));
    const [block] = tips.skin.m_descList.children;
    expect(block!.m_shuxingList.children.map((line) => line.m_txtStr.text)).toEqual(['攻击：20']);
    expect(tips.skin.m_zdl.m_txtZdl.text).toBe('40');
  });

  it("an item's description that was opened from the bag closes when the last such item is gone", async () => {
    const tips = await open();
    const potion = have(POTION);
    tips.updateItemInfo(potion, true);
    have(ORE);
    expect(isShown(ids.tips)).toBe(true);
    lose(potion.guid);
    expect(isShown(ids.tips)).toBe(false);
    toggle(ids.tips, 1);
    tips.updateItemInfo(potion);
    have(ORE);
    expect(isShown(ids.tips)).toBe(true);
  });

  it("an item's description stays open when the hero returns to the same map, and closes on another one", async () => {
    const tips = await open();
    tips.updateItemInfo(have(ORE));
    dispatch(Events.MAP_ENTERED);
    expect(isShown(ids.tips)).toBe(true);
    Core.mapId++;
    dispatch(Events.MAP_ENTERED);
    expect(isShown(ids.tips)).toBe(false);
  });

  it("an item's description closes with any tap except the one that has opened it", async () => {
    const tips = await open();
    for (let time = 0; time < 2; time++) {
      toggle(ids.tips, 1);
      tips.updateItemInfo(have(ORE));
      stage.bubble('tap');
      expect(isShown(ids.tips)).toBe(true);
      stepFrame();
      stage.bubble('tap');
      expect(isShown(ids.tips)).toBe(false);
    }
  });

  it.each<[string, string, number, () => unknown, unknown]>([
    ['asks how many potions to use', POTION, 1, () => isShown(ids.use), true],
    [
      'uses an item at once if only one can be used at a time',
      CHOSEN,
      1,
      () => sent,
      [[1080, { itemId: CHOSEN, count: 1 }]],
    ],
    ['asks before it opens a box that costs money', PAID_BOX, 1, () => isShown(ids.paid), true],
    [
      'tells where to get an item that the player does not own',
      PAID_BOX,
      0,
      () => isShown(ids.ways),
      true,
    ],
  ])('the button for using an item %s', async (_, id, owned, get, expected) => {
    const tips = await open();
    for (const screen of [ids.use, ids.paid, ids.ways]) {
      await openScreen(screen);
      toggle(screen, -1);
    }
    const item = have(id);
    if (owned === 0) lose();
    toggle(ids.tips, 1);
    tips.updateItemInfo(item, owned > 0);
    tap(tips.skin.m_btnUse);
    expect(get()).toEqual(expected);
  });

  it('offers to smelt equipment when the bag has no room for the contents of a box', async () => {
    const ask = vi.spyOn(alerts, 'showAlert').mockImplementation(() => {});
    const tips = await open();
    for (let piece = 0; piece < 11; piece++) have(SWORD);
    tips.updateItemInfo(have(BOX), true);
    tap(tips.skin.m_btnUse);
    expect([ask.mock.calls.length, sent]).toEqual([1, []]);
  });
});

it('asks before opening a box that costs money, and does not take the tap that opened the question as a yes', async () => {
  const dialogue = await openScreen<ItemUse2Mediator>(ids.paid);
  dialogue.use(have(PAID_BOX));
  expect(dialogue.skin.m_txt2.text).toBe('是否消耗[color=#ffd800]100元宝[/color]开启一个锦盒');
  dialogue.skin.m_btn_ok.display.bubble('tap', { isSecondTap: true });
  expect(sent).toEqual([]);
  tap(dialogue.skin.m_btn_ok);
  expect(sent).toEqual([[1080, { itemId: PAID_BOX, count: 1 }]]);
});

it('keeps the number of items that the player has chosen to use when other items arrive in the bag', async () => {
  const dialogue = await openScreen<ItemUseMediator>(ids.use);
  const { m_txt_count, m_btn_mul, m_btn_add, m_btn_use, m_slider } = dialogue.skin;
  const potions = have(POTION, 3);
  dialogue.use(POTION);
  expect([m_txt_count.text, m_btn_add.enabled, m_btn_mul.enabled]).toEqual(['3/3', false, true]);
  tap(m_btn_mul);
  tap(m_btn_mul);
  have(ORE);
  expect([m_txt_count.text, m_btn_mul.enabled, m_slider.value]).toEqual(['1/3', false, 0]);
  tap(m_btn_use);
  expect(sent).toEqual([[1080, { itemId: POTION, count: 1 }]]);
  potions.count = 2;
  dispatch(Events.BAG_CHANGED);
  expect(m_txt_count.text).toBe('2/2');
  lose(potions.guid);
  expect(isShown(ids.use)).toBe(false);
});

it('the dialogue for using items closes only when the server confirms the request from this dialogue', async () => {
  const dialogue = await openScreen<ItemUseMediator>(ids.use);
  have(POTION, 3);
  dialogue.use(POTION);
  push(1080);
  expect(isShown(ids.use)).toBe(true);
  const { m_btn_use } = dialogue.skin;
  tap(m_btn_use);
  stepFrames(400);
  tap(m_btn_use);
  expect(sent).toHaveLength(1);
  push(1080);
  expect(isShown(ids.use)).toBe(false);
});

it.each([
  ['the number that the hero can pay for', 0, 10],
  ['the number that the shop still allows', 1, 2],
])('limits the number in the purchase dialogue to %s', async (_, limitType, most) => {
  upperFeatures.shopProxy = { shopLimitData: { 7: { buyCount: 3 } }, getCanBuyCount: () => 10 };
  const dialogue = await openScreen<ItemBuyMediator>(ids.buy);
  dialogue.use({ id: 7, itemId: ORE, limitType, limitNum: 5 } as any);
  expect(dialogue.skin.m_txt_count.text).toBe(`1/${most}`);
  upperFeatures.shopProxy = undefined;
});

it('a tap on a link to an event that is not running shows a message instead of opening a screen', () => {
  const tell = vi.spyOn(tips, 'showClientTips').mockReturnValue();
  const [way] = readWays('boss:首领:319');
  eventData.set(319, () => false);
  expect([openWay(way!), isShown(319), tell.mock.calls]).toEqual([false, false, [[2616]]]);
  eventData.delete(319);
  expect(openWay(way!)).toBe(true);
  toggle(319, -1);
  tell.mockRestore();
});

describe('new items', () => {
  const news = () => facade.getMediatorSync<ItemUseTipMediator>(ids.news)!.skin;
  async function offer(...found: string[]) {
    await openScreen(ids.news);
    bag.checkHasUseItem(found.map((id) => have(id, 2)));
  }

  it('uses all pieces of a new item automatically if the player ignores the offer for some ten seconds', async () => {
    await offer(POTION);
    stepFrames(3500);
    expect(news().m_btnUse.title).toBe('使用(7)');
    have(ORE);
    stepFrames(7000);
    expect(sent).toEqual([]);
    stepFrames(1000);
    expect(sent).toEqual([[1080, { itemId: POTION, count: 2 }]]);
    expect(isShown(ids.news)).toBe(false);
  });

  it("offers new equipment and items that require a choice one by one, and waits for the player's tap", async () => {
    await offer(BETTER, CHOSEN);
    stepFrames(20_000);
    expect([news().m_txtName.text, news().m_btnUse.title]).toEqual(['紫霄剑', '穿戴']);
    tap(news().m_btnUse);
    expect(sent).toEqual([[1500, { guid: expect.any(Number) }]]);
    stepFrames(600);
    expect([news().m_txtName.text, news().m_btnUse.title]).toEqual(['卷轴', '使用']);
  });

  it('other hints return when the offer of the next new item has to wait until the end of a fight', async () => {
    await offer(BETTER, CHOSEN);
    expect(bag.isOffering).toBe(true);
    tap(news().m_btnUse);
    goTo(MapType.STAGE);
    stepFrames(600);
    expect([isShown(ids.news), bag.isOffering]).toEqual([false, false]);
    goTo(MapType.FIELD);
  });

  it('the offer to wear a new piece disappears when the hero puts on one that is at least as good', async () => {
    await offer(SWORD);
    singleton(EquipProxy).addEquip({ equipId: SWORD, slot: 2 });
    dispatch(Events.EQUIPS_CHANGED);
    expect(isShown(ids.news)).toBe(true);
    singleton(EquipProxy).addEquip({ equipId: BETTER, slot: 1 });
    dispatch(Events.EQUIPS_CHANGED);
    expect(isShown(ids.news)).toBe(false);
  });
});
