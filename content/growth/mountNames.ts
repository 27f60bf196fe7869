import { REGION } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import type { ItemPicture } from '#tools/art/icons/items';

interface MountName {
  id: number;
  name: string;
  figure: string;
  /** Item that unlocks the mount, with its name and picture. */
  item: string;
  call: string;
  picture: ItemPicture;
  /** Stage whose boss drops ten pieces of the item that unlocks the mount. The first mount needs none. */
  stage: number;
}

/** Number of pieces of an item that unlock a companion or a mount */
export const PIECES_OF_CALL = 10;

const names = [
  ['青霄剑', '剑匣'],
  ['七彩祥云', '云纹玉'],
  ['九皋仙鹤', '鹤羽笛'],
  ['啸风猛虎', '虎纹鞍'],
  ['赤焰灵狐', '狐火鞍'],
  ['踏火麒麟', '麒麟鞍'],
  ['净世莲台', '红莲'],
  ['醉仙葫芦', '仙酿'],
] as const;

export const mounts: readonly MountName[] = names.map(([name, call], index) => ({
  id: index + 1,
  name,
  figure: `mount_0${index + 1}`,
  // The first mount needs no item, so it shares that of the second.
  item: String(14300 + Math.max(1, index)),
  call,
  picture: `mount${index + 1}` as ItemPicture,
  stage: REGION * index,
}));

/** Returns the ten pieces of the item that unlocks a mount, if the boss of this stage drops them. */
export const mountPiecesOf = (boss: number): ItemCount[] =>
  mounts.filter(({ stage }) => stage === boss).map(({ item }) => [item, PIECES_OF_CALL]);
