/*
 * Manages the spirit pet that accompanies the hero, the level shared by all kinds, and the pills
 * each kind has eaten. Everything depends on the first pet, which is given on unlocking a screen
 * or by the developer helpers. Requests then change the record of `spiritGrowth`, directly or
 * through the shared feeding and pill helpers, and the strength source turns the level into
 * attributes.
 */
import { ScreenId } from '#framework/core/ScreenId';
import type { Game, ServerFeature } from '#server/Game';
import { ok, refuse } from '#server/rules/refuse';
import { giveOnUnlock } from '#server/rules/unlocking';
import { growthLines } from '#tables/balance/growth';
import { mostPillsAt } from '#tables/pillLimits';
import { feed, setLevel } from '../feeding';
import { eatPills } from '../pills';
import {
  describeSpirits,
  giveFirstSpirit,
  hasSpirit,
  showSpirit,
  spiritGrowth,
} from './spiritGrowth';

const Refusal = {
  SHORT: 1005,
  NOT_OWNED: 4701,
  NO_SPIRIT: 4702,
  FULLY_GROWN: 4703,
  NO_FOOD: 4704,
} as const;

/** The spirit pet beside the hero, the level that all kinds share, and their pills. */
export const spiritPets = (game: Game): ServerFeature => {
  const { goods, strength, tables } = game;

  strength.add((player) => {
    if (!hasSpirit(player) || player.isBot) return [];
    // The level belongs to the player and not to a kind, so this row stays the same when another
    // pet is shown.
    return [tables.SpiritPetUpgrade[spiritGrowth(player).level]!];
  });

  return {
    answers: {
      2641: describeSpirits,

      2642: (player, { isAuto }) => {
        if (!hasSpirit(player)) refuse(Refusal.NO_SPIRIT);
        const growth = spiritGrowth(player);
        const { consume: price, addexp } = tables.SpiritPetUpgrade[growth.level]!;
        // Gives the experience needed to leave a level, or undefined if no row follows. With rows
        // 1 to 100, level 99 gives its own `exp` and level 100 gives undefined, which means fully
        // grown.
        const need = (level: number) =>
          tables.SpiritPetUpgrade[level + 1] && tables.SpiritPetUpgrade[level]!.exp;
        if (!need(growth.level)) refuse(Refusal.FULLY_GROWN);
        // Automatic feeding skips this check and leaves the lack of food to `feed`.
        if (!isAuto && !goods.has(player, [price])) refuse(Refusal.NO_FOOD);
        const experience = Number(addexp);
        const meal = { price, experience, isAuto, deed: 'fedSpirit', need } as const;
        // `feed` changes `growth` in place, so the reply below has to read level and experience
        // after this call.
        const baoji = feed(game, player, growth, meal);
        return { ...ok, curLevel: growth.level, exp: growth.exp, baoji };
      },

      2644: (player, { id }) => {
        // Ownership is an entry in `stages`, so unknown ids are refused here as well.
        if (!spiritGrowth(player).stages[id]) refuse(Refusal.NOT_OWNED);
        showSpirit(game, player, id);
        return { ...ok, id };
      },

      2645: (player, { id, count }) => {
        const { stages, pills: eaten } = spiritGrowth(player);
        const { item: price, limit } = tables.SpiritPetDevelop[id] ?? refuse(Refusal.SHORT);
        // A kind that isn't owned counts as stage 0 when the most pills are worked out.
        const all = eatPills(game, player, count, {
          kind: id,
          eaten,
          most: mostPillsAt(stages[id] ?? 0, limit),
          price,
          deed: 'ateSpiritPill',
          refusal: Refusal.SHORT,
        });
        return { ...ok, id, count: all };
      },
    },

    ...giveOnUnlock(game, ScreenId.LINGCHONG, (player) => giveFirstSpirit(game, player)),

    raises: {
      spirit(player, level) {
        // Has to come first, since the level has no effect on strength while the player has no
        // pet.
        giveFirstSpirit(game, player);
        setLevel(spiritGrowth(player), level, growthLines.spirit.steps);
        player.push(2641, describeSpirits(player));
      },
    },

    /** Gives some of the spirit pets, and leaves the others to be summoned. */
    rich(player) {
      giveFirstSpirit(game, player);
      const growth = spiritGrowth(player);
      Object.assign(growth, { level: 23, exp: 10 });
      Object.assign(growth.stages, { 1: 5, 2: 4, 3: 3, 4: 1 });
      growth.pills[1] = 1;
      growth.fates[1] = 2;
      player.push(2641, describeSpirits(player));
      strength.refresh(player);
    },
  };
};
