import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { Feature } from '#ui/Feature';
import { Fights } from '#ui/instance/Fights';
import { upperFeatures } from '#world/upperFeatures';
import { CampBattleFight } from './CampBattleFight';
import { CampBattleService } from './CampBattleService';

export const campWar: Feature = {
  services: { [ServiceId.CAMP_BATTLE]: CampBattleService },
  screens: {
    [ScreenId.CAMP_BATTLE]: 'CampBattleMediator',
    [ScreenId.IN_CAMP_BATTLE]: 'InCampBattleMediator',
    [ScreenId.CAMP_BATTLE_CHOOSE]: 'CampBattleChooseMediator',
  },

  firstConnection() {
    upperFeatures.campBattleProxy = {
      collected: (guid) => singleton(Fights).find(CampBattleFight)?.collected(guid),
    };
  },
};
