import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

/** What an item is, and all that can be done with it. */
export const items: Feature = {
  screens: {
    [ScreenId.ITEMTIPS]: 'ItemtipsMediator',
    [ScreenId.ITEM_USE]: 'ItemUseMediator',
    [ScreenId.ITEM_USE_2]: 'ItemUse2Mediator',
    [ScreenId.ITEM_BUY]: 'ItemBuyMediator',
    [ScreenId.ITEM_GET_WAY]: 'ItemGetWayMediator',
    [ScreenId.ITEM_USE_TIP]: 'ItemUseTipMediator',
  },
};
