import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { ItemBuyMediator } from './ItemBuyMediator';
import { ItemGetWayMediator } from './ItemGetWayMediator';
import { ItemtipsMediator } from './ItemtipsMediator';
import { ItemUse2Mediator } from './ItemUse2Mediator';
import { ItemUseMediator } from './ItemUseMediator';
import { ItemUseTipMediator } from './ItemUseTipMediator';

/** What an item is, and all that can be done with it. */
export const items: Feature = {
  screens: {
    [ScreenId.ITEMTIPS]: ItemtipsMediator,
    [ScreenId.ITEM_USE]: ItemUseMediator,
    [ScreenId.ITEM_USE_2]: ItemUse2Mediator,
    [ScreenId.ITEM_BUY]: ItemBuyMediator,
    [ScreenId.ITEM_GET_WAY]: ItemGetWayMediator,
    [ScreenId.ITEM_USE_TIP]: ItemUseTipMediator,
  },
};
