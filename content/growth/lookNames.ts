import type { ItemPicture } from '#tools/art/icons/items';

interface LookName {
  id: number;
  name: string;
  /** Name of the pictures that show the outfit, weapon skin or treasure on the hero. */
  figure: string;
  /** Item that unlocks the outfit, weapon skin or treasure, and the picture of this item. */
  item: string;
  picture: ItemPicture;
}

/** Clothes in the order in which heroes obtain them, from a disciple's plain ones to crowns and gold. */
export const fashions = list(1, 14001, 'robe_0', 'fashion', [
  ['青竹散仙', 2],
  ['玉堂锦袍', 4],
  ['墨染行者', 6],
  ['玄甲战袍', 3],
  ['霜雪仙裳', 7],
  ['赤凰羽衣', 1],
  ['金乌帝袍', 5],
  ['碧龙霓裳', 8],
  ['七曜星袍', 9],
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
/** Magic treasures. Each three of them belong to a formation, which gives a bonus. */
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

/** Rarest weapon skin and outfits. The shop sells them, and players can draw them in the treasure hunt. */
export const rarestLooks = [weaponLooks[7]!, fashions[7]!, fashions[8]!] as const;

const [firstRobe, silk, robeOfLogins, ...laterRobes] = fashions;
/** Weapon skin and outfit that only the gifts for the first logins contain. */
export const loginLooks = { weapon: weaponLooks.at(-1)!, robe: robeOfLogins! };
/** Weapon skin and outfit that new heroes soon obtain. */
export const firstLooks = { weapon: weaponLooks[0]!, robe: firstRobe! };
/** Weapon skins that the main tasks of the last regions give as rewards */
export const looksOfTales = {
  fan: weaponLooks[4]!,
  sword: weaponLooks[3]!,
  flute: weaponLooks[6]!,
};
/** Items that unlock the outfit and the weapon skins from main tasks */
export const looksOfRoad = itemsOf([...Object.values(firstLooks), ...Object.values(looksOfTales)]);
/**
 * Items that the breakthroughs give as rewards, in their order: outfits, with the first magic treasure in second place
 * and two more treasures at the end.
 */
export const looksOfBreakthroughs = itemsOf([
  ...[silk!, treasures[0]!, ...laterRobes],
  ...treasures.slice(-2),
]);
/** Items that unlock the remaining weapon skins and treasures. Achievements give them in turn. */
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
  names: readonly (string | readonly [name: string, picture: number])[],
): LookName[] {
  return names.map((entry, index) => {
    const [name, number] = typeof entry === 'string' ? [entry, index + 1] : entry;
    return {
      id: firstId + index,
      name,
      figure: `${figure}${number}`,
      item: String(firstItem + index),
      picture: `${picture}${number}` as ItemPicture,
    };
  });
}
