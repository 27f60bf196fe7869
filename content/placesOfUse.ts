import { ScreenId as Screen } from '#framework/core/ScreenId';
import { flightStones, growthLines as lines, sureStar, titleTokens } from '#tables/balance/growth';
import { Gift } from '#tables/items/gifts';
import { identityCards } from '#tables/items/identityCards';
import { protections } from '#tables/rune/protections';
import { fashions, treasures, weaponLooks } from './growth/lookNames';
import { mounts } from './growth/mountNames';
import { spirits } from './growth/spiritNames';
import { titlesForPoints } from './growth/titles';
import { linkTo } from './linkTo';

const itemsOf = (looks: readonly { item: string }[]): string[] => looks.map(({ item }) => item);

/** Places where the hero uses items: screen, tab and items. The item's description in the bag links to them. */
// biome-ignore format: one place a line
const places: readonly [screen: number, tab: number, items: readonly string[]][] = [
  [Screen.EQUIP, 0, [lines.strengthen.material]],
  [Screen.EQUIP, 2, [lines.star.material, sureStar.stone]],
  [Screen.GOD_EQUIPS, 0, [lines.god.material]],
  [Screen.SHENGTI, 0, [lines.body.material]],
  [Screen.SKILL, 1, [lines.meridian.material]],
  [Screen.SKILL, 2, [lines.clue.material, lines.weapon.material]],
  [Screen.PET, 0, [lines.pet.material]],
  [Screen.PET, 1, [lines.petLook.material, '10004', '12013', '12014', '12015', '12016', '12017', '12018']],
  [Screen.MOUNT, 0, [lines.mount.material, lines.dragonSoul.material, lines.phoenixSoul.material]],
  [Screen.MOUNT, 1, [lines.mountSkin.material, ...itemsOf(mounts)]],
  [Screen.MOUNT, 2, flightStones],
  [Screen.LINGCHONG, 0, [lines.spirit.material]],
  [Screen.LINGCHONG, 1, [lines.spiritPill.material, ...spirits.map(({ soul }) => soul)]],
  [Screen.LINGCHONG, 2, ['12062']],
  [Screen.FASHION, 0, [lines.fashion.material, lines.lookPill.material, ...itemsOf(fashions)]],
  [Screen.HUANWU, 0, [lines.huanwu.material, ...itemsOf(weaponLooks)]],
  [Screen.FABAO, 0, [lines.fabao.material, lines.formation.material, ...itemsOf(treasures)]],
  [Screen.TITLE, 2, [...titleTokens, titlesForPoints.arena[0], titlesForPoints.camp[0]]],
  [Screen.MARRIAGE, 0, ['10005', '10006']],
  [Screen.MARRIAGE_HOUSE, 0, [lines.house.material, lines.houseSkill.material]],
  [Screen.SHOP, 0, ['11401']],
  [Screen.TREASURE_HUNT, 0, [Gift.COMPASS]],
  [Screen.TIANJI_GE, 0, [Gift.LOT]],
  [Screen.CHALLENGE_FUBEN, 0, ['10020']],
  [Screen.FUBEN_MATERIALS, 2, ['10031']],
  [Screen.ARENA, 2, Object.keys(protections)],
  [Screen.CHANGE_NAME, 0, [identityCards.name]],
  [Screen.CHANGE_SEX, 0, [identityCards.gender]],
];

/**
 * Returns the link to the screen where an item is used. The result is empty for items that are used in the bag or
 * nowhere.
 */
export function placeOfUse(item: string): string {
  const [screen, tab] = places.find(([, , items]) => items.includes(item)) ?? [];
  // Without a tab, the screen chooses the one that suits the hero, such as the couple's page after a wedding.
  return linkTo({ screen, tab: tab || undefined });
}
