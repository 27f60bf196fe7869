/*
 * Runs all that concerns the hero's pet in one feature: feeding, looks, and gear that is merged
 * from pieces in the bag. Level, looks and worn tiers are kept in the record of `petGrowth`, which
 * the handlers change in place, and the pet's attributes are worked out from it whenever strength
 * asks for them. For gear, a request counts the pieces of a slot, finds the best tier in reach,
 * pays for it and stores the new tier. Checks come before payment, and payment before the new gear
 * is saved.
 */
import type { EquipDTO } from '#framework/net/messages.generated';
import { clamp } from '#framework/values/numbers';
import { growthLines } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { type Pieces, petSlots, piecesFor, reachedTier } from '#tables/pet/composing';
import { PetDB } from '#tables/pet/PetDB';
import type { PetEquipmentCfg } from '#tables/pet/PetEquipmentCfg';
import { petAttributes } from '#tables/pet/petAttributes';
import { RoleDB } from '#tables/role/RoleDB';
import type { Game, ServerFeature } from '../../Game';
import type { Player } from '../../Player';
import { entriesOf } from '../../records';
import { ok, refuse } from '../../refuse';
import { feed, setLevel } from './feeding';
import { describePet, joinPet, petGrowth, petInfo } from './petGrowth';
import { takeStep } from './raising';

const Refusal = {
  HIGHEST_LEVEL: 3104,
  NO_SUCH_LOOK: 9050,
  NOT_OWNED: 9051,
  OWNED: 9052,
  NO_PET: 9053,
  HIGHEST_TIER: 9056,
  PIECES: 9057,
} as const;

