import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { FabaoCfg } from '#tables/looks/FabaoCfg';
import { FashionCfg } from '#tables/looks/FashionCfg';
import { PhantommartialCfg } from '#tables/looks/PhantommartialCfg';
import type { LookLine } from '#ui/looks/lookLines';
import { figure, heroFigure } from '#world/units/figures';
import { getFabaoUI } from '#world/units/looks';
import { FabaoModel } from './FabaoModel';
import { FashionProxy, FashionType } from './FashionProxy';

const Help = { ROBE: 3152, WEAPON: 3153 } as const;

/**
 * Describes outfits or weapon skins to the dialogues for upgrades and pills. Contains what both kinds have in common.
 */
const wornLine = (
  type: number,
  line: Pick<LookLine, 'record' | 'name' | 'createFigure' | 'help'>,
): LookLine => ({
  ...line,
  levels: () => singleton(FashionProxy),
  advance: (fashionId) => getProxySync(ServiceId.FASHION)!.fashionUpgrade_C2S({ type, fashionId }),
  feed: (fashionId, count) =>
    getProxySync(ServiceId.FASHION)!.fashionDan_C2S({ type, fashionId, count }),
});

export const heroLooks: readonly LookLine[] = [
  wornLine(FashionType.WEAPON, {
    record: PhantommartialCfg,
    name: '幻武',
    createFigure: ({ id }, level) =>
      heroFigure({ ...Core.hero!, armsIllusion: id, armsIllusionLevel: level }),
    help: Help.WEAPON,
  }),
  wornLine(FashionType.ROBE, {
    record: FashionCfg,
    name: '时装',
    createFigure: ({ id }, level) =>
      heroFigure({ ...Core.hero!, clothesIllusion: id, clothesIllusionLevel: level }),
    help: Help.ROBE,
  }),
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
];
