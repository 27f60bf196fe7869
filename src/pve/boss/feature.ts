import { Command } from '#framework/console/Command';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { BossProxy } from './BossProxy';
import { BossService } from './BossService';
import { WorldBossService } from './WorldBossService';

export const boss: Feature = {
  services: { [ServiceId.BOSS]: BossService, [ServiceId.WORLD_BOSS]: WorldBossService },
  screens: {
    [ScreenId.BOSS]: 'BossMediator',
    [ScreenId.BOSS_DAMAGE]: 'BossDamageMediator',
    [ScreenId.QTE]: 'QteMediator',
    [ScreenId.BOSS_DAMAGE_2]: 'BossDamageMediator2',
  },
  badges: {
    [Badge.PERSONAL_BOSS]: () => singleton(BossProxy).getPersonalBossSteak(),
    [Badge.MULTI_BOSS]: () => singleton(BossProxy).getMultiBossSteak(),
    [Badge.VIP_BOSS]: () => singleton(BossProxy).getVipBossSteak(),
  },
  firstConnection() {
    Command.regCommands('boss', {
      worldboss: {
        help: 'Enter the fight against the world boss',
        run: () => getProxySync(ServiceId.WORLD_BOSS)?.worldBossChallenge_C2S(1),
      },
    });
  },
};
