import type { IconPainter, Rarity } from './painters';
import { skill } from './plate';

/**
 * The four divine arts: the rarity that gives their colour, the name of their icon, and the icons of their four books.
 */
const arts: readonly (readonly [Rarity, sign: string, books: readonly string[]])[] = [
  [3, 'sword-array', ['sword-spin', 'sword-smithing', 'sword-slice', 'sword-altar']],
  [5, 'yin-yang', ['holy-symbol', 'meditation', 'enlightenment', 'third-eye']],
  [
    4,
    'lightning-storm',
    ['lightning-arc', 'lightning-branches', 'lightning-tree', 'lightning-trio'],
  ],
  [7, 'strong', ['abdominal-armor', 'heart-inside', 'magic-swirl', 'checked-shield']],
];

/**
 * Icons of the divine arts: `artN` and the same picture as `artN_big`, and `bookNM` for book M of art N. The files are
 * in `p/shenshu/`.
 */
export const divineArts: Readonly<Record<string, IconPainter>> = Object.fromEntries(
  arts.flatMap(([colour, art, books], index) => {
    const number = index + 1;
    const picture = skill(art, colour);
    return [
      [`art${number}`, picture],
      [`art${number}_big`, picture],
      ...books.map((book, place) => [`book${number}${place + 1}`, skill(book, colour)]),
    ];
  }),
);
