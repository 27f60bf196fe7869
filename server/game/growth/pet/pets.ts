/*
 * Connects the hero's pet to the game: it supplies fights with the pet's data, adds the pet's
 * attributes to the hero's strength, reports its level to the goals, and answers requests to feed
 * it and to unlock, show or upgrade looks. Progress lives in the record of `petGrowth`, which the
 * handlers change in place, while the current look is `player.stored.petId`. Handlers check
 * ownership and limits first and leave the payment to `feed` or `takeStep`, so a refused request
 * changes nothing before that.
 */
import { clamp } from '#framework/values/numbers';
import type { Game, ServerFeature } from '#server/Game';
import { entriesOf } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { growthLines } from '#tables/balance/growth';
import { PetDB } from '#tables/pet/PetDB';
import { petAttributes } from '#tables/pet/petAttributes';
import { RoleDB } from '#tables/role/RoleDB';
import { TaskEvent } from '#tables/task/TaskEvent';
import { feed, setLevel } from '../feeding';
import { takeStep } from '../raising';
import { wornPetGear } from './petGear';
import { describePet, joinPet, petGrowth, petInfo } from './petGrowth';

const Refusal = {
  HIGHEST_LEVEL: 3104,
  NO_SUCH_LOOK: 9050,
  NOT_OWNED: 9051,
  OWNED: 9052,
  NO_PET: 9053,
} as const;

/** The hero's pet, with its level and its looks. */
export const pets = (game: Game): ServerFeature => {
  const { strength, goals, maps, tables } = game;
  maps.realm.petOf = ({ role }) => describePet(game, game.players.get(role.id)!);

  strength.add((player) => {
    // Bots gain nothing from their pets, because the strength of bots depends only on their level.
    if (!player.stored.petId || player.isBot) return [];
    const { level, looks } = petGrowth(player);
    // Takes `energy` out of the sum, so that it doesn't count as strength of the hero. Fights get
    // their energy bonus through `describePet` instead.
    const { energy: _, ...gains } = petAttributes(game.index(RoleDB), {
      level: tables.PetUpgrade[level],
      looks: entriesOf(looks).map(({ key, value }) => ({
        row: tables.PetChange[key]!,
        level: value,
      })),
      gear: wornPetGear(game, player),
    });
    return [gains];
  });

  goals.measure(TaskEvent.PET, {
    deed: 'fedPet',
    // The record starts at level 1 even for a player without a pet, so that case has to be
    // reported as 0 here.
    reached: (player) => (player.stored.petId ? petGrowth(player).level : 0),
  });

  return {
    answers: {
      1771: petInfo,

      1772: (player, { auto }) => {
        if (!player.stored.petId) refuse(Refusal.NO_PET);
        const growth = petGrowth(player);
        const { consume: price, addexp } = tables.PetUpgrade[growth.level]!;
        // Gives the experience needed to leave a level, or undefined at the highest level, which
        // has no row after it.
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
        // An id from the client may have no row, so this must be settled before `activation` is
        // read.
        const { activation } = tables.PetChange[petId] ?? refuse(Refusal.NO_SUCH_LOOK);
        if (!player.stored.petId) refuse(Refusal.NO_PET);
        if (looks[petId]) refuse(Refusal.OWNED);
        const take = () => {
          looks[petId] = 1;
        };
        // `takeStep` demands the price before it calls `take`, so the look isn't saved if the
        // player can't pay.
        takeStep(game, player, { price: activation, deed: 'calledPet', key: petId, take });
        return { ...ok, petId };
      },

      1774: (player, { petId }) => {
        if (!petGrowth(player).looks[petId]) refuse(Refusal.NOT_OWNED);
        player.stored.petId = petId;
        player.after(() => maps.showPet(player));
        return { ...ok, petId };
      },

      1778: (player, { petId }) => {
        const { looks } = petGrowth(player);
        const row = tables.PetChange[petId];
        const level = looks[petId];
        // An unknown look and one that the player doesn't own are refused with the same code.
        if (!row || !level) refuse(Refusal.NOT_OWNED);
        if (level >= row.limit) refuse(Refusal.HIGHEST_LEVEL);
        // The price belongs to the level to be reached: a look at level 3 pays for level 4.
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
        // Sets looks that the player doesn't own yet, too. The value stays between 1 and the
        // look's own limit, so 50 becomes 10 for a limit of 10.
        for (const { id, limit } of game.index(PetDB).pets) looks[id] = clamp(level, 1, limit);
        player.push(1771, petInfo(player));
      },
    },

    rich(player) {
      if (!player.stored.petId) joinPet(game, player);
    },
  };
};
