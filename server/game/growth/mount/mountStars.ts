/*
 * Answers the requests that summon a mount, raise its stars or raise the shared flight tier, and
 * turns stars and flight into strength. All three check the request first, then hand the price and
 * a callback with the change to takeStep. The state is the record from mountGrowth, where an entry
 * in stars also marks a mount as owned. Nothing here works for a hero without a ridden mount,
 * except the raise, which gives the first one itself.
 */
import { clamp } from '#framework/values/numbers';
import type { Game, ServerFeature } from '#server/Game';
import { entriesOf } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { MountDB } from '#tables/mount/MountDB';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { TaskEvent } from '#tables/task/TaskEvent';
import { takeStep } from '../raising';
import { describeMounts, describeNew, giveFirstMount, hasMount, mountGrowth } from './mountGrowth';

const Refusal = { SHORT: 1005, HIGHEST_LEVEL: 3104, NO_MOUNT: 3901 } as const;

/**
 * Summons further mounts and raises their stars. Also raises the flight tier, a bonus that belongs to all mounts
 * together.
 */
export const mountStars = (game: Game): ServerFeature => {
  const { strength, goals, tables } = game;
  const { fateList, huanhuaList } = game.index(MountDB);

  strength.add((player) => {
    if (!hasMount(player) || player.isBot) return [];
    const { stars, flight } = mountGrowth(player);
    const gains: Property = {};
    // Every owned mount adds its share to the same gains object, whether or not the hero rides it.
    for (const { key, value } of entriesOf(stars)) {
      game.index(RoleDB).addProperties(gains, tables.MountChange[key]!, value);
    }
    return [gains, fateList[flight] ?? {}];
  });

  goals.measure(TaskEvent.CALL_MOUNT, {
    deed: 'calledMount',
    // The goal counts 1 for an owned mount and 0 otherwise, whatever its number of stars.
    reached: (player, [mount]) => Number(mountGrowth(player).stars[mount!] !== undefined),
  });

  return {
    answers: {
      2427: (player, { mountId }) => {
        const { stars } = mountGrowth(player);
        const { activation: price } = tables.MountChange[mountId] ?? refuse(Refusal.SHORT);
        // An owned mount has at least one star, so this also stops a second payment for the same
        // mount.
        if (!hasMount(player) || stars[mountId]) refuse(Refusal.SHORT);
        const take = () => {
          stars[mountId] = 1;
        };
        takeStep(game, player, { price, deed: 'calledMount', key: mountId, take });
        return describeNew(player, mountId);
      },

      2428: (player, { mountId }) => {
        const { stars } = mountGrowth(player);
        const row = tables.MountChange[mountId];
        const star = stars[mountId];
        if (!row || !star) refuse(Refusal.NO_MOUNT);
        if (star >= row.limit) refuse(Refusal.HIGHEST_LEVEL);
        // The price is that of the star to be reached: a mount with 1 star pays for star 2.
        const price = row.getUpgradeItems(star + 1);
        const take = () => {
          stars[mountId] = star + 1;
        };
        takeStep(game, player, { price, deed: 'raisedMountStar', key: mountId, take });
        return { ...ok, mountId, level: star + 1 };
      },

      2429: (player) => {
        if (!hasMount(player)) refuse(Refusal.NO_MOUNT);
        const growth = mountGrowth(player);
        // The row after the current tier sets the price, so flight 0 pays for row 1. When there is
        // no further row, the top is reached.
        const { activation: price } = fateList[growth.flight + 1] ?? refuse(Refusal.HIGHEST_LEVEL);
        const take = () => {
          growth.flight++;
        };
        takeStep(game, player, { price, deed: 'raisedMountFlight', key: '', take });
        return { ...ok, level: growth.flight };
      },
    },

    raises: {
      /** Sets the stars of all mounts, including those that the player doesn't own yet. */
      mountstars(player, star) {
        giveFirstMount(game, player);
        const { stars } = mountGrowth(player);
        // Existing stars are overwritten, so this can lower them too. Each mount has its own
        // limit: with a limit of 12, a request for 99 gives 12 and a request for 0 gives 1.
        for (const { id, limit } of huanhuaList) stars[id] = clamp(star, 1, limit);
        player.push(2421, describeMounts(player));
      },
    },
  };
};
