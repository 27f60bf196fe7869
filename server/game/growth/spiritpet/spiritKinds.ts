/*
 * Answers the requests that summon a spirit pet, raise its stage and raise the level of a group,
 * and adds the resulting attributes to the player's strength. All three work on the record behind
 * `spiritGrowth`: they derive the next step from it, refuse the step if the tables or the
 * conditions don't allow it, and hand price and change to `takeStep`. The strength source reads
 * the same record, so each stored stage and group level needs a row in the tables.
 */
import { clamp } from '#framework/values/numbers';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { entriesOf } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { growthLines } from '#tables/balance/growth';
import { SpiritPetDB } from '#tables/pet/SpiritPetDB';
import { shareOfGroups, spiritAttributes } from '#tables/pet/spiritAttributes';
import { RoleDB } from '#tables/role/RoleDB';
import { takeStep } from '../raising';
import { describeSpirits, giveFirstSpirit, hasSpirit, spiritGrowth } from './spiritGrowth';

const Refusal = { SHORT: 1005, HIGHEST_LEVEL: 3104, NOT_OWNED: 4701, MEMBERS: 7501 } as const;

/** Summons further kinds of spirit pets, and raises their stages and the levels of their groups. */
export const spiritKinds = (game: Game): ServerFeature => {
  const { strength, tables } = game;
  const { huanhuaList, huanhuaTypeData, fateList } = game.index(SpiritPetDB);
  const stageOf = (kind: number, stage: number) => huanhuaTypeData[kind]?.[stage];
  // Levels count from 1 but the array from 0, so level 1 is `childs[0]`, and a level past the end
  // gives undefined.
  const fateOf = (group: number, level: number) => fateList[group]?.childs[level - 1];

  strength.add((player) => {
    if (!hasSpirit(player) || player.isBot) return [];
    const growth = spiritGrowth(player);
    // These rows serve twice: they set the share of each kind below, and count as gains of their
    // own.
    const reached = entriesOf(growth.fates).map(({ key, value }) => fateOf(key, value)!);
    const gains = entriesOf(growth.stages).map(({ key, value }) =>
      spiritAttributes(game.index(RoleDB), {
        stage: stageOf(key, value)!,
        share: shareOfGroups(key, reached),
        pill: tables.SpiritPetDevelop[key]!,
        pills: growth.pills[key] ?? 0,
      }),
    );
    return [...gains, ...reached];
  });

  /** Takes the price of a spirit pet's next stage, and raises the stage. */
  function raise(player: Player, kind: number): number {
    const { stages } = spiritGrowth(player);
    // A kind that isn't owned has no entry, so its next stage is 1. This lets summoning and
    // upgrading share one path.
    const stage = (stages[kind] ?? 0) + 1;
    const { activation: price } = stageOf(kind, stage) ?? refuse(Refusal.HIGHEST_LEVEL);
    const take = () => {
      stages[kind] = stage;
    };
    takeStep(game, player, { price, deed: 'raisedSpirit', key: kind, take });
    return stage;
  }

  return {
    answers: {
      2643: (player, { id }) => {
        // An owned kind has to be refused here, because `raise` would otherwise lift it from stage
        // 2 to 3, for example.
        const isPossible = hasSpirit(player) && stageOf(id, 1) && !spiritGrowth(player).stages[id];
        if (!isPossible) refuse(Refusal.SHORT);
        raise(player, id);
        return { ...ok, id };
      },

      2646: (player, { id }) => {
        if (!spiritGrowth(player).stages[id]) refuse(Refusal.NOT_OWNED);
        return { ...ok, id, level: raise(player, id) };
      },

      2648: (player, { group }) => {
        const { stages, fates: reached } = spiritGrowth(player);
        const fzLv = (reached[group] ?? 0) + 1;
        const next = fateOf(group, fzLv) ?? refuse(Refusal.HIGHEST_LEVEL);
        // Stands before `takeStep`, so that an incomplete group costs nothing.
        if (!next.isReady((kind) => stages[kind])) refuse(Refusal.MEMBERS);
        const take = () => {
          reached[group] = fzLv;
        };
        takeStep(game, player, { price: next.price, deed: 'raisedSpiritFate', key: group, take });
        return { ...ok, group, fzLv };
      },
    },

    raises: {
      /** Sets the stage of all kinds, including those that the player doesn't own yet. */
      spiritstages(player, stage) {
        // Without a pet beside the hero, the strength source above returns nothing, whatever the
        // stages are.
        giveFirstSpirit(game, player);
        const { stages } = spiritGrowth(player);
        // Overwrites higher stages too, and turns a requested 0 into 1.
        for (const { type } of huanhuaList)
          stages[type] = clamp(stage, 1, growthLines.spiritKind.steps);
        player.push(2641, describeSpirits(player));
      },
    },
  };
};
