import { singleton } from '#framework/core/singleton';
import type { GiftDTO } from '#framework/net/messages.generated';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { readPrice } from '#tables/items/readPrice';

/** Returns the item of a gift, which is written as "10003:5". */
export const giftOf = ({ gift = '' }: GiftDTO): ItemVO | undefined =>
  singleton(GoodsConfigParse).getItemVOByArr(readPrice(gift));
