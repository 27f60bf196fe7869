/*
 * Stores a level for each awakened god and turns these levels into strength. Awakening and raising
 * are the same paid step, differing only in the level and its price, and both write the level
 * through `takeStep`. A god without a stored level counts as asleep. The strength source reads the
 * stored levels anew, so commands have to write them before a refresh.
 */
import { clamp } from '#framework/values/numbers';
import type { Game, ServerFeature } from '#server/Game';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { ItemCount } from '#tables/columns';
import { GodBookDB } from '#tables/godbook/GodBookDB';
import { takeStep } from '../raising';

const Refusal = { OWNED: 1012, NO_SUCH_GOD: 3801, ASLEEP: 3802, TOP: 3803 } as const;

/** Levels of the awakened gods, by god id. */
const woken = roleRecord(
  'godBook',
  () => ({}) as Partial<Record<number, number>>,
  (levels, player) => hideUnknownIds(player, 'godBook', levels, 'Godbook'),
);

/** Returns the levels of a player's gods, by god id. */
export const godsOf = (player: Player): ReadonlyMap<number, number> =>
  new Map(Object.entries(woken(player)).map(([id, level]) => [Number(id), level!]));

/** The collection of gods. They make the hero stronger, and bonds between some of them add to that. */
export const godBook = (game: Game): ServerFeature => {
  const { gods } = game.index(GodBookDB);
  const ids = Object.keys(gods).map(Number);

  game.strength.add((player) => {
    const levels = godsOf(player);
    // Each god adds the row of its current level, and each of its bonds whose partner is awake,
    // whatever the partner's level. With god 1 at level 3 and god 2 at level 1, that is row 3 of
    // the first, row 1 of the second and the bonds that name the other. A stored level must have a
    // row.
    return [...levels].flatMap(([id, level]) => {
      const { levels: rows, fate } = gods[id]!;
      return [rows[level]!, ...fate.filter(({ conditions }) => levels.has(conditions))];
    });
  });

  const describe = (player: Player) => ({
    godList: [...godsOf(player)].map(([key, value]) => ({ key, value })),
  });

  function raise(player: Player, godId: number, level: number, price: ItemCount) {
    const deed = level === 1 ? 'wokeGod' : 'raisedGod';
    // Handed over instead of run here, so the level changes only as part of the paid step. A
    // refused price leaves the god as it was.
    const take = () => {
      woken(player)[godId] = level;
    };
    takeStep(game, player, { price, deed, key: godId, take });
    return { ...ok, godId, level };
  }

  return {
    answers: {
      2631: describe,

      2632: (player, { godId }) => {
        const { levels } = gods[godId] ?? refuse(Refusal.NO_SUCH_GOD);
        if (woken(player)[godId]) refuse(Refusal.OWNED);
        return raise(player, godId, 1, levels[1]!.expend);
      },

      2633: (player, { godId }) => {
        const { levels } = gods[godId] ?? refuse(Refusal.NO_SUCH_GOD);
        const level = (woken(player)[godId] ?? refuse(Refusal.ASLEEP)) + 1;
        // A missing row means that the god is at the top: if the last row is 10, a god at level 10
        // looks for row 11 and is refused before any price is taken.
        return raise(player, godId, level, (levels[level] ?? refuse(Refusal.TOP)).expend);
      },
    },

    commands: {
      gods: {
        help: 'Wake all gods of the heavenly book',
        run(player) {
          // Gods that are already awake keep their level, as only missing entries are set to 1.
          for (const id of ids) woken(player)[id] ??= 1;
          player.push(2631, describe(player));
          game.strength.refresh(player);
        },
      },
    },

    /** Awakens every other god, to show both states. */
    rich(player) {
      for (const id of ids) if (id % 2 === 0) woken(player)[id] ??= 1;
      player.push(2631, describe(player));
    },

    raises: {
      gods(player, level) {
        for (const id of ids) {
          // The number of rows serves as the highest level, which holds as long as levels are
          // numbered from 1 without gaps. A request for 0 gives 1, and one for 99 gives the top.
          const top = Object.keys(gods[id]!.levels).length;
          woken(player)[id] = clamp(level, 1, top);
        }
        player.push(2631, describe(player));
      },
    },
  };
};
