import type { ItemCount } from '#tables/columns';
import { rarestLooks } from '../growth/lookNames';
import { mounts } from '../growth/mountNames';

interface GrandTreasure {
  name: string;
  goods: ItemCount;
  /** Price in diamonds. Players who never pay money earn about two hundred diamonds a day. */
  price: number;
}

const [halberd, peacockRobe, starRobe] = rarestLooks;
const gourd = mounts.at(-1)!;

/**
 * Expensive goods of the shop: a pet, a mount, a weapon skin and two outfits. Sales offer one of them at half its
 * price.
 */
export const grandTreasures: readonly GrandTreasure[] = [
  { name: '竹海灵熊', goods: ['12013', 10], price: 688 },
  { name: gourd.name, goods: [gourd.item, 10], price: 888 },
  { name: halberd.name, goods: [halberd.item, 1], price: 1088 },
  { name: peacockRobe.name, goods: [peacockRobe.item, 1], price: 1688 },
  { name: starRobe.name, goods: [starRobe.item, 1], price: 2688 },
];
