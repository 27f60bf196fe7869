import { singleton } from '#framework/core/singleton';
import { PetDB } from '#tables/pet/PetDB';
import { showActivation } from '#world/showActivation';

const FIGURE = 2;

/** Shows a new look of the pet on a card, which then flies to the pet's button. */
export function showNewPet(id: number): void {
  const { pak, name } = singleton(PetDB).getPetCfg(id)!;
  const look = [`${pak}_ui`, `获得${name}`, FIGURE] as const;
  showActivation('m_pet', ...look);
}
