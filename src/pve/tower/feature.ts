import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { SevenTowerProxy } from './SevenTowerProxy';
import { TowerService } from './TowerService';

/** The tower, and the tower of seven treasures, which has a tab on the screen of challenges. */
export const tower: Feature = {
  services: { [ServiceId.TOWER]: TowerService },
  screens: {
    [ScreenId.TOWER]: 'TowerMediator',
    [ScreenId.TOWER_CHOOSE]: 'TowerChooseMediator',
    [ScreenId.TOWER_REWARD]: 'TowerRewardMediator',
    [ScreenId.TOWER_TITLE]: 'TowerTitleMediator',
  },
  badges: { [Badge.SEVEN_TOWER]: () => singleton(SevenTowerProxy).hasBadge() },
};
