/*
 * Manages the whole growth of a player's spirit pets: feeding raises the shared level, items raise
 * stages, pills add to single kinds, and groups need several kinds at certain stages. All of this
 * is in one record, while the kind that is shown is in the role. That field also tells whether the
 * player has a spirit at all, so `giveFirst` must come before the rest has an effect. Requests
 * check their conditions, then leave the price and the change to `takeStep` or `feed`.
 */
import { ScreenId } from '#framework/core/ScreenId';
import { growthLines } from '#tables/balance/growth';
import type { SpiritPetChangeCfg } from '#tables/pet/SpiritPetChangeCfg';
import type { SpiritPetFateCfg } from '#tables/pet/SpiritPetFateCfg';
import { spiritAttributes } from '#tables/pet/spiritAttributes';
import { mostPillsAt } from '#tables/pillLimits';
import { RoleDB } from '#tables/role/RoleDB';
import type { Game, ServerFeature } from '../../Game';
import type { Player } from '../../Player';
import { roleRecord } from '../../records';
import { ok, refuse } from '../../refuse';
import { giveWith } from '../../unlocking';
import { feed } from './feeding';
import { takeStep } from './raising';

const Refusal = {
  SHORT: 1005,
  HIGHEST_LEVEL: 3104,
  NOT_OWNED: 4701,
  NO_SPIRIT: 4702,
  FULLY_GROWN: 4703,
  NO_FOOD: 4704,
  MEMBERS: 7501,
} as const;

/**
 * An absent key means that nothing is owned or reached yet, which is why readers fall back to 0.
 */
type Numbers = Partial<Record<number, number>>;

const FIRST = 1;

/** How a player's spirit pets have grown. Which kind the hero shows says `spiritPetId` of the role. */
const growthOf = roleRecord('spiritPets', () => ({
  level: 1,
  exp: 0,
  /** By kind. */
  stages: {} as Numbers,
  pills: {} as Numbers,
  /** By group. */
  fates: {} as Numbers,
}));

