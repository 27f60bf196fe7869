import { levelOfStage } from '#tables/balance/levels';

/** A kind of monster with its name and figure. Figures are not repeated in other regions. */
type Kind = readonly [name: string, figure: string];

/** A field of the world with two kinds of monsters, the second a little stronger than the first. */
export interface Field {
  /** Number of the field, from 1 to 30. */
  number: number;
  name: string;
  monsters: readonly [Kind, Kind];
  /** Level of the weaker kind of monsters. */
  level: number;
}

interface Region {
  name: string;
  /** Name of the boss in the region's last stage. */
  lord: string;
  fields: readonly (readonly [name: string, ...monsters: Field['monsters']])[];
}

/** Regions with three fields each, in the order in which a hero reaches them. */
export const regions: readonly Region[] = [
  {
    name: '青云山',
    lord: '黑风狼王',
    fields: [
      ['青云山麓', ['游荡小鬼', 'monster_13'], ['青鬃狼', 'monster_24']],
      ['翠竹幽径', ['竹影妖', 'monster_31'], ['花斑虎', 'monster_16']],
      ['云隐古道', ['拦路菇妖', 'monster_32'], ['白额狼', 'monster_24']],
    ],
  },
  {
    name: '云海群岛',
    lord: '踏云虎尊',
    fields: [
      ['云海浮岛', ['云中水母', 'monster_34'], ['踏浪蟹', 'monster_33']],
      ['听潮崖', ['听潮老龟', 'monster_35'], ['银背狼', 'monster_24_sea']],
      ['落星屿', ['拾星水母', 'monster_34'], ['负岛龟', 'monster_35']],
    ],
  },
  {
    name: '幽冥谷',
    lord: '无面鬼母',
    fields: [
      ['迷雾林', ['提灯鬼', 'monster_36'], ['影狼', 'monster_24_ghost']],
      ['白骨滩', ['白骨兵', 'monster_37'], ['食腐狼', 'monster_24_ghost']],
      ['忘川渡', ['摆渡鬼差', 'monster_38'], ['冥纹虎', 'monster_16_ghost']],
    ],
  },
  {
    name: '赤焰原',
    lord: '熔心炎将',
    fields: [
      ['焦土荒原', ['火翼蝠', 'monster_40'], ['赤鬃狼', 'monster_24_fire']],
      ['熔岩裂谷', ['熔岩妖', 'monster_39'], ['烈焰虎', 'monster_16_fire']],
      ['火山口', ['炎魔卒', 'monster_13_fire'], ['地火蝠', 'monster_40']],
    ],
  },
  {
    name: '寒霜境',
    lord: '霜牙狼后',
    fields: [
      ['千里雪原', ['雪林巨猿', 'monster_41'], ['雪狼', 'monster_24_frost']],
      ['镜心冰湖', ['冰湖魅', 'monster_42'], ['冰纹虎', 'monster_16_frost']],
      ['玄冰寒渊', ['寒渊冰魄', 'monster_42'], ['霜背猿', 'monster_41']],
    ],
  },
  {
    name: '黄沙海',
    lord: '沙漏妖皇',
    fields: [
      ['流沙戈壁', ['流沙蝎', 'monster_43'], ['沙狼', 'monster_24_sand']],
      ['风蚀石城', ['石城瓮鬼', 'monster_44'], ['金鬃虎', 'monster_16_sand']],
      ['沉沙古国', ['古国陶妖', 'monster_44'], ['噬金蝎', 'monster_43']],
    ],
  },
  {
    name: '万雷泽',
    lord: '惊雷蛟君',
    fields: [
      ['苇荡沼泽', ['沼泽毒蟾', 'monster_45'], ['苇丛狼', 'monster_24_thunder']],
      ['落雷池', ['引雷鼓妖', 'monster_46'], ['雷纹虎', 'monster_16_thunder']],
      ['潜蛟深潭', ['潭底鼓妖', 'monster_46'], ['吞雷蟾', 'monster_45']],
    ],
  },
  {
    name: '万妖岭',
    lord: '千面妖王',
    fields: [
      ['百妖集', ['集市伞妖', 'monster_49'], ['铁爪蛛', 'monster_48']],
      ['幻月林', ['幻月狐妖', 'monster_47'], ['吞月狼', 'monster_24_ghost']],
      ['妖王台', ['妖王狐侍', 'monster_47'], ['玄甲蛛', 'monster_48']],
    ],
  },
  {
    name: '破碎天墟',
    lord: '堕天剑灵',
    fields: [
      ['坠星长阶', ['残阶剑鬼', 'monster_50'], ['流星狼', 'monster_24_thunder']],
      ['倒悬宫', ['镇宫石狮', 'monster_51'], ['琉璃虎', 'monster_16_frost']],
      ['断剑天台', ['断剑怨灵', 'monster_50'], ['天墟石狮', 'monster_51']],
    ],
  },
  {
    name: '赤炎魔渊',
    lord: '赤炎魔君',
    fields: [
      ['魔渊裂口', ['魔渊妖兵', 'monster_13_fire'], ['渊火蜈蚣', 'monster_53']],
      ['万魂熔炉', ['炉前魔眼', 'monster_52'], ['魔纹虎', 'monster_16_fire']],
      ['魔君王座', ['王座魔眼', 'monster_52'], ['焚天蜈蚣', 'monster_53']],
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

/** Returns the id of a field's map and monsters by its number. */
export const fieldMap = (field: number): number => 1000 + field;
export const fieldMonster = (field: number, kind: 0 | 1): number => 99 + 2 * field + kind;

export const stageMap = (stage: number): number => 2000 + stage;
export const stageBoss = (stage: number): number => 1000 + stage;
export const fieldOfStage = (stage: number): Field =>
  fields[Math.floor((stage - 1) / STAGES_OF_FIELD)]!;
