import { type GrowthName, growthLines } from '#tables/balance/growth';
import { pieceOf } from '#tables/balance/materials';
import type { ItemCount } from '#tables/columns';
import { loginLooks } from '../growth/lookNames';
import type { World } from '../World';

/** What stands over the goods of a day. */
const Showcase = { ROBE: 1, WEAPON: 2, FIGURE: 3 };
/** Its place and size: heroes are taller, companions wider. */
const PLACE = { hero: [0, 0, 1.8], companion: [0, 0, 1.5] };
/** Of what a day of play brings. */
const SHARE = 0.25;
const LEVEL = 20;

const food = (name: GrowthName): ItemCount => {
  const line = growthLines[name];
  return [pieceOf(line, LEVEL, 0), Math.round(SHARE * line.supply(LEVEL))];
};

/** Companions and what they eat, and two looks that nothing else brings: one for who comes back, one for who stays. */
const days: readonly { type: number; uri: string | number; gift: ItemCount }[] = [
  { type: Showcase.FIGURE, uri: 'pet_01', gift: food('pet') },
  { type: Showcase.ROBE, uri: loginLooks.robe.id, gift: [loginLooks.robe.item, 1] },
  { type: Showcase.FIGURE, uri: 'mount_04', gift: food('mount') },
  { type: Showcase.FIGURE, uri: 'pet_02', gift: food('petLook') },
  { type: Showcase.FIGURE, uri: 'mount_06', gift: food('mountSkin') },
  { type: Showcase.FIGURE, uri: 'spirit_01', gift: food('spirit') },
  { type: Showcase.WEAPON, uri: loginLooks.weapon.id, gift: [loginLooks.weapon.item, 1] },
];

export function addLoginDays(world: World): void {
  days.forEach(({ type, uri, gift }, index) => {
    const day = index + 1;
    world.add('FourteenLogin', {
      id: day,
      type,
      uri: String(uri),
      pos: type === Showcase.FIGURE ? PLACE.companion : PLACE.hero,
      reward: [gift, ['10003', 2 * day], ['10011', 2 * day], ['10012', day]],
    });
  });
}
