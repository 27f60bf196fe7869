import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import type { Feature } from '#ui/Feature';
import { RankModel } from './RankModel';
import { RankService } from './RankService';

export const ranks: Feature = {
  services: { [ServiceId.RANK]: RankService },
  screens: { [ScreenId.RANK]: 'RankMediator' },
  firstConnection() {
    upperLayers.getSelfRank = (list) => singleton(RankModel).getSelfRankInfo(list)?.rank;
  },
};
