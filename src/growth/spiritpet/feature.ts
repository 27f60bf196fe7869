import { Command } from '#framework/console/Command';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { holdings } from '#tables/holdings';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { SpiritPetProxy } from './SpiritPetProxy';
import { SpiritPetService, showNewSpiritPet } from './SpiritPetService';

const FIRST_KIND = 1;

export const lingchong: Feature = {
  services: { [ServiceId.SPIRIT_PET]: SpiritPetService },
  screens: {
    [ScreenId.LINGCHONG]: 'LingchongMediator',
    [ScreenId.LINGCHONG_TUNSHI]: 'LingchongTunshiMediator',
  },
  badges: {
    [Badge.LINGCHONG]: () => singleton(SpiritPetProxy).getLingchongSteak(),
    [Badge.LINGCHONG_LEVEL]: () => singleton(SpiritPetProxy).getLingchongLevelSteak(),
    [Badge.LINGCHONG_HUANHUA]: () => singleton(SpiritPetProxy).getLingchongHuanhuaSteak(),
    [Badge.LINGCHONG_SHENXING]: () => singleton(SpiritPetProxy).checkShenxing(),
  },
  firstConnection() {
    holdings.spiritStage = (kind) => singleton(SpiritPetProxy).huanhuaInfo[kind];
    const service = getProxySync(ServiceId.SPIRIT_PET)!;
    Command.regCommands('spiritpet', {
      jihuolingchong: {
        help: 'Show the first spirit pet as if it were new',
        run: () => showNewSpiritPet(FIRST_KIND),
      },
      lingchongjihuo: {
        help: 'Activate a spirit pet: @ lingchongjihuo 2',
        run: (id) => service.spiritPetActivation_C2S({ id: Number(id) }),
      },
      lingchonghuanhua: {
        help: 'Change the look of the spirit pet: @ lingchonghuanhua 2',
        run: (id) => service.spiritPetHuanhua_C2S({ id: Number(id) }),
      },
    });
  },
};
