import { type GrowthName, growthLines } from '#tables/balance/growth';
import { pieceOf } from '#tables/balance/materials';
import type { ItemCount } from '#tables/columns';
import { Chest, Gift } from '#tables/items/gifts';
import type { LoginGift } from '#tools/art/scenes/events/loginGifts';
import { loginLooks } from '../growth/lookNames';
import type { World } from '../World';

/** Kinds of previews above the gifts of a day: clothes on the hero, or a picture. */
const Showcase = { ROBE: 1, PICTURE: 5 };
/** Position and scale of each kind of preview */
const PLACE = { robe: [0, 0, 1.8], picture: [0, -170, 0.48] };
/** Size of the gifts, as a share of the material that a hero gets in a day. */
const SHARE = 0.25;
const LEVEL = 20;

const food = (name: GrowthName): ItemCount => {
  const line = growthLines[name];
  return [pieceOf(line, LEVEL, 0), Math.round(SHARE * line.supply(LEVEL))];
};

/**
 * Gifts for the first seven days with a login: food for companions, an exclusive outfit on the second day, and an
 * exclusive weapon skin on the last.
 */
const days: readonly { shown?: LoginGift; gift: ItemCount }[] = [
  { shown: 'peach', gift: food('pet') },
  { gift: [loginLooks.robe.item, 1] },
  { shown: 'windgrass', gift: food('mount') },
  { shown: 'amulet', gift: food('petLook') },
  { shown: 'cloudfeather', gift: food('mountSkin') },
  { shown: 'spiritdew', gift: food('spirit') },
  { shown: 'huanwu9', gift: [loginLooks.weapon.item, 1] },
];

export function addLoginDays(world: World): void {
  days.forEach(({ shown, gift }, index) => {
    const day = index + 1;
    world.add('FourteenLogin', {
      id: day,
      type: shown ? Showcase.PICTURE : Showcase.ROBE,
      uri: shown ?? String(loginLooks.robe.id),
      pos: shown ? PLACE.picture : PLACE.robe,
      reward: [gift, [Chest.BRONZE, 2 * day], [Gift.PILL, 2 * day], [Gift.COINS, day]],
    });
  });
}
