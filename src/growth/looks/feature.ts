import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { holdings } from '#tables/holdings';
import { FabaoCfg } from '#tables/looks/FabaoCfg';
import { FashionCfg } from '#tables/looks/FashionCfg';
import { PhantommartialCfg } from '#tables/looks/PhantommartialCfg';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { lookLines } from '#ui/looks/lookLines';
import { figure, heroFigure } from '#ui/showcase/figures';
import { getFabaoUI } from '#world/units/looks';
import { FabaoModel } from './FabaoModel';
import { FabaoService } from './FabaoService';
import { FashionProxy, FashionType } from './FashionProxy';
import { FashionService } from './FashionService';

const Help = { ROBE: 3152, WEAPON: 3153 } as const;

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
    lookLines.push(
      {
        record: PhantommartialCfg,
        name: '幻武',
        levels: () => singleton(FashionProxy),
        createFigure: ({ id }, level) =>
          heroFigure({ gender: Core.hero!.gender, armsIllusion: id, armsIllusionLevel: level }),
        advance: (fashionId) =>
          getProxySync(ServiceId.FASHION)!.fashionUpgrade_C2S({
            type: FashionType.WEAPON,
            fashionId,
          }),
        feed: (fashionId, count) =>
          getProxySync(ServiceId.FASHION)!.fashionDan_C2S({
            type: FashionType.WEAPON,
            fashionId,
            count,
          }),
        help: Help.WEAPON,
      },
      {
        record: FashionCfg,
        name: '时装',
        levels: () => singleton(FashionProxy),
        createFigure: ({ id }, level) =>
          heroFigure({
            gender: Core.hero!.gender,
            clothesIllusion: id,
            clothesIllusionLevel: level,
          }),
        advance: (fashionId) =>
          getProxySync(ServiceId.FASHION)!.fashionUpgrade_C2S({
            type: FashionType.ROBE,
            fashionId,
          }),
        feed: (fashionId, count) =>
          getProxySync(ServiceId.FASHION)!.fashionDan_C2S({
            type: FashionType.ROBE,
            fashionId,
            count,
          }),
        help: Help.ROBE,
      },
      {
        record: FabaoCfg,
        name: '法宝',
        levels: () => singleton(FabaoModel),
        createFigure: ({ id }, level) => figure(getFabaoUI(id, level)),
        scale: 2,
        advance: (fabaoId) => getProxySync(ServiceId.FABAO)!.fabaoUpgrade_C2S({ fabaoId }),
        feed: (fabaoId, count) => getProxySync(ServiceId.FABAO)!.fabaoDan_C2S({ fabaoId, count }),
        background: 'fabao.png',
      },
    );
  },
};
