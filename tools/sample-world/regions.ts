import { levelOfStage } from '#tables/balance/levels';

/** A field of the world: two kinds of monsters live there, the second a little stronger than the first. */
export interface Field {
  /** From 1 to 30. */
  number: number;
  name: string;
  monsters: readonly [string, string];
  /** The level of the first kind. */
  level: number;
}

interface Region {
  name: string;
  /** Whom the last stage asks for. */
  lord: string;
  fields: readonly (readonly [name: string, ...monsters: Field['monsters']])[];
}

/** Three fields each, in the order in which a hero comes through them. */
export const regions: readonly Region[] = [
  {
    name: '青云山',
    lord: '黑风狼王',
    fields: [
      ['青云山麓', '游荡小鬼', '青鬃狼'],
      ['翠竹幽径', '竹影妖', '花斑虎'],
      ['云隐古道', '拦路山魈', '白额狼'],
    ],
  },
  {
    name: '云海群岛',
    lord: '踏云虎尊',
    fields: [
      ['云海浮岛', '云中魅', '踏浪虎'],
      ['听潮崖', '潮音妖', '银背狼'],
      ['落星屿', '拾星鬼', '星纹虎'],
    ],
  },
  {
    name: '幽冥谷',
    lord: '无面鬼母',
    fields: [
      ['迷雾林', '雾隐鬼', '影狼'],
      ['白骨滩', '掘骨鬼', '食腐狼'],
      ['忘川渡', '摆渡鬼差', '冥纹虎'],
    ],
  },
  {
    name: '赤焰原',
    lord: '熔心炎将',
    fields: [
      ['焦土荒原', '拾火妖', '赤鬃狼'],
      ['熔岩裂谷', '熔岩妖', '烈焰虎'],
      ['火山口', '炎魔卒', '地火狼'],
    ],
  },
  {
    name: '寒霜境',
    lord: '霜牙狼后',
    fields: [
      ['千里雪原', '雪林妖', '雪狼'],
      ['镜心冰湖', '冰湖魅', '冰牙虎'],
      ['玄冰寒渊', '寒渊鬼', '霜背狼'],
    ],
  },
  {
    name: '黄沙海',
    lord: '沙漏妖皇',
    fields: [
      ['流沙戈壁', '沙盗妖', '沙狼'],
      ['风蚀石城', '石城守鬼', '金鬃虎'],
      ['沉沙古国', '古国陶妖', '噬金狼'],
    ],
  },
  {
    name: '万雷泽',
    lord: '惊雷蛟君',
    fields: [
      ['苇荡沼泽', '沼泽鬼', '苇丛狼'],
      ['落雷池', '引雷妖', '雷纹虎'],
      ['潜蛟深潭', '潭底水鬼', '电牙狼'],
    ],
  },
  {
    name: '万妖岭',
    lord: '千面妖王',
    fields: [
      ['百妖集', '集市妖贩', '铁爪虎'],
      ['幻月林', '幻月妖', '吞月狼'],
      ['妖王台', '妖王亲卫', '玄甲虎'],
    ],
  },
  {
    name: '破碎天墟',
    lord: '堕天剑灵',
    fields: [
      ['坠星长阶', '残阶剑鬼', '流星狼'],
      ['倒悬宫', '倒影宫妖', '琉璃虎'],
      ['断剑天台', '断剑怨灵', '天墟狼'],
    ],
  },
  {
    name: '赤炎魔渊',
    lord: '赤炎魔君',
    fields: [
      ['魔渊裂口', '魔渊斥候', '渊火狼'],
      ['万魂熔炉', '炉前魔奴', '魔纹虎'],
      ['魔君王座', '王座魔卫', '焚天狼'],
    ],
  },
];

export const STAGES_OF_FIELD = 10;

export const fields: readonly Field[] = regions
  .flatMap((region) => region.fields)
  .map(([name, ...monsters], index) => ({
    number: index + 1,
    name,
    monsters,
    level: levelOfStage(STAGES_OF_FIELD * index + 1) - 1,
  }));

/** The maps and monsters of a field, by its number. */
export const fieldMap = (field: number): number => 1000 + field;
export const fieldMonster = (field: number, kind: 0 | 1): number => 99 + 2 * field + kind;

export const stageMap = (stage: number): number => 2000 + stage;
export const stageBoss = (stage: number): number => 1000 + stage;
export const fieldOfStage = (stage: number): Field =>
  fields[Math.floor((stage - 1) / STAGES_OF_FIELD)]!;
