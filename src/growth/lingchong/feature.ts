import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import { LingchongMediator } from './LingchongMediator';
import { LingchongTunshiMediator } from './LingchongTunshiMediator';
import { SpiritPetProxy } from './SpiritPetProxy';
import { SpiritPetService } from './SpiritPetService';

export const lingchong: Feature = {
  services: { [ServiceId.SPIRIT_PET]: SpiritPetService },
  screens: {
    [ScreenId.LINGCHONG]: LingchongMediator,
    [ScreenId.LINGCHONG_TUNSHI]: LingchongTunshiMediator,
  },
  badges: {
    [Badge.LINGCHONG]: () => singleton(SpiritPetProxy).getLingchongSteak(),
    [Badge.LINGCHONG_LEVEL]: () => singleton(SpiritPetProxy).getLingchongLevelSteak(),
    [Badge.LINGCHONG_HUANHUA]: () => singleton(SpiritPetProxy).getLingchongHuanhuaSteak(),
    [Badge.LINGCHONG_SHENXING]: () => singleton(SpiritPetProxy).checkShenxing(),
  },
};
