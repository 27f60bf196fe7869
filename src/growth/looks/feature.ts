import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { holdings } from '#tables/holdings';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { lookLines } from '#ui/looks/lookLines';
import { FabaoModel } from './FabaoModel';
import { FabaoService } from './FabaoService';
import { FashionProxy } from './FashionProxy';
import { FashionService } from './FashionService';
import { heroLooks } from './heroLooks';

export const looks: Feature = {
  services: { [ServiceId.FASHION]: FashionService, [ServiceId.FABAO]: FabaoService },
  screens: {
    [ScreenId.FABAO]: 'FabaoMediator',
    [ScreenId.FAZHEN]: 'FazhenMediator',
    [ScreenId.FASHION]: 'FashionMediator',
    [ScreenId.HUANWU]: 'HuanwuMediator',
    [ScreenId.FASHION_JINJIE]: 'FashionJinjieMediator',
    [ScreenId.FASHION_TUNSHI]: 'FashionTunshiMediator',
  },
  badges: {
    [Badge.FASHION]: () => singleton(FashionProxy).checkShizhuangSteak(),
    [Badge.HUANWU]: () => singleton(FashionProxy).checkHuanwuSteak(),
    [Badge.FABAO]: () => singleton(FabaoModel).checkFabaoSteak(),
  },
  firstConnection() {
    holdings.treasureLevel = (id) => singleton(FabaoModel).fashionInfo[id];
    lookLines.push(...heroLooks);
  },
};