/** The hero's pet: what it learns, the looks it takes on, and what it wears. */
export const pets = (game: Game): ServerFeature => {
  const { goods, strength, maps, tables } = game;
  const { maxPetEquipLevel: highestTier } = game.index(GoodsConfigParse);
  const piecesOf = (slot: number) => game.index(GoodsConfigParse).getPetEquipByPart(slot);
  // The tier must exist for the slot, since the result is used without a check. Callers pass tiers
  // taken from the record, from `piecesFor`, or 1.
  const pieceOf = (slot: number, tier: number): PetEquipmentCfg =>
    piecesOf(slot).find(({ level }) => level === tier)!;
  const wornBy = (player: Player): PetEquipmentCfg[] =>
    petSlots.flatMap((slot) => {
      // The record holds just a tier for each slot. A missing entry and 0 both mean that nothing
      // is worn there.
      const tier = petGrowth(player).gear[slot];
      return tier ? [pieceOf(slot, tier)] : [];
    });

  maps.realm.petOf = ({ role }) => describePet(game, game.players.get(role.id)!);

  strength.add((player) => {
    // What neighbours have grown to counts as a whole.
    if (!player.stored.petId || player.isNeighbour) return [];
    const { level, looks } = petGrowth(player);
    // `energy` is removed from the sum, because it isn't part of the hero's strength. The bonus to
    // energy goes to fights through `describePet`.
    const { energy: _, ...gains } = petAttributes(game.index(RoleDB), {
      level: tables.PetUpgrade[level],
      looks: entriesOf(looks).map(({ key, value }) => ({
        row: tables.PetChange[key]!,
        level: value,
      })),
      gear: wornBy(player),
    });
    return [gains];
  });

  // A slot holds one piece at most, so the number of the slot also serves as its `guid`.
  const describePiece = ({ id, equipPart }: PetEquipmentCfg): EquipDTO => ({
    guid: equipPart,
    equipId: id,
    slot: equipPart,
  });
  const gearOf = (player: Player) => ({ ...ok, petEquipList: wornBy(player).map(describePiece) });

  /** The pieces of a slot in the bag. */
  function piecesIn(player: Player, slot: number): Pieces {
    // Tiers without a piece in the bag are listed with 0. The tiers become string keys here, which
    // is why `improveGear` turns them back into numbers.
    return Object.fromEntries(
      piecesOf(slot).map(({ id, level }) => [level, goods.count(player, id)]),
    );
  }

  /** Composes the best piece there can be and puts it on; the one before goes back when it was not needed. */
  function improveGear(player: Player, slot: number): PetEquipmentCfg {
    const { gear } = petGrowth(player);
    const worn = gear[slot] ?? 0;
    if (worn >= highestTier) refuse(Refusal.HIGHEST_TIER);
    const pieces = piecesIn(player, slot);
    // The worn piece counts as material too: with tier 2 worn and two pieces of tier 2 in the bag,
    // tier 3 is reached.
    const tier = reachedTier(pieces, worn, highestTier);
    // A result no higher than the worn tier means that nothing would be gained, so no piece is
    // touched.
    if (tier <= worn) refuse(Refusal.PIECES);
    // With tier 1 worn and 8 and 2 pieces of tiers 1 and 2, tier 3 takes two of each from the bag,
    // and `usesWorn` tells that the worn piece is the third of tier 1.
    const { taken, usesWorn } = piecesFor(tier, pieces, worn);
    const price = Object.entries(taken).map(
      ([each, count]): ItemCount => [pieceOf(slot, Number(each)).id, count!],
    );
    goods.take(player, price);
    // A worn piece that was merged is gone. One that was merely replaced goes back: with tier 1
    // worn, and one piece each of tiers 1 and 3 in the bag, two pieces of tier 1 are left.
    if (worn > 0 && !usesWorn) {
      goods.give(player, [[pieceOf(slot, worn).id, 1]], { whenFull: 'keep' });
    }
    gear[slot] = tier;
    // Strength is worked out from the record, so the refresh has to run once the new tier is
    // stored.
    player.after(() => strength.refresh(player));
    return pieceOf(slot, tier);
  }

  return {
    answers: {
      1771: petInfo,

      1772: (player, { auto }) => {
        if (!player.stored.petId) refuse(Refusal.NO_PET);
        const growth = petGrowth(player);
        const { consume: price, addexp } = tables.PetUpgrade[growth.level]!;
        // Returns undefined for the last level, because no row follows it. The refusal below
        // relies on this.
        const need = (level: number) =>
          tables.PetUpgrade[level + 1] && tables.PetUpgrade[level]!.exp;
        if (!need(growth.level)) refuse(Refusal.HIGHEST_LEVEL);
        const baoJi = feed(game, player, growth, {
          price,
          experience: Number(addexp),
          isAuto: auto,
          deed: 'fedPet',
          need,
        });
        return { ...ok, level: growth.level, exp: growth.exp, baoJi };
      },

      1773: (player, { petId }) => {
        const { looks } = petGrowth(player);
        const { activation } = tables.PetChange[petId] ?? refuse(Refusal.NO_SUCH_LOOK);
        if (!player.stored.petId) refuse(Refusal.NO_PET);
        // This must come before the payment, or an owned look would be paid for again and fall
        // back to level 1.
        if (looks[petId]) refuse(Refusal.OWNED);
        const take = () => {
          looks[petId] = 1;
        };
        takeStep(game, player, { price: activation, deed: 'calledPet', key: petId, take });
        return { ...ok, petId };
      },

      1774: (player, { petId }) => {
        if (!petGrowth(player).looks[petId]) refuse(Refusal.NOT_OWNED);
        player.stored.petId = petId;
        // Shows the pet on the map once the request is done, when `petId` already names the new
        // look.
        player.after(() => maps.showPet(player));
        return { ...ok, petId };
      },

      1775: gearOf,

      1777: (player, { slot }) => {
        // The slot comes from the client, and `pieceOf` relies on one that has pieces.
        if (!petSlots.includes(slot)) refuse(Refusal.PIECES);
        return { ...ok, petEquip: describePiece(improveGear(player, slot)) };
      },

      1778: (player, { petId }) => {
        const { looks } = petGrowth(player);
        const row = tables.PetChange[petId];
        const level = looks[petId];
        // Owned looks have at least level 1, so a missing level means that the look isn't owned.
        if (!row || !level) refuse(Refusal.NOT_OWNED);
        if (level >= row.limit) refuse(Refusal.HIGHEST_LEVEL);
        const price = row.getUpgradeItems(level + 1);
        const take = () => {
          looks[petId] = level + 1;
        };
        takeStep(game, player, { price, deed: 'advancedPet', key: petId, take });
        return { ...ok, petId };
      },
    },

    raises: {
      pet(player, level) {
        setLevel(petGrowth(player), level, growthLines.pet.steps);
        player.push(1771, petInfo(player));
      },

      petlooks(player, level) {
        if (!player.stored.petId) return;
        const { looks } = petGrowth(player);
        for (const { id, limit } of game.index(PetDB).pets) looks[id] = clamp(level, 1, limit);
        player.push(1771, petInfo(player));
      },

      petgear(player, tier) {
        // Tiers above the highest are cut down to it, because `pieceOf` would find no row for
        // them.
        for (const slot of petSlots) petGrowth(player).gear[slot] = Math.min(tier, highestTier);
        player.push(1775, gearOf(player));
      },
    },

    /** A pet with all that it may eat, take on and wear. */
    rich(player) {
      if (!player.stored.petId) joinPet(game, player);
      // Five pieces of tier 1 allow one merge in an empty slot: three become a piece of tier 2,
      // and two remain.
      const pieces = petSlots.map((slot): ItemCount => [pieceOf(slot, 1).id, 5]);
      goods.give(player, pieces, { whenFull: 'keep' });
    },
  };
};
