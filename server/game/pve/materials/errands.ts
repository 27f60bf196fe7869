/*
 * Keeps a board of four errands for each player, sends gods on them and pays the reward when they
 * are collected. An errand is drawn from the table by rarity, gets an end time and gods when it is
 * sent, and is replaced by a new one when collected. The board is stored in the role's record and
 * filled when it is read. Checks and payments come before changes, so a refused request leaves the
 * errands under way as they were.
 */
import type { AncientDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { godsOf } from '#server/game/growth/godbook/godBook';
import { HOUR, MINUTE } from '#server/rules/Clock';
import { drawFrom } from '#server/rules/drawFrom';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { AncientCfg } from '#tables/dungeon/AncientCfg';
import { finishingPrice } from '#tables/dungeon/finishingPrice';
import { materialSettings } from '#tables/dungeon/materialSettings';
import { Currency } from '#tables/items/Currency';

const Refusal = {
  UNKNOWN: 6101,
  STARTED: 6102,
  GOD_IS_OUT: 6103,
  WRONG_GOD: 6104,
  NOT_STARTED: 6105,
  NONE_LEFT: 6106,
  NOTHING_TO_REFRESH: 6107,
} as const;
const PLACES = 4;
/** Minimum rarity of errands after the more expensive refresh. */
const GOOD_QUALITY = 4;
/**
 * The type in message 1563 that asks for the refresh with better errands.
 */
const BETTER = 2;
const SENT = 'errands';
const REFRESHED = 'errandRefreshes';

/**
 * lastId only grows, so an id is not used again after its errand was replaced.
 */
const board = roleRecord('errands', () => ({ tasks: [] as AncientDTO[], lastId: 0 }));

/** Errands on which gods are sent for some hours, and from which they bring rewards. */
export const errands = (game: Game): ServerFeature => {
  const { goods, tries, actionCounter, clock, tables } = game;
  const rows = Object.values(tables.Ancient) as AncientCfg[];

  // ---- the list of errands

  /** Draws an errand of at least the given rarity. */
  function deal(player: Player, quality = 0): AncientDTO {
    const suitable = rows.filter((row) => row.quality >= quality);
    const { id } = drawFrom(suitable, game.random());
    // An end time of 0 marks an errand that has not started. The code tests for this value
    // throughout.
    return { id: ++board(player).lastId, ancientId: id, endTime: 0, godBookIds: [] };
  }

  // Fills the stored list itself, so a new player gets four errands on the first read. Callers
  // that change the returned array change the board.
  function tasksOf(player: Player): AncientDTO[] {
    const { tasks } = board(player);
    while (tasks.length < PLACES) tasks.push(deal(player));
    return tasks;
  }

  const find = (player: Player, id: number): AncientDTO =>
    tasksOf(player).find((task) => task.id === id) ?? refuse(Refusal.UNKNOWN);

  const describe = (player: Player) => ({
    ...ok,
    count: tries.used(player, SENT),
    freeCount: tries.used(player, REFRESHED),
    dto: tasksOf(player),
  });
  tries.listen((player) => player.push(1560, describe(player)));

  function requireGods(player: Player, ids: readonly number[], needed: number): void {
    const owned = godsOf(player);
    // Gods are out as long as their errand is on the board, even after its end time. Collecting it
    // frees them.
    const out = new Set(tasksOf(player).flatMap(({ godBookIds = [] }) => godBookIds));
    // A god named twice is refused like one that is out: [1, 1, 2, 3] has four ids but only three
    // different ones.
    if (new Set(ids).size !== ids.length || ids.some((id) => out.has(id))) {
      refuse(Refusal.GOD_IS_OUT);
    }
    // More gods than needed are accepted.
    if (ids.length < needed || ids.some((id) => !owned.has(id))) refuse(Refusal.WRONG_GOD);
  }

  return {
    answers: {
      1560: describe,

      1561: (player, { id, godBookIds = [] }) => {
        const task = find(player, id);
        if (task.endTime) refuse(Refusal.STARTED);
        if (tries.used(player, SENT) >= materialSettings.dispatches) refuse(Refusal.NONE_LEFT);
        const { num, time, quality } = tables.Ancient[task.ancientId]!;
        // The last check. From here on the errand and the counter change.
        requireGods(player, godBookIds, num);
        const [hours, minutes] = time;
        // A time of [2, 30] ends the errand 9,000,000 ms from now.
        task.endTime = clock.now + hours * HOUR + minutes * MINUTE;
        task.godBookIds = godBookIds;
        tries.use(player, SENT);
        actionCounter.report(player, 'dispatchedGods', quality);
        return { ...ok, dto: task };
      },

      1562: (player, { id }) => {
        const task = find(player, id);
        if (!task.endTime) refuse(Refusal.NOT_STARTED);
        // Zero once the end time has passed. Before that, the player pays for the time left, so
        // collecting and finishing early are the same request.
        const left = Math.max(0, task.endTime - clock.now);
        const price = finishingPrice(left, materialSettings.minutePrice);
        // Refuses if the diamonds don't suffice, and so must come before the errand is replaced.
        goods.take(player, [[Currency.DIAMOND, price]]);
        const { tasks } = board(player);
        const dto = deal(player);
        // The new errand takes the old one's place, and the others keep theirs. The reward below
        // still reads the old errand from task.
        tasks.splice(tasks.indexOf(task), 1, dto);
        const rewards = goods.give(player, tables.Ancient[task.ancientId]!.reward);
        return { ...ok, count: tries.used(player, SENT), id, dto, rewards };
      },

      /** Replaces the errands, except those under way. */
      1563: (player, { type }) => {
        const tasks = tasksOf(player);
        if (tasks.every(({ endTime }) => endTime)) refuse(Refusal.NOTHING_TO_REFRESH);
        const isBetter = type === BETTER;
        // The better refresh is never free, and does not use up a free one either.
        const isFree = !isBetter && tries.used(player, REFRESHED) < materialSettings.freeRefreshes;
        const price = isBetter ? materialSettings.betterPrice : materialSettings.refreshPrice;
        if (isFree) tries.use(player, REFRESHED);
        else goods.take(player, [[Currency.DIAMOND, price]]);
        tasks.forEach(({ endTime }, place) => {
          // Writes into the stored list. Replaced errands get new ids, so requests with the old
          // ones are refused as unknown.
          if (!endTime) tasks[place] = deal(player, isBetter ? GOOD_QUALITY : 0);
        });
        return { ...ok, freeCount: tries.used(player, REFRESHED), dto: tasks };
      },
    },

    commands: {
      dispatch: {
        help: 'Complete all errands that are under way',
        run(player) {
          // Sets the end to now rather than to 0, which would mark the errand as not started. The
          // player still has to collect it.
          for (const task of tasksOf(player)) if (task.endTime) task.endTime = clock.now;
          player.push(1560, describe(player));
        },
      },
    },
  };
};
