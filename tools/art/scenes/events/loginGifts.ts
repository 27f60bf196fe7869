import { type ItemPicture, items } from '../../icons/items';

/** Gifts of the first logins that cannot be worn. Each has a large picture. */
const shown = [
  'peach',
  'windgrass',
  'amulet',
  'cloudfeather',
  'spiritdew',
  'huanwu9',
] as const satisfies readonly ItemPicture[];

export type LoginGift = (typeof shown)[number];

export const loginGifts = Object.fromEntries(shown.map((name) => [name, items[name]]));
