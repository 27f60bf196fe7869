import { beforeEach, expect, it } from 'vitest';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { MasteryType } from '#tables/equipment/MasteryType';
import { EquipProxy } from '#ui/equip/EquipProxy';
import { fillTables } from '../../../test/tables';
import { masteryTexts } from './masteryTexts';

const { STRENGTHEN, PET_GEAR } = MasteryType;

beforeEach(() => {
  CodeUtil.regMsgDict({ 7051: '强化等级达到{0}级', 9054: '怒气回复+{0}%' });
  fillTables((rows) => {
    rows.add('Config', { id: 48, value: '1:1|2:2|3:3|4:4|5:5|6:6|7:7|8:8' });
    rows.add('Attribute', { id: 1, name: 'atk', describe: '攻击' });
    rows.add('EquipmentMaster', { id: 101, equipPart: STRENGTHEN, level: 10, atk: 5 });
    rows.add('EquipmentMaster', { id: 102, equipPart: STRENGTHEN, level: 20, atk: 9 });
    rows.add('PetMaster', { id: 1, EquipmentLevel: 1, effectNum: 0.07 });
  });
  const proxy = singleton(EquipProxy);
  for (const part of proxy.equipPartOrder) proxy.changePart(part, { level: part === 8 ? 9 : 10 });
});

const textsOf = (type: number, level: number) =>
  Object.values(masteryTexts(type, level)).map((text) => text.replace(/\[.*?\]/g, ''));

it.each<[string, number, number, string[]]>([
  [
    'before its first tier',
    STRENGTHEN,
    0,
    ['当前：无属性加成', '下级：强化等级达到10级 ( 7/8 ) \r攻击+5'],
  ],
  [
    'at a tier that one equipment slot has not reached',
    STRENGTHEN,
    10,
    ['当前：强化等级达到10级 ( 7/8 ) \r攻击+5', '下级：强化等级达到20级 ( 0/8 ) \r攻击+9'],
  ],
  [
    'at its last tier',
    STRENGTHEN,
    20,
    ['当前：强化等级达到20级 ( 0/8 ) \r攻击+9', '已达到最大等级'],
  ],
  [
    'for a pet without gear',
    PET_GEAR,
    0,
    ['当前：无属性加成', '下级：装备4件1阶红颜装备 ( 0/4 ) \r怒气回复+7%'],
  ],
])(
  'describes a mastery (a bonus for raising all equipment to the same level) %s',
  (_, type, level, texts) => {
    expect(textsOf(type, level)).toEqual(texts);
  },
);
