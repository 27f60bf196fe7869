import { type ItemPicture, items } from '../../icons/items';

/** What the first logins bring and nobody can wear: each shows large over its day. */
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
