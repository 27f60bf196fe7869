import { Command } from '#framework/console/Command';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { PetChangeCfg } from '#tables/pet/PetChangeCfg';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { lookLines } from '#ui/looks/lookLines';
import { figure } from '#world/units/figures';
import { upperFeatures } from '#world/upperFeatures';
import { PetModel } from './PetModel';
import { PetService } from './PetService';
import { showNewPet } from './showNewPet';

const FIRST_PET = 101;

export const pet: Feature = {
  services: { [ServiceId.PET]: PetService },
  screens: { [ScreenId.PET]: 'PetMediator', [ScreenId.PET_TIP]: 'PetTipMediator' },
  badges: { [Badge.PET]: () => singleton(PetModel).getPetSteak() },
  firstConnection() {
    upperFeatures.petVo = singleton(PetModel).pet;
    Command.regCommands('pet', {
      jihuopet: { help: 'Show the first pet as if it were new', run: () => showNewPet(FIRST_PET) },
    });
    lookLines.push({
      record: PetChangeCfg,
      name: '红颜',
      levels: () => singleton(PetModel),
      createFigure: (look) => figure(`${(look as PetChangeCfg).pak}_ui`),
      advance: (petId) => getProxySync(ServiceId.PET)!.petLevelUpgrade_C2S({ petId }),
    });
  },
};
