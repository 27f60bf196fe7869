/*
 * Answers the requests to list, feed, change and give pills to mounts, and adds the shared level
 * and the pills to the hero's strength. Feeding and pills change the record from mountGrowth, and
 * the replies are built from that record afterwards. The first mount has to be there before
 * anything else, so the unlocking, the raise and the rich setup all go through giveFirstMount,
 * which does nothing for a hero who already rides.
 */
import { ScreenId } from '#framework/core/ScreenId';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { giveOnUnlock } from '#server/rules/unlocking';
import { growthLines } from '#tables/balance/growth';
import { MountDB } from '#tables/mount/MountDB';
import { mountLevelAttributes } from '#tables/mount/mountAttributes';
import { levelInRank, rankOf } from '#tables/mount/mountRanks';
import { mostPillsAt } from '#tables/pillLimits';
import { RoleDB } from '#tables/role/RoleDB';
import { TaskEvent } from '#tables/task/TaskEvent';
import { feed, setLevel } from '../feeding';
import { eatPills } from '../pills';
import {
  DRAGON,
  describeLevel,
  describeMounts,
  giveFirstMount,
  hasMount,
  mountGrowth,
  PHOENIX,
  ride,
} from './mountGrowth';

const Refusal = { SHORT: 1005, NO_MOUNT: 3901, FULLY_GROWN: 3902 } as const;

/** The mount that the hero rides, and the level and pills that all mounts share. */
export const mounts = (game: Game): ServerFeature => {
  const { strength, goals, tables } = game;
  // Turns the continuous level into the rank and level that the table uses: level 10 is rank 1,
  // level 9 within it. Past the end there may be no row.
  const rowAt = (level: number) =>
    game.index(MountDB).getMountCfg(rankOf(level), levelInRank(level));

  strength.add((player) => {
    if (!hasMount(player) || player.isBot) return [];
    const { level, pills } = mountGrowth(player);
    const dragon = { row: tables.MountDevelop[DRAGON]!, count: pills[DRAGON] };
    const phoenix = { row: tables.MountDevelop[PHOENIX]!, count: pills[PHOENIX] };
    return [mountLevelAttributes(game.index(RoleDB), rowAt(level)!, dragon, phoenix)];
  });

  goals.measure(TaskEvent.MOUNT, {
    deed: 'fedMount',
    // The record starts at level 1 even without a mount, so the goal has to report 0 until there
    // is one.
    reached: (player) => (hasMount(player) ? mountGrowth(player).level : 0),
  });

  function eat(player: Player, kind: typeof DRAGON | typeof PHOENIX, count: number): number {
    const { level, pills: eaten } = mountGrowth(player);
    const { consume: price, limit } = tables.MountDevelop[kind]!;
    // The limit grows with the rank, not with the single level. Without a mount it is 0, which
    // leaves no room for even one pill.
    const most = hasMount(player) ? mostPillsAt(rankOf(level), limit) : 0;
    const refusal = Refusal.SHORT;
    return eatPills(game, player, count, {
      kind,
      eaten,
      most,
      price,
      deed: 'ateMountPill',
      refusal,
    });
  }

  return {
    answers: {
      2421: describeMounts,

      2422: (player, { isAuto }) => {
        if (!hasMount(player)) refuse(Refusal.NO_MOUNT);
        const growth = mountGrowth(player);
        const { consume: price, exp: experience } = rowAt(growth.level)!;
        // A row that is absent or has a maxExp of 0 both become undefined, the sign that there is
        // no further level to feed for.
        const need = (level: number) => rowAt(level)?.maxExp || undefined;
        if (!need(growth.level)) refuse(Refusal.FULLY_GROWN);
        const meal = { price, experience, isAuto, deed: 'fedMount', need } as const;
        // The record itself is passed, so describeLevel in the next line already sees the new
        // level and experience.
        const baoJi = feed(game, player, growth, meal);
        return { ...ok, ...describeLevel(player), baoJi };
      },

      2423: (player, { mountId }) => {
        if (!mountGrowth(player).stars[mountId]) refuse(Refusal.NO_MOUNT);
        ride(game, player, mountId);
        return { ...ok, mountId };
      },

      2424: (player, { count }) => ({ ...ok, longhunCount: eat(player, DRAGON, count) }),
      2425: (player, { count }) => ({ ...ok, fenghunCount: eat(player, PHOENIX, count) }),
    },

    ...giveOnUnlock(game, ScreenId.MOUNT, (player) => giveFirstMount(game, player)),

    raises: {
      mount(player, level) {
        giveFirstMount(game, player);
        setLevel(mountGrowth(player), level, growthLines.mount.steps);
        player.push(2421, describeMounts(player));
      },
    },

    /** Gives some of the mounts, and leaves the others to be summoned. */
    rich(player) {
      giveFirstMount(game, player);
      const growth = mountGrowth(player);
      Object.assign(growth, { level: 34, exp: 10, flight: 2 });
      Object.assign(growth.stars, { 1: 12, 2: 4, 3: 1 });
      Object.assign(growth.pills, { [DRAGON]: 8, [PHOENIX]: 3 });
      player.push(2421, describeMounts(player));
      // A hero who already had a mount gets no refresh from giveFirstMount, and the values above
      // were written directly.
      strength.refresh(player);
    },
  };
};
