import { component, shape } from '#engine/ui/layout';
import { bright, c, g, rarity } from '../lib';

/** Medal for one of the first three places of a ranking. */
const medal = (fill: readonly [number, number], word: string) =>
  component({ w: 54, h: 54 })({
    disc: shape({ cover: 2, fill, line: [c.white, c.bronze], lineWidth: 3, round: true, shadow: 4 }),
    word: bright(word, { center: true, size: 28 }),
  });
export const kuafupvprank1 = medal(g.gold, '1');
export const kuafupvprank2 = medal(rarity[1], '2');
export const kuafupvprank3 = medal(rarity[5], '3');
