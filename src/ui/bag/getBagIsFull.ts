import { singleton } from '#framework/core/singleton';
import { BagType } from '#tables/items/BagType';
import { confirm } from '../alert/confirm';
import { BagProxy, FEW_CELLS } from './BagProxy';

/**
 * Returns whether there are too few free cells for equipment to enter a dungeon or open a box. With `ask` the player is
 * offered to smelt at once.
 */
export function getBagIsFull(ask = false): boolean {
  const bag = singleton(BagProxy);
  const isFull = !bag.checkBagIsRest(BagType.EQUIPMENT, FEW_CELLS);
  if (isFull && ask) {
    confirm('背包空格子不足20格，是否一键熔炼无用装备?', () => bag.yijianhuishou());
  }
  return isFull;
}
