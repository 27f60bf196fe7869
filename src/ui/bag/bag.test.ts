import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, off, on } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { ItemDTO } from '#framework/net/messages.generated';
import * as tips from '#framework/tips/SystemTips';
import type { HeroVO } from '#world/HeroVO';
import { stepFrames } from '../../../test/frames';
import { push, sent } from '../../../test/screenBed';
import { registerScreen } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { EquipProxy } from '../equip/EquipProxy';
import { EquipService } from '../equip/EquipService';
import { BagProxy } from './BagProxy';
import { BagService } from './BagService';

facade.registerInlineProxy(EquipService, ServiceId.EQUIP);
facade.registerInlineProxy(BagService, ServiceId.BAG);
for (const id of [8, 366]) registerScreen(id);

const ORE = '10002';
const POTION = '10020';
const SWORD = '20101';
const BETTER_SWORD = '20102';
const SWORD_OF_OTHERS = '20103';
const COMMON_SWORD = '20104';

let bag: BagProxy;
let gains: string[];

beforeEach(() => {
  fillTables((rows) => {
    rows.add('Attribute', { id: 1, name: 'atk', parameter: 1, combatPower: 1 });
    rows.add('Item', { id: ORE, name: '精铁', rareLevel: 2 });
    rows.add('Item', { id: POTION, name: '仙露', type: 22 });
    const sword = { equipPart: 1, rareLevel: 4, level: 1 };
    rows.add('Equipment', { ...sword, id: SWORD, atk: 10 });
    rows.add('Equipment', { ...sword, id: BETTER_SWORD, atk: 20 });
    rows.add('Equipment', { ...sword, id: SWORD_OF_OTHERS, atk: 90, job: 2 });
    rows.add('Equipment', { ...sword, id: COMMON_SWORD, atk: 30, rareLevel: 3 });
    for (const id of [1, 2, 3]) rows.add('Backpack', { id, defaultNum: 30 });
    rows.add('VIP', { id: 3, isAutoRecover: true });
  });
  Core.hero = { id: 5, job: '1', level: 9, xiuxianTitle: 0, vipLevel: 0 } as HeroVO;
  Core.isNewPlayer = false;
  Core.isLogin = false;
  bag = singleton(BagProxy);
  push(1050, {});
  gains = [];
  vi.spyOn(tips, 'showGainTips').mockImplementation((text) => {
    gains.push(text.replace(/\[.*?\]/g, ''));
  });
});

const entry = (guid: number, itemId = ORE, count = 1, clientType = 0): ItemDTO => ({
  guid,
  itemId,
  count,
  clientType,
});
const insert = (...itemDtos: ItemDTO[]) => push(1060, { itemDtos });
const update = (guid: number, count: number, clientType = 0) =>
  push(1061, { dtos: [{ guid, count, clientType }] });
const counts = () => Object.fromEntries(bag.itemList.map(({ guid, count }) => [guid, count]));
const wear = (equipId: string) => singleton(EquipProxy).addEquip({ equipId, slot: 1, guid: 99 });

it("replaces the bag's contents with the server's full list, but reuses the objects of items that remain", () => {
  insert(entry(1), entry(2));
  const kept = bag.allItems.get(2);
  push(1050, {
    bagDto: [{ bagType: 1, itemDTO: [entry(2, ORE, 7), entry(3), entry(4, 'nobody knows')] }],
  });
  expect(counts()).toEqual({ 2: 7, 3: 1 });
  expect(bag.allItems.get(2)).toBe(kept);
});

it('announces gained items, but not lost ones', () => {
  insert(entry(1, ORE, 3));
  update(1, 5);
  update(1, 1);
  update(8, 4);
  expect(gains).toEqual(['获得精铁 *3', '获得精铁 *2']);
  expect(counts()).toEqual({ 1: 1 });
});

it('does not announce equipment that the hero takes off as a new item', () => {
  singleton(EquipProxy).addEquip({ equipId: SWORD, slot: 1, guid: 1 });
  insert(entry(1, SWORD), entry(2, SWORD));
  expect(gains).toHaveLength(1);
  expect(counts()).toEqual({ 1: 1, 2: 1 });
});

