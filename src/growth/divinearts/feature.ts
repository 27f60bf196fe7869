import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { ShenShuModel } from './ShenShuModel';
import { ShenShuService } from './ShenShuService';

export const shenShu: Feature = {
  services: { [ServiceId.SHEN_SHU]: ShenShuService },
  screens: { [ScreenId.SHEN_SHU]: 'ShenShuMediator' },
  badges: { [Badge.SHENSHU]: () => singleton(ShenShuModel).getShenShuSteak() },
};
