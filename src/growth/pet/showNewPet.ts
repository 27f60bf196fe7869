import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { PetDB } from '#tables/pet/PetDB';

const FIGURE = 2;

/** A new look is shown off before it flies to the pet's button. */
export function showNewPet(id: number): void {
  const { pak, name } = singleton(PetDB).getPetCfg(id)!;
  const look = [`${pak}_ui`, `获得${name}`, FIGURE] as const;
  mediatorExec(ScreenId.PETACTIVATION, false, 'showActivation', true, 'm_pet', ...look);
}
