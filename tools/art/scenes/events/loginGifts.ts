import { type ItemPicture, items } from '../../icons/items';

/** Rewards of the first logins that have a large picture of their own, because a hero cannot wear them. */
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
