import type { ItemPicture } from '#tools/art/icons/items';

interface LookName {
  id: number;
  name: string;
  /** Its figure's pictures. */
  figure: string;
  /** What brings it, and the picture of that. */
  item: string;
  picture: ItemPicture;
}

/** Formations are made of three treasures each, in their order. */
export const fashions = list(1, 14001, 'robe_0', 'fashion', [
  '赤凰羽衣',
  '青竹散仙',
  '玄甲战袍',
  '玉堂锦袍',
  '金乌帝袍',
  '墨染行者',
  '霜雪仙裳',
  '孔雀霓裳',
  '七曜星袍',
]);
export const weaponLooks = list(101, 14101, 'blade_0', 'huanwu', [
  '烈阳巨剑',
  '青龙长枪',
  '紫电弯刀',
  '冰魄长剑',
  '芭蕉宝扇',
  '九环法杖',
  '碧玉长笛',
  '方天画戟',
  '初阳神剑',
]);
export const treasures = list(1, 14201, 'fabao_0', 'fabao', [
  '镇魂铃',
  '九幽灯',
  '玄冥珠',
  '乾坤瓶',
  '昊天镜',
  '定海盘',
  '业火莲',
  '光阴漏',
  '菩提珠',
]);

export const looks = [
  { kind: '时装', list: fashions },
  { kind: '幻武', list: weaponLooks },
  { kind: '法宝', list: treasures },
];

/** The last robe and the last weapon come with the first logins, and from nowhere else. */
export const loginLooks = { weapon: weaponLooks.at(-1)!, robe: fashions.at(-1)! };
/** A new hero soon finds these. */
export const firstLooks = { weapon: weaponLooks[0]!, robe: fashions[0]! };
/** What tells of the last regions. */
export const looksOfTales = {
  fan: weaponLooks[4]!,
  sword: weaponLooks[3]!,
  flute: weaponLooks[6]!,
};
/** Tasks bring these. */
export const looksOfRoad = itemsOf([...Object.values(firstLooks), ...Object.values(looksOfTales)]);
const [, bamboo, armour, silk, sun, ink, snow, peacock] = fashions;
/**
 * Each breakthrough on the road brings a robe that suits its region, and is like none before it. The second one opens
 * the treasures; the last two bring some more.
 */
export const looksOfBreakthroughs = itemsOf([
  ...[bamboo!, treasures[0]!, sun!, ink!, snow!, silk!, armour!, peacock!],
  ...treasures.slice(-2),
]);
/** Achievements bring the other weapons and treasures, by turns. */
export const looksOfTiers = byTurns(leftOf(weaponLooks), leftOf(treasures));

function leftOf(list: LookName[]): string[] {
  const elsewhere = [...looksOfRoad, ...looksOfBreakthroughs, loginLooks.weapon.item];
  return itemsOf(list).filter((item) => !elsewhere.includes(item));
}

function byTurns(some: string[], more: string[]): string[] {
  return more.flatMap((item, index) => [...some.slice(index, index + 1), item]);
}

function itemsOf(won: LookName[]): string[] {
  return won.map(({ item }) => item);
}

function list(
  firstId: number,
  firstItem: number,
  figure: string,
  picture: 'fashion' | 'huanwu' | 'fabao',
  names: string[],
): LookName[] {
  return names.map((name, index) => ({
    id: firstId + index,
    name,
    figure: `${figure}${index + 1}`,
    item: String(firstItem + index),
    picture: `${picture}${index + 1}` as ItemPicture,
  }));
}
