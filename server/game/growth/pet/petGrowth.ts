import type { GetPetInfo_S2C_Msg } from '#framework/net/messages.generated';
import type { PetGrowth } from '#server/fight/Realm';
import type { Game } from '#server/Game';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { entriesOf, roleRecord } from '#server/rules/records';
import { ok } from '#server/rules/refuse';
import { petSlots } from '#tables/pet/composing';
import { PetDB } from '#tables/pet/PetDB';
import type { PetMasterCfg } from '#tables/pet/PetMasterCfg';

/** Id of the first pet, the fox. */
export const FIRST_PET = 101;
const FULL_ENERGY = 100;

/** Progress of a player's pet. `petId` of the stored role is its current look. */
export const petGrowth = roleRecord(
  'pets',
  ({ stored: { petId } }) => ({
    level: 1,
    exp: 0,
    /** Level of each appearance of the pet that the player owns, by appearance id. */
    looks: (petId ? { [petId]: 1 } : {}) as Partial<Record<number, number>>,
    /** Tier of the gear that the pet wears, by slot. */
    gear: {} as Partial<Record<number, number>>,
  }),
  ({ looks }, player) => hideUnknownIds(player, 'pets.looks', looks, 'PetChange'),
);

/** Returns the mastery of the pet's gear, a bonus that depends on the lowest tier in all slots. */
function masteryOf(game: Game, player: Player): PetMasterCfg | undefined {
  const { gear } = petGrowth(player);
  return game.index(PetDB).masterDic[Math.min(...petSlots.map((slot) => gear[slot] ?? 0))];
}

/** Returns the data about a player's pet that fights need. */
export const describePet = (game: Game, player: Player): PetGrowth => ({
  level: petGrowth(player).level,
  energyBonus: masteryOf(game, player)?.effectNum ?? 0,
});

/** Returns the data about a player's pet for the client. */
export function petInfo(player: Player): GetPetInfo_S2C_Msg {
  const { petId: templateId } = player.stored;
  if (!templateId) return ok;
  const { level, exp, looks } = petGrowth(player);
  const [changeinfo, huanhuaInfo] = [Object.keys(looks), entriesOf(looks)];
  return { ...ok, petDTO: { templateId, level, exp, changeinfo, huanhuaInfo } };
}

/** Gives the first pet with full energy. Players get it automatically. */
export function joinPet(game: Game, player: Player): void {
  player.stored.petId = FIRST_PET;
  petGrowth(player).looks[FIRST_PET] = 1;
  player.push(1771, petInfo(player));
  game.strength.refresh(player);
  game.maps.setEnergy(player, FULL_ENERGY);
}