/** The small spirits beside the hero: a level that all kinds share, each kind's stage and pills, and groups of them. */
export const spiritPets = (game: Game): ServerFeature => {
  const { goods, strength, maps, tables } = game;
  const kinds = Object.values(tables.SpiritPetChange) as SpiritPetChangeCfg[];
  const fates = Object.values(tables.SpiritPetFate) as SpiritPetFateCfg[];
  const stageOf = (kind: number, stage: number) =>
    kinds.find(({ type, level }) => type === kind && level === stage);
  const fateOf = (group: number, level: number) =>
    fates.find((row) => row.group === group && row.fzLv === level);
  // A role without the field, or with 0 in it, has no spirit.
  const hasSpirit = ({ role }: Player): boolean => (role.spiritPetId ?? 0) > 0;

  strength.add((player) => {
    if (!hasSpirit(player) || player.isNeighbour) return [];
    const growth = growthOf(player);
    const reached = entriesOf(growth.fates).map(({ key, value }) => fateOf(key, value)!);
    const shareOf = (kind: number): number =>
      reached
        .filter(({ fabao }) => fabao.includes(kind))
        .reduce((sum, { AttributeAddPet }) => sum + AttributeAddPet, 0);
    // All owned kinds add to the strength, whichever one is shown. Showing another kind in 2644
    // therefore needs no refresh.
    const gains = entriesOf(growth.stages).map(({ key, value }) =>
      spiritAttributes(game.index(RoleDB), {
        stage: stageOf(key, value)!,
        share: shareOf(key),
        pill: tables.SpiritPetDevelop[key]!,
        pills: growth.pills[key] ?? 0,
      }),
    );
    return [tables.SpiritPetUpgrade[growth.level]!, ...gains, ...reached];
  });

  // Serves request 2641 and the messages that are pushed after the growth has been set directly,
  // so clients get the same form in both cases.
  function describe(player: Player) {
    const { level, exp, stages, pills, fates: reached } = growthOf(player);
    return {
      curLevel: level,
      exp,
      huanhuaInfo: entriesOf(stages),
      danInfo: entriesOf(pills),
      fzInfo: entriesOf(reached),
    };
  }

  // Also makes `hasSpirit` true, since that looks at the field set here. Callers make sure that
  // the player owns the kind.
  function show(player: Player, kind: number): void {
    player.role.spiritPetId = kind;
    maps.tellOthers(player, 2647, { id: player.id, huanhuaId: kind });
  }

  /** The first one comes by itself. */
  function giveFirst(player: Player): void {
    // Makes repeated calls harmless: a player who has a spirit keeps the shown kind and the
    // stages.
    if (hasSpirit(player)) return;
    growthOf(player).stages[FIRST] = 1;
    show(player, FIRST);
    // Sends the same answer as a successful call of a kind, because no request has asked for this
    // one.
    player.after(() => {
      player.push(2643, { ...ok, id: FIRST });
      strength.refresh(player);
    });
  }

  /** Takes what the next stage of a kind costs. */
  function raise(player: Player, kind: number): number {
    const { stages } = growthOf(player);
    const stage = (stages[kind] ?? 0) + 1;
    // The price is in the row of the stage to reach. If there is no such row, the kind is fully
    // raised and nothing is paid.
    const { activation: price } = stageOf(kind, stage) ?? refuse(Refusal.HIGHEST_LEVEL);
    const take = () => {
      stages[kind] = stage;
    };
    takeStep(game, player, { price, deed: 'raisedSpirit', key: kind, take });
    return stage;
  }

  return {
    answers: {
      2641: describe,

      2642: (player, { isAuto }) => {
        if (!hasSpirit(player)) refuse(Refusal.NO_SPIRIT);
        const growth = growthOf(player);
        const { consume: price, addexp } = tables.SpiritPetUpgrade[growth.level]!;
        // Experience needed to leave a level, or undefined at the last one, after which no row
        // follows. `feed` gets the same function, so both agree on where growth ends.
        const need = (level: number) =>
          tables.SpiritPetUpgrade[level + 1] && tables.SpiritPetUpgrade[level]!.exp;
        if (!need(growth.level)) refuse(Refusal.FULLY_GROWN);
        // Without `isAuto`, the player must own the food for one meal before anything happens.
        if (!isAuto && !goods.has(player, [price])) refuse(Refusal.NO_FOOD);
        const baoji = feed(game, player, growth, {
          price,
          experience: Number(addexp),
          isAuto,
          deed: 'fedSpirit',
          need,
        });
        // Reads level and experience from `growth` after the meal, so `feed` has to change that
        // very object.
        return { ...ok, curLevel: growth.level, exp: growth.exp, baoji };
      },

      2643: (player, { id }) => {
        // Calling needs a first spirit, a kind with a stage 1 and no stage of that kind so far.
        // All three failures give the same code.
        const isPossible = hasSpirit(player) && stageOf(id, 1) && !growthOf(player).stages[id];
        if (!isPossible) refuse(Refusal.SHORT);
        raise(player, id);
        return { ...ok, id };
      },

      2644: (player, { id }) => {
        // Only an owned kind can be shown, as `show` itself doesn't check this.
        if (!growthOf(player).stages[id]) refuse(Refusal.NOT_OWNED);
        show(player, id);
        return { ...ok, id };
      },

      2645: (player, { id, count }) => {
        const { stages, pills } = growthOf(player);
        const row = tables.SpiritPetDevelop[id];
        const eaten = (pills[id] ?? 0) + count;
        // The limit applies to all pills eaten so far, not to this request: after 4 pills, 3 more
        // are compared as 7. A count of 0 or less is refused, since it would make the price zero
        // or negative.
        const isPossible = row && count > 0 && eaten <= mostPillsAt(stages[id] ?? 0, row.limit);
        if (!isPossible) refuse(Refusal.SHORT);
        // The row gives the amount for one pill. At 2 items a pill, a count of 3 costs 6.
        const price = [row.item[0], row.item[1] * count] as const;
        const take = () => {
          pills[id] = eaten;
        };
        takeStep(game, player, { price, deed: 'ateSpiritPill', key: id, take });
        // The answer holds the new total, not the number eaten now.
        return { ...ok, id, count: eaten };
      },

      2646: (player, { id }) => {
        // Keeps upgrades apart from calling, which has its own request with other conditions.
        if (!growthOf(player).stages[id]) refuse(Refusal.NOT_OWNED);
        return { ...ok, id, level: raise(player, id) };
      },

      2648: (player, { group }) => {
        const { stages, fates: reached } = growthOf(player);
        const fzLv = (reached[group] ?? 0) + 1;
        const next = fateOf(group, fzLv) ?? refuse(Refusal.HIGHEST_LEVEL);
        // Each member must have reached the stage that the next group level asks for. The stages
        // themselves are not used up.
        const isReady = next.fabao.every((kind) => (stages[kind] ?? 0) >= next.level);
        if (!isReady) refuse(Refusal.MEMBERS);
        const take = () => {
          reached[group] = fzLv;
        };
        // The first level shows no price.
        const price = fzLv === 1 ? '' : next.item;
        takeStep(game, player, { price, deed: 'raisedSpiritFate', key: group, take });
        return { ...ok, group, fzLv };
      },
    },

    ...giveWith(game, ScreenId.LINGCHONG, giveFirst),

    raises: {
      spirit(player, level) {
        giveFirst(player);
        // Limits the level to the range from 1 to the last step: 0 becomes 1, and a number above
        // the last step becomes that step. Level 0 isn't a state of the record, which starts at 1.
        const reached = Math.min(Math.max(1, level), growthLines.spirit.steps);
        Object.assign(growthOf(player), { level: reached, exp: 0 });
        player.push(2641, describe(player));
      },

      /** Of all kinds, those too that the player has lacked. */
      spiritstages(player, stage) {
        giveFirst(player);
        const reached = Math.min(Math.max(1, stage), growthLines.spiritKind.steps);
        // Goes through the rows of all stages, so a kind can come up more than once, without harm
        // as the value is the same.
        for (const { type } of kinds) growthOf(player).stages[type] = reached;
        player.push(2641, describe(player));
      },
    },

    /** Some kinds, and some that are still to be called. */
    rich(player) {
      giveFirst(player);
      const { stages, pills, fates: reached } = growthOf(player);
      // The level and the stages and group level below must have rows in the tables, because the
      // strength looks them up without a fallback.
      Object.assign(growthOf(player), { level: 23, exp: 10 });
      // Merges into the record, so other kinds that the player owns keep their stages.
      Object.assign(stages, { 1: 5, 2: 4, 3: 3, 4: 1 });
      pills[FIRST] = 1;
      reached[1] = 2;
      player.push(2641, describe(player));
      // Needed here because `giveFirst` does nothing for a player who already has a spirit, and so
      // asks for no refresh.
      strength.refresh(player);
    },
  };
};

/**
 * Object keys come back as text, so they are turned into numbers again for the table lookups and
 * the messages. Keys that are whole numbers come in rising order, whatever order they were added
 * in.
 */
const entriesOf = (numbers: Numbers): { key: number; value: number }[] =>
  Object.entries(numbers).map(([key, value]) => ({ key: Number(key), value: value! }));
