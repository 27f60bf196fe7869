import { singleton } from '#framework/core/singleton';
import { BagType } from '#tables/items/BagType';
import { confirm } from '../alert/confirm';
import { BagProxy, FEW_CELLS } from './BagProxy';

/**
 * Whether the hero has too little room for equipment to go into a dungeon or to open a box. With `ask` the player may
 * smelt at once.
 */
export function getBagIsFull(ask = false): boolean {
  const bag = singleton(BagProxy);
  const isFull = !bag.checkBagIsRest(BagType.EQUIPMENT, FEW_CELLS);
  if (isFull && ask) {
    confirm('背包空格子不足20格，是否一键熔炼无用装备?', () => bag.yijianhuishou());
  }
  return isFull;
}
