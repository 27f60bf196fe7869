/*
 * Holds everything about a player's mounts in one role record and serves it: summoning, riding,
 * feeding, pills, stars and flight, along with the strength that they give. The level, pills and
 * flight are shared by all mounts, while stars are kept per mount and also mark which ones are
 * owned. The ridden mount is kept apart, in curMountID of the role, and most requests are refused
 * while it is 0. Requests check first, then leave the payment and the change to takeStep or feed,
 * and read the record again for the reply.
 */
import { ScreenId } from '#framework/core/ScreenId';
import { growthLines } from '#tables/balance/growth';
import { MountDB } from '#tables/mount/MountDB';
import { mountLevelAttributes } from '#tables/mount/mountAttributes';
import { mostPillsAt } from '#tables/pillLimits';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { TaskEvent } from '#tables/task/TaskEvent';
import type { Game, ServerFeature } from '../../Game';
import type { Player } from '../../Player';
import { roleRecord } from '../../records';
import { ok, refuse } from '../../refuse';
import { giveWith } from '../../unlocking';
import { feed } from './feeding';
import { takeStep } from './raising';

const Refusal = { SHORT: 1005, HIGHEST_LEVEL: 3104, NO_MOUNT: 3901, FULLY_GROWN: 3902 } as const;

/**
 * Both functions below depend on this number, and the table is looked up with their results, so it
 * has to agree with the rows of the table.
 */
const LEVELS_OF_RANK = 10;
/** Rows of `MountDevelop`. */
const [DRAGON, PHOENIX] = [1, 2] as const;
type Pill = typeof DRAGON | typeof PHOENIX;

/** How a player's mounts have grown. Which of them the hero rides says `curMountID` of the role. */
const growthOf = roleRecord('mounts', () => ({
  /** Of all ranks together. */
  level: 1,
  exp: 0,
  /** The stars of each mount that the player owns. */
  stars: {} as Partial<Record<number, number>>,
  /** How many of each kind they have eaten. */
  pills: { [DRAGON]: 0, [PHOENIX]: 0 } as Record<Pill, number>,
  flight: 0,
}));

/**
 * Ranks count from 1: levels 1 to 10 are rank 1, level 11 is rank 2 and level 34 is rank 4.
 */
const rankOf = (level: number): number => Math.ceil(level / LEVELS_OF_RANK);
/**
 * Levels within a rank count from 0, hence the subtraction: level 1 gives 0, level 10 gives 9,
 * level 11 gives 0 again and level 34 gives 3.
 */
const levelInRank = (level: number): number => (level - 1) % LEVELS_OF_RANK;

