/*
 * Lets players unlock clues, activate the weapon that the clues belong to and raise its level. The
 * requests check their own conditions first. Then `takeStep` gets the price and a function that
 * changes the record, directly for a clue and through `raise` for a weapon. The record holds clues
 * and levels side by side, and both the strength and the list for clients are worked out from it.
 */
import type { GetShenwuInfo_S2C_Msg } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { entriesOf, roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { SkillDB } from '#tables/skill/SkillDB';
import type { SupremeGroupCfg } from '#tables/skill/SupremeGroupCfg';
import { takeStep } from '../raising';

const Refusal = {
  UNKNOWN: 4301,
  TOO_FEW_ITEMS: 4302,
  NOT_ACTIVE: 4303,
  HIGHEST_LEVEL: 4304,
  ALREADY_ACTIVE: 4305,
  CLUES_MISSING: 4306,
} as const;

const progress = roleRecord('weapons', () => ({
  /** Ids of the unlocked clues. All clues of a weapon are needed to activate it. */
  clues: [] as number[],
  /** Level of each active weapon, by weapon id. */
  levels: {} as Partial<Record<number, number>>,
}));

/** Divine weapons. Players unlock all clues of a weapon one by one, then activate it and raise its level. */
export const weapons = (game: Game): ServerFeature => {
  const { tables } = game;
  const groups = Object.values(game.index(SkillDB).cluesTypeList) as SupremeGroupCfg[];
  // Ends the request for an id without a group, so callers can use the result without a check.
  const groupOf = (id: number) =>
    groups.find(({ supremeID }) => supremeID === id) ?? refuse(Refusal.UNKNOWN);
  const isWhole = (player: Player, { clues }: SupremeGroupCfg) =>
    clues.every(({ id }) => progress(player).clues.includes(id));

  const infoOf = (player: Player): GetShenwuInfo_S2C_Msg => {
    const { clues, levels } = progress(player);
    return { clueList: clues, shenwuList: entriesOf(levels) };
  };

  // An unlocked clue adds its row even before its weapon is active. A locked weapon is looked up
  // at level 0, and an id or level without a row adds nothing.
  game.strength.add((player) => {
    const { clues, levels } = progress(player);
    return [
      ...clues.flatMap((id) => tables.Clues[id] ?? []),
      ...groups.flatMap(({ supremeID, levelDic }) => levelDic[levels[supremeID] ?? 0] ?? []),
    ];
  });

  // Serves activation, as level 1, as well as upgrades. The price stands in the row of the level
  // to reach, so a missing row means that the weapon is at its last level.
  function raise(player: Player, { supremeID, levelDic }: SupremeGroupCfg, level: number) {
    const { expend: price } = levelDic[level] ?? refuse(Refusal.HIGHEST_LEVEL);
    const { levels } = progress(player);
    const take = () => {
      levels[supremeID] = level;
    };
    const refusal = Refusal.TOO_FEW_ITEMS;
    takeStep(game, player, { price, refusal, deed: 'raisedWeapon', key: supremeID, take });
    return { ...ok, shenwuId: supremeID, level };
  }

  return {
    answers: {
      2621: (player) => infoOf(player),

      2622: (player, { clueId }) => {
        const { expend: price } = tables.Clues[clueId] ?? refuse(Refusal.UNKNOWN);
        const { clues } = progress(player);
        // Keeps the ids unique. A clue that was listed twice would also count twice for the
        // strength.
        if (clues.includes(clueId)) refuse(Refusal.ALREADY_ACTIVE);
        takeStep(game, player, {
          price,
          refusal: Refusal.TOO_FEW_ITEMS,
          deed: 'unlockedClue',
          key: clueId,
          take: () => clues.push(clueId),
        });
        return { ...ok, clueId };
      },

      2623: (player, { shenwuId }) => {
        const group = groupOf(shenwuId);
        // Without this check, activating a weapon again would set it back to level 1.
        if (progress(player).levels[shenwuId]) refuse(Refusal.ALREADY_ACTIVE);
        if (!isWhole(player, group)) refuse(Refusal.CLUES_MISSING);
        return raise(player, group, 1);
      },

      2624: (player, { shenwuId }) => {
        const group = groupOf(shenwuId);
        const level = progress(player).levels[shenwuId] ?? refuse(Refusal.NOT_ACTIVE);
        return raise(player, group, level + 1);
      },
    },
    raises: {
      clue(player, level) {
        const all = groups.flatMap(({ clues }) => clues.map(({ id }) => id));
        // Changes the record in place. At 0 the levels go too, since an active weapon needs its
        // clues. Above 0 they stay as they are.
        Object.assign(progress(player), level > 0 ? { clues: all } : { clues: [], levels: {} });
        player.push(2621, infoOf(player));
      },
      /** Sets the level of all weapons, and unlocks their clues. */
      weapon(player, level) {
        const { clues, levels } = progress(player);
        for (const { supremeID, levelDic, clues: own } of groups) {
          // Relies on levels that are numbered from 1 without gaps, so that the number of rows is
          // the last level. With 30 rows, a wanted level of 99 becomes 30.
          const highest = Object.keys(levelDic).length;
          delete levels[supremeID];
          // At 0 the weapon is locked again, but its clues stay unlocked.
          if (level === 0) continue;
          levels[supremeID] = Math.min(level, highest);
          for (const { id } of own) if (!clues.includes(id)) clues.push(id);
        }
        player.push(2621, infoOf(player));
      },
    },
  };
};
