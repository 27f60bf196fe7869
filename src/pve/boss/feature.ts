import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import { BossMediator } from './BossMediator';
import { BossProxy } from './BossProxy';
import { BossService } from './BossService';

export const boss: Feature = {
  services: { [ServiceId.BOSS]: BossService },
  screens: { [ScreenId.BOSS]: BossMediator },
  badges: { [Badge.PERSONAL_BOSS]: () => singleton(BossProxy).getPersonalBossSteak() },
};
