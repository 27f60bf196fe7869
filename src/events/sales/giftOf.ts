import { singleton } from '#framework/core/singleton';
import type { GiftDTO } from '#framework/net/messages.generated';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { readPrice } from '#tables/items/readPrice';

/** What is in a gift that says it as "10003:5". */
export const giftOf = ({ gift = '' }: GiftDTO): ItemVO | undefined =>
  singleton(GoodsConfigParse).getItemVOByArr(readPrice(gift));
