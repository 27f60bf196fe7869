import { beforeEach, expect, it } from 'vitest';
import { singleton } from '#framework/core/singleton';
import { fillTables } from '../../../test/tables';
import { EquVO } from '../equipment/EquVO';
import { PetEquipVO } from '../pet/PetEquipVO';
import { GoodsConfigParse } from './GoodsConfigParse';

let goods: GoodsConfigParse;
beforeEach(() => {
  fillTables((rows) => {
    rows.add('Attribute', { id: 1, name: 'atk', parameter: 1, combatPower: 1 });
    rows.add('Item', { id: '10201', name: '金币' });
    rows.add('Item', { id: '13701', itemType: 4 });
    rows.add('Equipment', { id: '20101', atk: 5 });
    rows.add('Artifact', { id: '20101', atk: 9, equipPart: 1, level: 1 });
    rows.add('Gem', { id: '30101' });
    rows.add('GodRune', { id: '40101', rareLevel: 3 });
    const strengthen = { runeId: '40101', strengthenLevel: 1, atk: 10 };
    rows.add('GodRuneStrengthen', { id: 1, ...strengthen });
    rows.add('GodRuneStrengthen', { id: 2, ...strengthen, strengthenLevel: 2, atk: 30 });
    rows.add('GodRuneRefine', { id: 1, runeId: '40101', rareLevel: 3, refineLevel: 1, atk: 4 });
    rows.add('PetEquipment', { id: '50101', equipPart: 1, level: 1 });
    rows.add('PetEquipment', { id: '50102', equipPart: 1, level: 2 });
  });
  goods = singleton(GoodsConfigParse);
});

it("if items have the same id, prefers god equipment; derives an item's kind from the id's first digit by default", () => {
  expect(goods.getItemVOByStr('20101:1')).toBeInstanceOf(EquVO);
  expect((goods.getItemVOByStr('20101:1') as EquVO).zdl).toBe(9);
  expect(goods.getDaojuConfigByID('10201')!.itemType).toBe(1);
  expect(goods.getDaojuConfigByID('13701')!.itemType).toBe(4);
});

it.each([
  ['', 0],
  ['10201:5;', 2],
  ['10201:5;99999:1;10201:1', 3],
])('returns an element for every entry of the item list "%s"', (text, places) => {
  const items = goods.getItemsByStr(text);
  expect(items).toHaveLength(places);
  if (places > 0) {
    expect(items[0]).toMatchObject({ itemId: '10201', count: 5 });
    expect(items[0]!.checkExpire(Date.now())).toBe(true);
    expect(items[1]).toBeUndefined();
  }
});

it('finds pieces of equipment by part and level', () => {
  expect(goods.getGodEquipByPartAndLevel(1, 0)!.id).toBe('20101');
  expect(goods.getPetEquiptByPartAndLevel(1, 9)!.cfg.id).toBe('50102');
  expect(goods.getPetEquiptByPartAndLevel(2, 1)).toBeUndefined();
  expect(goods.getEquipVOByItemDTO({ equipId: '50101', slot: 1 })).toBeInstanceOf(PetEquipVO);
  expect(goods.getEquipVOByItemDTO({ equipId: '30101' })).toBeUndefined();
});

it("recalculates a rune's combat power when the rune is strengthened or refined", () => {
  const rune = goods.getRuneVOByItemDTO({ runeId: '40101', guid: 3 })!;
  expect(rune.zdl).toBe(10);
  rune.strengthenlevel = 2;
  rune.refinelevel = 1;
  expect(rune.zdl).toBe(34);
  expect(rune.nextStrengthenInfo).toBeUndefined();
});
