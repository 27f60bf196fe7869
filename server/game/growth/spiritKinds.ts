/*
 * Lets players call further kinds of spirits, raise their stages and raise the groups that the
 * kinds form. Stages and group levels live in the record behind `spiritGrowth`. Requests 2643 and
 * 2646 both end in `raise` but need opposite states, an absent kind and an owned one. Group levels
 * in turn depend on the stages of their members, and the strength combines both.
 */
import { clamp } from '#framework/values/numbers';
import { growthLines } from '#tables/balance/growth';
import type { SpiritPetChangeCfg } from '#tables/pet/SpiritPetChangeCfg';
import type { SpiritPetFateCfg } from '#tables/pet/SpiritPetFateCfg';
import { spiritAttributes } from '#tables/pet/spiritAttributes';
import { RoleDB } from '#tables/role/RoleDB';
import type { Game, ServerFeature } from '../../Game';
import type { Player } from '../../Player';
import { entriesOf } from '../../records';
import { ok, refuse } from '../../refuse';
import { takeStep } from './raising';
import { describeSpirits, giveFirstSpirit, hasSpirit, spiritGrowth } from './spiritGrowth';

const Refusal = { SHORT: 1005, HIGHEST_LEVEL: 3104, NOT_OWNED: 4701, MEMBERS: 7501 } as const;

/** The kinds of spirits that a player calls besides the first one, the stage of each, and the groups that they make. */
export const spiritKinds = (game: Game): ServerFeature => {
  const { strength, tables } = game;
  const kinds = Object.values(tables.SpiritPetChange) as SpiritPetChangeCfg[];
  const fates = Object.values(tables.SpiritPetFate) as SpiritPetFateCfg[];
  // A row describes one stage of one kind, so it takes both numbers to find it.
  const stageOf = (kind: number, stage: number) =>
    kinds.find(({ type, level }) => type === kind && level === stage);
  const fateOf = (group: number, level: number) =>
    fates.find((row) => row.group === group && row.fzLv === level);

  strength.add((player) => {
    if (!hasSpirit(player) || player.isNeighbour) return [];
    const growth = spiritGrowth(player);
    const reached = entriesOf(growth.fates).map(({ key, value }) => fateOf(key, value)!);
    // Adds up what the reached groups grant to a kind. If two of them include it and grant 3 and
    // 5, its share is 8.
    const shareOf = (kind: number): number =>
      reached
        .filter(({ fabao }) => fabao.includes(kind))
        .reduce((sum, { AttributeAddPet }) => sum + AttributeAddPet, 0);
    const gains = entriesOf(growth.stages).map(({ key, value }) =>
      spiritAttributes(game.index(RoleDB), {
        stage: stageOf(key, value)!,
        share: shareOf(key),
        pill: tables.SpiritPetDevelop[key]!,
        pills: growth.pills[key] ?? 0,
      }),
    );
    // A reached group counts in two ways: through the shares of its members and with its own row.
    return [...gains, ...reached];
  });

  /** Takes what the next stage of a kind costs. */
  function raise(player: Player, kind: number): number {
    const { stages } = spiritGrowth(player);
    const stage = (stages[kind] ?? 0) + 1;
    // Looked up before `takeStep`, so a kind at its last stage is refused without a payment. The
    // row of the new stage holds the price.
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
        // A kind that is owned already is refused here, so `raise` can only lead from 0 to stage
        // 1.
        const isPossible = hasSpirit(player) && stageOf(id, 1) && !spiritGrowth(player).stages[id];
        if (!isPossible) refuse(Refusal.SHORT);
        raise(player, id);
        return { ...ok, id };
      },

      2646: (player, { id }) => {
        // Without this check, an upgrade could call a new kind, because `raise` treats an absent
        // stage as 0.
        if (!spiritGrowth(player).stages[id]) refuse(Refusal.NOT_OWNED);
        return { ...ok, id, level: raise(player, id) };
      },

      2648: (player, { group }) => {
        const { stages, fates: reached } = spiritGrowth(player);
        const fzLv = (reached[group] ?? 0) + 1;
        const next = fateOf(group, fzLv) ?? refuse(Refusal.HIGHEST_LEVEL);
        // A kind that the player lacks counts as stage 0. If the next level asks for stage 3,
        // members at 4, 3 and 2 are not enough.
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

    raises: {
      /** Of all kinds, those too that the player has lacked. */
      spiritstages(player, stage) {
        // Has to happen for the stages to matter, as the strength skips players without a spirit.
        giveFirstSpirit(game, player);
        const { stages } = spiritGrowth(player);
        // There is a row for each stage, so a kind may be set several times, to the same value. A
        // stage of 0 becomes 1, so this can't remove a kind.
        for (const { type } of kinds) stages[type] = clamp(stage, 1, growthLines.spiritKind.steps);
        player.push(2641, describeSpirits(player));
      },
    },
  };
};
