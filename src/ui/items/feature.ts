import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

/** Descriptions of items, and the dialogues that use, buy and find them. */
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
