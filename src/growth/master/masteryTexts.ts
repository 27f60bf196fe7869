import { singleton } from '#framework/core/singleton';
import { UBB } from '#framework/text/UBB';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { accMul } from '#framework/values/numberTexts';
import { $DD, type Table } from '#tables/DD';
import { EquipDB } from '#tables/equipment/EquipDB';
import type { EquipmentMasterCfg } from '#tables/equipment/EquipmentMasterCfg';
import { MasteryType } from '#tables/equipment/MasteryType';
import { PetDB } from '#tables/pet/PetDB';
import type { PetMasterCfg } from '#tables/pet/PetMasterCfg';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import type { Property } from '#tables/role/Property';
import { masteries } from './masteries';

const PET_BONUS = 9054;
/** Codes of the texts for a mastery's condition, by type of mastery. */
const conditions: Readonly<Record<number, number>> = {
  [MasteryType.STRENGTHEN]: 7051,
  [MasteryType.STARS]: 7052,
  [MasteryType.GEMS]: 7055,
  [MasteryType.GOD_EQUIPMENT]: 7057,
};

const RED = 0xe91111;
const GREEN = 0x3ae911;
const WHITE = 0xffffff;

/** Data and functions for the texts about a type of mastery. */
interface Wording<Row> {
  /** Table rows of the tiers, by level. */
  tiers: Table<Row>;
  rows: Table<Row>;
  parts: number;
  condition(row: Row): string;
  /** Returns the number of equipment slots that have reached the tier. */
  count(row: Row): number;
  gains(row: Row): string;
}

const ofPet = (): Wording<PetMasterCfg> => ({
  tiers: singleton(PetDB).masterDic,
  rows: $DD.PetMaster,
  parts: 4,
  condition: ({ EquipmentLevel }) => `装备4件${EquipmentLevel}阶红颜装备`,
  count: ({ EquipmentLevel }) => masteries[MasteryType.PET_GEAR]!.getPassCount(EquipmentLevel),
  gains: ({ effectNum }) => CodeUtil.getMsg(PET_BONUS, accMul(effectNum, 100)),
});

const ofGear = (type: number): Wording<EquipmentMasterCfg> => ({
  tiers: singleton(EquipDB).equipMasterData[type] ?? {},
  rows: $DD.EquipmentMaster,
  parts: 8,
  condition: ({ level }) => CodeUtil.getMsg(conditions[type]!, level),
  count: ({ level }) => masteries[type]!.getPassCount(level),
  gains: (row) => getShuxingStr(row as unknown as Property, WHITE, '\r').trimEnd(),
});

/** Returns two texts about a mastery: for the tier at this level, and for the next one. */
export const masteryTexts = (type: number, level: number): { now: string; next: string } =>
  type === MasteryType.PET_GEAR ? describe(ofPet(), level) : describe(ofGear(type), level);

function describe<Row extends { id: number }>(words: Wording<Row>, level: number) {
  const { tiers, rows, parts, condition, count, gains } = words;
  const row = tiers[level];
  const next = row ? rows[row.id + 1] : Object.values(tiers)[0];
  const progress = (tier: Row) => UBB.color(` ( ${count(tier)}/${parts} ) `, RED);
  const state = (tier: Row) =>
    count(tier) < parts ? progress(tier) : UBB.color(' ( 已激活 ) ', GREEN);
  return {
    now: row ? `当前：${condition(row)}${state(row)}\r${gains(row)}` : '当前：无属性加成',
    next: next ? `下级：${condition(next)}${progress(next)}\r${gains(next)}` : '已达到最大等级',
  };
}