describe('delayed items', () => {
  it('items that the server marks as delayed appear in the bag five seconds after the last such message', () => {
    insert(entry(1, ORE, 1, 1));
    stepFrames(3000);
    insert(entry(2, ORE, 1, 1));
    stepFrames(4900);
    expect(counts()).toEqual({});
    stepFrames(200);
    expect(counts()).toEqual({ 1: 1, 2: 1 });
    expect(gains).toHaveLength(2);
  });

  it.each<[string, () => void, object]>([
    ['a new count', () => update(1, 9), { 1: 9, 2: 9 }],
    ['another delayed count', () => update(1, 8, 1), { 1: 8, 2: 9 }],
    ['removed items', () => push(1062, { guids: [1, 2] }), {}],
    ['the full list of items', () => push(1050, {}), {}],
  ])(
    'delayed changes of the bag do not overwrite a later message about %s',
    (_, happens, expected) => {
      insert(entry(2));
      insert(entry(1, ORE, 1, 1));
      update(2, 5, 1);
      if (expected && '2' in expected) update(2, 9);
      happens();
      stepFrames(5100);
      expect(counts()).toEqual(expected);
    },
  );
});

describe('smelting', () => {
  beforeEach(() => wear(SWORD));

  it('selects equipment for smelting that is not better than the worn piece, and duplicates of better pieces', () => {
    insert(
      ...[SWORD, BETTER_SWORD, BETTER_SWORD, SWORD_OF_OTHERS].map((id, i) => entry(i + 1, id)),
    );
    expect(bag.getRecoveryEquipList()).toEqual([1, 3]);
  });

  it('smelts useless equipment automatically when the bag is nearly full, if the VIP level includes that', () => {
    Core.hero!.vipLevel = 3;
    const swords = Array.from({ length: 11 }, (_, index) => entry(index + 1, SWORD));
    insert(...swords.slice(1));
    expect(sent).toEqual([]);
    insert(swords[0]!);
    expect(sent).toEqual([[1070, { guidList: expect.arrayContaining([1, 11]) }]]);
  });

  it('shows a red dot for smelting when the bag is nearly full and there is useless equipment', () => {
    const swords = Array.from({ length: 11 }, (_, index) => entry(index + 1, BETTER_SWORD));
    insert(...swords.slice(1));
    expect(bag.getEquipRecoverySteak()).toBe(false);
    insert(swords[0]!);
    expect(bag.getEquipRecoverySteak()).toBe(true);
  });

  it('sends no request to smelt if the bag contains no equipment', () => {
    bag.yijianhuishou();
    expect(sent).toEqual([]);
  });
});

it.each([
  ['a better piece', [BETTER_SWORD], 1],
  ['an equal piece', [SWORD], 0],
  ['a piece of another class', [SWORD_OF_OTHERS], 0],
  ['a common piece', [COMMON_SWORD], 0],
  ['a usable item', [POTION], 1],
  ['material', [ORE], 0],
])('decides whether to suggest using or wearing a new item: %s', (_, ids, offered) => {
  wear(SWORD);
  insert(...ids.map((id, index) => entry(index + 1, id)));
  stepFrames(600);
  expect(bag.showItemTipsList).toHaveLength(offered);
  wear(BETTER_SWORD);
  bag.checkHasUseItem();
  expect(bag.showItemTipsList).toHaveLength(ids[0] === POTION ? 1 : 0);
});

it('suggests using an item again when the player gets more of it, but not when the number falls', () => {
  insert(entry(1, POTION));
  insert(entry(2, ORE));
  stepFrames(600);
  expect(bag.showItemTipsList).toEqual([1]);
  bag.showItemTipsList.length = 0;
  update(1, 3);
  update(2, 3);
  expect(bag.showItemTipsList).toEqual([1]);
  bag.showItemTipsList.length = 0;
  update(1, 2);
  expect(bag.showItemTipsList).toEqual([]);
});

it("a new hero puts on the first equipment once, even if the bag's contents arrive after the login", () => {
  Core.isNewPlayer = true;
  dispatch(Events.LOGIN_COMPLETED);
  Core.isNewPlayer = false;
  push(1050, {});
  push(1050, {});
  expect(sent.map(([cmd]) => cmd)).toEqual([1501]);
});

it('does not show equipment as worn if the server refuses to let the hero wear it', () => {
  const changed = vi.fn();
  on(Events.EQUIPS_CHANGED, changed);
  push(1500, { code: { ok: false }, equipDto: { equipId: SWORD, slot: 1 } });
  expect([changed.mock.calls.length, singleton(EquipProxy).slotEquips]).toEqual([0, {}]);
  push(1500, { equipDto: { equipId: SWORD, slot: 1 } });
  expect([changed.mock.calls.length, singleton(EquipProxy).slotEquips[1]?.cfg.id]).toEqual([
    1,
    SWORD,
  ]);
  off(Events.EQUIPS_CHANGED, changed);
});
