import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { HuntId, TreasureHuntModel } from './TreasureHuntModel';
import { TreasureHuntService } from './TreasureHuntService';

const hunt = (id: number) => singleton(TreasureHuntModel).hunt(id);

export const draws: Feature = {
  services: { [ServiceId.TREASURE_HUNT]: TreasureHuntService },
  screens: {
    [ScreenId.TREASURE_HUNT]: 'TreasureHuntMediator',
    [ScreenId.TIANJI_GE]: 'TianjiGeMediator',
    [ScreenId.TEN_TIMES_REWARD]: 'TenTimesRewardMediator',
    [ScreenId.TEN_TIMES_SUPER_REWARD]: 'TenTimesSuperRewardMediator',
    [ScreenId.TIANJIGE_RESULT]: 'TianjigeResultMediator',
    [ScreenId.TIANJIGE_SUPER_REWARD]: 'TianjigeSuperRewardMediator',
  },
  badges: {
    [Badge.TREASURE_HUNT]: () => hunt(HuntId.TREASURE).hasRedPoint(),
    [Badge.TIANJIGE]: () => hunt(HuntId.PAVILION).hasRedPoint(),
  },
};
