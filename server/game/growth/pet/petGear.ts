import type { EquipDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import type { ItemCount } from '#tables/columns';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { type Pieces, petSlots, piecesFor, reachedTier } from '#tables/pet/composing';
import type { PetEquipmentCfg } from '#tables/pet/PetEquipmentCfg';
import { petGrowth } from './petGrowth';

const Refusal = { HIGHEST_TIER: 9056, PIECES: 9057 } as const;

const piecesOf = (game: Game, slot: number): readonly PetEquipmentCfg[] =>
  game.index(GoodsConfigParse).getPetEquipByPart(slot);
const pieceOf = (game: Game, slot: number, tier: number): PetEquipmentCfg =>
  piecesOf(game, slot).find(({ level }) => level === tier)!;

/** Returns the pieces that a player's pet wears. */
export const wornPetGear = (game: Game, player: Player): PetEquipmentCfg[] =>
  petSlots.flatMap((slot) => {
    const tier = petGrowth(player).gear[slot];
    return tier ? [pieceOf(game, slot, tier)] : [];
  });

/** Gear of pets. Several pieces of one tier are merged into a piece of the next tier. */
export const petGear = (game: Game): ServerFeature => {
  const { goods, strength } = game;
  const { maxPetEquipLevel: highestTier } = game.index(GoodsConfigParse);

  const describe = ({ id, equipPart }: PetEquipmentCfg): EquipDTO => ({
    guid: equipPart,
    equipId: id,
    slot: equipPart,
  });
  const listOf = (player: Player) => ({
    ...ok,
    petEquipList: wornPetGear(game, player).map(describe),
  });

  /** Returns the number of pieces in the bag that fit a slot of the pet's gear, by tier. */
  function piecesIn(player: Player, slot: number): Pieces {
    return Object.fromEntries(
      piecesOf(game, slot).map(({ id, level }) => [level, goods.count(player, id)]),
    );
  }

  /**
   * Merges the best possible piece of gear and puts it on the pet. The old piece returns to the bag if it was not
   * merged.
   */
  function improve(player: Player, slot: number): PetEquipmentCfg {
    const { gear } = petGrowth(player);
    const worn = gear[slot] ?? 0;
    if (worn >= highestTier) refuse(Refusal.HIGHEST_TIER);
    const pieces = piecesIn(player, slot);
    const tier = reachedTier(pieces, worn, highestTier);
    if (tier <= worn) refuse(Refusal.PIECES);
    const { taken, usesWorn } = piecesFor(tier, pieces, worn);
    const price = Object.entries(taken).map(
      ([each, count]): ItemCount => [pieceOf(game, slot, Number(each)).id, count!],
    );
    goods.take(player, price);
    if (worn > 0 && !usesWorn) {
      goods.give(player, [[pieceOf(game, slot, worn).id, 1]], { whenFull: 'keep' });
    }
    gear[slot] = tier;
    player.after(() => strength.refresh(player));
    return pieceOf(game, slot, tier);
  }

  return {
    answers: {
      1775: listOf,

      1777: (player, { slot }) => {
        if (!petSlots.includes(slot)) refuse(Refusal.PIECES);
        return { ...ok, petEquip: describe(improve(player, slot)) };
      },
    },

    raises: {
      petgear(player, tier) {
        for (const slot of petSlots) petGrowth(player).gear[slot] = Math.min(tier, highestTier);
        player.push(1775, listOf(player));
      },
    },

    rich(player) {
      const pieces = petSlots.map((slot): ItemCount => [pieceOf(game, slot, 1).id, 5]);
      goods.give(player, pieces, { whenFull: 'keep' });
    },
  };
};
