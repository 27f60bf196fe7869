import { soulOf } from '#tables/balance/growth';
import type { ItemPicture } from '#tools/art/icons/items';

/** Names of the spirit pets, three of each element. The first needs no item. */
const names = [
  '离火狐',
  '炎纹虎',
  '烬火狼',
  '霜尾狐',
  '冰牙虎',
  '雪影狼',
  '青藤狐',
  '翠羽虎',
  '灵木狼',
];
export const SPIRITS_OF_GROUP = 3;
export const spiritGroups = ['离火', '玄霜', '青木'] as const;

export const spirits = names.map((name, index) => {
  const kind = index + 1;
  return {
    kind,
    name,
    figure: `spirit_0${kind}`,
    soul: soulOf(kind),
    picture: `soul${kind}` as ItemPicture,
  };
});
