import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { upperFeatures } from '#world/upperFeatures';
import { MoneyTreeProxy } from './MoneyTreeProxy';
import { MoneyTreeService } from './MoneyTreeService';
import { ShopProxy } from './ShopProxy';
import { ShopService } from './ShopService';

export const shop: Feature = {
  services: { [ServiceId.SHOP]: ShopService, [ServiceId.MONEY_TREE]: MoneyTreeService },
  screens: {
    [ScreenId.SHOP]: 'ShopMediator',
    [ScreenId.VAVEZ_BUY]: 'VavezBuyMediator',
    [ScreenId.MONEY_TREE]: 'MoneyTreeMediator',
  },
  badges: { [Badge.MONEY_TREE]: () => singleton(MoneyTreeProxy).getMoneyTreeSteak() },
  firstConnection() {
    upperFeatures.shopProxy = singleton(ShopProxy);
  },
};
