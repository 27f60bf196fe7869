import { singleton } from '#framework/core/singleton';
import { getLimitDes } from '#framework/tips/getLimitDes';
import { ArtifactCfg } from '#tables/equipment/ArtifactCfg';
import { EquipmentCfg } from '#tables/equipment/EquipmentCfg';
import { GemCfg } from '#tables/equipment/GemCfg';
import type { ItemCfg } from '#tables/items/ItemCfg';
import type { ItemVO } from '#tables/items/ItemVO';
import { PetEquipmentCfg } from '#tables/pet/PetEquipmentCfg';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import { RoleDB } from '#tables/role/RoleDB';
import { GodRuneCfg } from '#tables/rune/GodRuneCfg';
import { GodRuneVO } from '#tables/rune/GodRuneVO';

/** Section of an item's description: a title, and attributes in one line each. */
interface Block {
  title: string;
  lines: string[];
}

/** Contents of an item's description besides its name. */
export interface ItemFacts {
  level: string;
  blocks: Block[];
  /** Combat power; undefined for items that are not worn. */
  power?: number;
}

const GAP = '    ';

/** Returns the contents of an item's description. Without an item, a rune is described at its first level. */
export function factsOf(cfg: ItemCfg, item?: ItemVO): ItemFacts {
  if (cfg instanceof GodRuneCfg) {
    return factsOfRune(item instanceof GodRuneVO ? item : new GodRuneVO(cfg));
  }
  if (cfg instanceof EquipmentCfg) {
    return factsOfGear(cfg, getLimitDes(cfg.level, cfg.transmigration), '装备');
  }
  if (cfg instanceof PetEquipmentCfg) return factsOfGear(cfg, getLimitDes(cfg.level, 0), '装备');
  if (cfg instanceof ArtifactCfg) return factsOfGear(cfg, `${cfg.level}阶`, '装备');
  if (cfg instanceof GemCfg) return factsOfGear(cfg, String(cfg.level), '宝石');
  return { level: levelLine(cfg.level, '材料'), blocks: [] };
}

const levelLine = (level: string | number, kind: string): string => `等级：${level}${GAP}${kind}`;

function factsOfGear(cfg: ItemCfg, level: string, kind: string): ItemFacts {
  const attributes = singleton(RoleDB).getBasePropertyObj(cfg);
  return {
    level: levelLine(level, kind),
    blocks: [blockOf('属性:', attributes)],
    power: singleton(RoleDB).caculateZDLObj(attributes),
  };
}

function factsOfRune(rune: GodRuneVO): ItemFacts {
  const { strengthenInfo, refineInfo, cfg, strengthenlevel, refinelevel, zdl } = rune;
  const blocks: Block[] = [];
  if (strengthenInfo) blocks.push(blockOf(`强化${strengthenlevel}阶:`, strengthenInfo));
  if (refineInfo) blocks.push(blockOf(`精炼${refinelevel}阶`, refineInfo));
  return { level: levelLine(cfg.level, '神纹'), blocks, power: zdl };
}

function blockOf(title: string, attributes: object): Block {
  const text = getShuxingStr(
    singleton(RoleDB).getBasePropertyObj(attributes),
    undefined,
    '\n',
    false,
    '：',
  );
  return { title, lines: text.split('\n').filter(Boolean) };
}
