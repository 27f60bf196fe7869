/*
 * Sells packs that are unlocked for everybody by the points that players and bots gain together
 * from payments, and ranks them by their own points. A plan made from the first day of the run
 * supplies packs and rewards, while the timed event counts points and purchases. Points added by
 * command are kept apart and only join the total, not anyone's score. Clients learn a new total
 * from a regular check, and at once after a payment or the command; both use the same last told
 * value, so an unchanged total is not sent again.
 */
import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { worldRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { openingWeek } from '#tables/balance/eventGifts';
import { levelOfDay } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import type { Run } from '../calendar';
import { reducedPrice, suppliesOf } from '../supplies';
import {
  describeGoods,
  type EventFeature,
  type Offer,
  type Plan,
  sumOf,
  TimedEvent,
} from '../TimedEvent';

/**
 * A payment of 30 yuan yields 300 points.
 */
const POINTS_PER_YUAN = 10;
/** Points that the bots contribute per hour of play. */
const POINTS_PER_HOUR = 60;
/**
 * Refusal while the total is below the pack's need.
 */
const TOO_POOR = 6201;
/**
 * Refusal once a player has bought a pack as often as its limit allows. It replaces the event's
 * usual code for this.
 */
const NONE_LEFT = 6202;
/** Interval at which clients get the new total of points. They redraw their list of packs each time. */
const TELL_MS = 30_000;

interface Tier extends Offer {
  /**
   * Exactly one price, so that `price[0][1]` always exists.
   */
  price: readonly [ItemCount];
  /**
   * Tenths of the usual price that are left to pay. Lower is better: 7 for the first pack, 3 for
   * the last.
   */
  tenths: number;
  /** Points of all players and bots together that unlock the pack. */
  need: number;
}
interface GroupPlan extends Plan {
  offers: readonly Tier[];
}

/**
 * Packs on sale. Bots have 5,900 points by the second evening, which unlocks four packs, and 10,440 after three days,
 * which unlocks the fifth. The last one requires some 40 yuan from players. `days` are the days of play that yield the
 * pack's material.
 */
const tiers = [
  { need: 600, days: 0.3, tenths: 7, limit: 3 },
  { need: 2000, days: 0.5, tenths: 6, limit: 3 },
  { need: 3600, days: 0.7, tenths: 5, limit: 2 },
  { need: 5500, days: 1, tenths: 5, limit: 2 },
  { need: 8000, days: 1.5, tenths: 4, limit: 2 },
  { need: 10_800, days: 2, tenths: 3, limit: 1 },
] as const;
/**
 * Must have five entries, because the client gets them as five separate fields and describe would
 * drop a sixth.
 */
const places = [
  { to: 1, days: 0.3, boxes: 20 },
  { to: 2, days: 0.2, boxes: 15 },
  { to: 3, days: 0.15, boxes: 10 },
  { to: 10, days: 0.1, boxes: 6 },
  { to: 20, days: 0.05, boxes: 3 },
];
/**
 * Counts in yuan, since purchases reports the price of each order under this name.
 */
const toppedUp = sumOf('toppedUp');

function planOf({ first }: Run): GroupPlan {
  // Successive packs take successive lines of material, starting over at the end of the list. The
  // start moves with the first day of the run, while the places all use the line of the first
  // pack.
  const some = (place: number, days: number) =>
    suppliesOf(openingWeek[(first + place) % openingWeek.length]!, levelOfDay(first), days);
  return {
    name: '全民团购',
    offers: tiers.map(({ days, ...tier }, index) => ({
      ...tier,
      goods: [some(index, days), [Chest.GOLD, 1 + index]],
      price: [[Currency.DIAMOND, reducedPrice(days, tier.tenths)]],
    })),
    race: {
      // Without a minimum, `anHour` is also the lowest score for a place: 60 points, or 6 yuan.
      measure: (deeds, player, run) => POINTS_PER_YUAN * toppedUp(deeds, player, run),
      anHour: POINTS_PER_HOUR,
      places: places.map(({ to, days, boxes }) => ({
        to,
        reward: [some(0, days), [Chest.GOLD, boxes]],
      })),
    },
  };
}

/** Points that developers have added to a run. */
const gifts = worldRecord('givenWealth', () => ({ run: 0, points: 0 }));

/** The more all players top up together, the better the packs on sale for everybody. */
export const groupPurchase = (game: Game): EventFeature => {
  const event = new TimedEvent(game, ScreenId.GROUP_PURCHASE, planOf, {
    sale: { SOLD_OUT: NONE_LEFT },
  });
  const wealthOf = (run: Run): number => {
    const { run: first, points } = gifts(game);
    // Points given to another run are ignored, so nothing has to reset them when a new one begins.
    return event.total(run) + (first === run.first ? points : 0);
  };

  const describe = (player: Player) => {
    const run = event.findRun(player);
    // Zeros and no packs tell the client that nothing is on sale.
    if (!run) return { serverWealth: 0, userWealth: 0, userRank: 0, startTime: 0, endTime: 0 };
    const { race } = event.plan(run);
    const [rankRewards1, rankRewards2, rankRewards3, rankRewards4, rankRewards5] = race!.places.map(
      ({ reward }) => describeGoods(reward),
    );
    return {
      groupPurchase: event.offers(player).map((tier) => ({
        id: Number(tier.id),
        bg: 'crowd',
        dic: { key: 1, value: POINTS_PER_YUAN },
        rule: '全服财富值达到{0}',
        need: tier.need,
        discount: tier.tenths,
        limitNum: tier.limit,
        rewards: describeGoods(tier.goods),
        cost: tier.price[0][1],
        buyCount: tier.bought,
      })),
      serverWealth: wealthOf(run),
      userWealth: event.score(player, run),
      ranks: event
        .standings(run)
        .map((each) => ({ key: each.player.role.name, value: each.value })),
      userRank: event.placeOf(player, run),
      ...{ rankRewards1, rankRewards2, rankRewards3, rankRewards4, rankRewards5 },
      startTime: game.clock.startOf(run.first),
      endTime: event.endTime(player),
    };
  };

  // One number is enough for all clients, because the total is the same for everyone.
  let told = 0;
  const tellWealth = () => {
    // Any player who is online will do to find the run. With nobody online, nothing is sent and
    // `told` stays as it is.
    const [player] = game.players.online;
    const run = player && event.findRun(player);
    // Without a run, this falls back to the told value, so the comparison below ends the function.
    const userWealth = run ? wealthOf(run) : told;
    if (userWealth === told) return;
    told = userWealth;
    for (const each of game.players.online) each.push(2873, { userWealth });
  };
  // Picks up points that arrive without a player's payment, such as those of bots.
  game.clock.every(TELL_MS, tellWealth);
  game.actionCounter.listen('toppedUp', (player) => {
    if (!event.findRun(player)) return;
    // The payer gets the full list, because their own points and place have changed too. The
    // others get only the total.
    player.push(2871, describe(player));
    tellWealth();
  });

  return {
    event,
    info: 2871,
    answers: {
      2871: describe,

      2872(player, { id }) {
        // Clients send the id as a number, as describe gave it to them, but offers have strings.
        const tier = event.offers(player).find((each) => each.id === String(id));
        // An unknown id skips this check and is left to `event.buy`, which has to refuse it, as
        // the answer below needs the pack.
        if (tier && wealthOf(event.findRun(player)!) < tier.need) refuse(TOO_POOR);
        const buyCount = event.buy(player, String(id));
        return { ...ok, id, buyCount, rewards: describeGoods(tier!.goods) };
      },
    },

    commands: {
      wealth: {
        help: 'Add points to the group purchase: @ wealth 5000',
        run(player, points) {
          const run = event.findRun(player);
          if (!run) return '团购活动未开启';
          const record = gifts(game);
          // Repeated commands add up within a run: 5000 twice gives 10,000. Points left from an
          // earlier run count as 0.
          const before = record.run === run.first ? record.points : 0;
          // Input that isn't a number adds nothing, and a negative one takes points away.
          Object.assign(record, { run: run.first, points: before + (Number(points) || 0) });
          tellWealth();
          return undefined;
        },
      },
    },
  };
};