/** What the hero rides: a level that all mounts share, their stars, pills, and how high they fly. */
export const mounts = (game: Game): ServerFeature => {
  const { strength, goals, maps, tables } = game;
  const { fateList, huanhuaList } = game.index(MountDB);
  const hasMount = ({ role }: Player): boolean => role.curMountID > 0;
  const rowAt = (level: number) =>
    game.index(MountDB).getMountCfg(rankOf(level), levelInRank(level));

  strength.add((player) => {
    if (!hasMount(player) || player.isNeighbour) return [];
    const { level, stars, pills, flight } = growthOf(player);
    const roles = game.index(RoleDB);
    const [dragon, phoenix] = ([DRAGON, PHOENIX] as const).map((kind) => ({
      row: tables.MountDevelop[kind]!,
      count: pills[kind],
    }));
    const gains: Property = mountLevelAttributes(roles, rowAt(level)!, dragon!, phoenix!);
    // Stars of all owned mounts are added into the object that already holds the gains of level
    // and pills, so riding another mount doesn't change the strength.
    for (const [id, count] of Object.entries(stars)) {
      roles.addProperties(gains, tables.MountChange[id]!, count);
    }
    // A flight tier without a row adds nothing, and the other gains still count.
    const fate = fateList[flight];
    return fate ? [gains, fate] : [gains];
  });

  goals.measure(TaskEvent.MOUNT, {
    deed: 'fedMount',
    // Without a mount the record already says level 1, which must not count towards the goal.
    reached: (player) => (hasMount(player) ? growthOf(player).level : 0),
  });

  function describeLevel(player: Player) {
    const { level, exp } = growthOf(player);
    return { maxRate: rankOf(level), curLevel: levelInRank(level), exp };
  }

  function describe(player: Player) {
    const { stars, pills, flight } = growthOf(player);
    // Object.entries gives the ids as strings, so they are turned back into numbers for the client
    // below.
    const entries = Object.entries(stars);
    return {
      ...describeLevel(player),
      curMountId: player.role.curMountID,
      longhunCount: pills[DRAGON],
      fenghunCount: pills[PHOENIX],
      huanhuaInfo: entries.map(([id, value]) => ({ key: Number(id), value: value! })),
      fzLv: flight,
    };
  }

  const describeNew = (player: Player, mountId: number) => {
    const { maxRate, curLevel } = describeLevel(player);
    return { ...ok, maxRate, curLevel, huanhuaInfo: { key: mountId, value: 1 } };
  };

  // Doesn't check that the mount is owned, so callers do that first or have just given it. The
  // rider isn't told here and learns of the change from a reply or from message 2427.
  function ride(player: Player, mountId: number): void {
    player.role.curMountID = mountId;
    maps.tellOthers(player, 2426, { id: player.id, curRate: mountId });
  }

  /** The first one comes by itself. */
  function giveFirst(player: Player): void {
    // Makes repeated calls harmless, which the raises and the rich setup count on: stars of a hero
    // who already rides aren't set back to 1.
    if (hasMount(player)) return;
    const { id } = huanhuaList[0]!;
    growthOf(player).stars[id] = 1;
    ride(player, id);
    // The description is made when this callback runs, so it shows the level of that moment and
    // not the one at the time of the gift.
    player.after(() => {
      player.push(2427, describeNew(player, id));
      strength.refresh(player);
    });
  }

  /** Eats as many as there are and as its rank allows, or none. */
  function eat(player: Player, kind: Pill, count: number): number {
    const { level, pills } = growthOf(player);
    const { consume, limit } = tables.MountDevelop[kind]!;
    const most = hasMount(player) ? mostPillsAt(rankOf(level), limit) : 0;
    // The first test keeps out zero and negative counts, which would otherwise lower the count and
    // turn the price negative. The second looks at the total: with a limit of 5 and 3 eaten, 2
    // more are accepted and 3 are refused.
    if (count < 1 || pills[kind] + count > most) refuse(Refusal.SHORT);
    const take = () => {
      pills[kind] += count;
    };
    // The second value of the pair is the amount for one pill, so only that is multiplied: 1 per
    // pill and 5 pills make 5.
    const price = [consume[0], consume[1] * count] as const;
    takeStep(game, player, { price, deed: 'ateMountPill', key: kind, take });
    return pills[kind];
  }

  return {
    answers: {
      2421: describe,

      2422: (player, { isAuto }) => {
        if (!hasMount(player)) refuse(Refusal.NO_MOUNT);
        const growth = growthOf(player);
        const { consume: price, exp: experience } = rowAt(growth.level)!;
        // Returns undefined both past the last row and for a row whose maxExp is 0, so either of
        // them ends the growth.
        const need = (level: number) => rowAt(level)?.maxExp || undefined;
        if (!need(growth.level)) refuse(Refusal.FULLY_GROWN);
        // The price and experience come from the row of the level before the meal and stay the
        // same throughout it, while feed changes the growth record that it is given.
        const baoJi = feed(game, player, growth, {
          price,
          experience,
          isAuto,
          deed: 'fedMount',
          need,
        });
        return { ...ok, ...describeLevel(player), baoJi };
      },

      2423: (player, { mountId }) => {
        if (!growthOf(player).stars[mountId]) refuse(Refusal.NO_MOUNT);
        ride(player, mountId);
        return { ...ok, mountId };
      },

      2424: (player, { count }) => ({ ...ok, longhunCount: eat(player, DRAGON, count) }),
      2425: (player, { count }) => ({ ...ok, fenghunCount: eat(player, PHOENIX, count) }),

      2427: (player, { mountId }) => {
        const { stars } = growthOf(player);
        const { activation: price } = tables.MountChange[mountId] ?? refuse(Refusal.SHORT);
        // Further mounts can be summoned only once the hero rides one. An owned mount has a star
        // count above 0 and can't be paid for twice.
        if (!hasMount(player) || stars[mountId]) refuse(Refusal.SHORT);
        const take = () => {
          stars[mountId] = 1;
        };
        takeStep(game, player, { price, deed: 'calledMount', key: mountId, take });
        return describeNew(player, mountId);
      },

      2428: (player, { mountId }) => {
        const { stars } = growthOf(player);
        const row = tables.MountChange[mountId];
        const star = stars[mountId];
        // After this line both values are known to exist. An absent star count means that the
        // mount isn't owned.
        if (!row || !star) refuse(Refusal.NO_MOUNT);
        // With a limit of 12, a mount at 11 can still rise to 12, and one at 12 is refused before
        // anything is paid.
        if (star >= row.limit) refuse(Refusal.HIGHEST_LEVEL);
        const price = row.getUpgradeItems(star + 1);
        const take = () => {
          stars[mountId] = star + 1;
        };
        takeStep(game, player, { price, deed: 'raisedMountStar', key: mountId, take });
        return { ...ok, mountId, level: star + 1 };
      },

      2429: (player) => {
        if (!hasMount(player)) refuse(Refusal.NO_MOUNT);
        const growth = growthOf(player);
        // Looks one row ahead: at flight 2 the price comes from row 3, and without such a row the
        // tier is the highest.
        const { activation: price } = fateList[growth.flight + 1] ?? refuse(Refusal.HIGHEST_LEVEL);
        const take = () => {
          growth.flight++;
        };
        takeStep(game, player, { price, deed: 'raisedMountFlight', key: '', take });
        // The callback has raised the tier by now, so this is the new one.
        return { ...ok, level: growth.flight };
      },
    },

    ...giveWith(game, ScreenId.MOUNT, giveFirst),

    raises: {
      mount(player, level) {
        giveFirst(player);
        const reached = Math.min(Math.max(1, level), growthLines.mount.steps);
        // The experience belongs to the former level, so it starts from 0 at the new one.
        Object.assign(growthOf(player), { level: reached, exp: 0 });
        player.push(2421, describe(player));
      },

      /** Of all mounts, those too that the player has lacked. */
      mountstars(player, star) {
        giveFirst(player);
        const { stars } = growthOf(player);
        // Sets each mount between 1 and its own limit, even if it had more stars before: 20
        // becomes 12 where the limit is 12.
        for (const { id, limit } of huanhuaList) stars[id] = Math.min(Math.max(1, star), limit);
        player.push(2421, describe(player));
      },
    },

    /** Some mounts, and some that are still to be called. */
    rich(player) {
      giveFirst(player);
      const { stars, pills } = growthOf(player);
      // Level 34 is rank 4 with 3 as the level within it.
      Object.assign(growthOf(player), { level: 34, exp: 10, flight: 2 });
      Object.assign(stars, { 1: 12, 2: 4, 3: 1 });
      Object.assign(pills, { [DRAGON]: 8, [PHOENIX]: 3 });
      player.push(2421, describe(player));
      // The values were written directly, and giveFirst asks for a refresh only if it has just
      // given a mount.
      strength.refresh(player);
    },
  };
};
