import type { TimeLimitBagDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { onlineToday } from '#server/game/growth/titles/onlinePlate';
import { taskOf } from '#server/game/pve/tasks/tasks';
import { DAY, HOUR, SECOND } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { GrowthName } from '#tables/balance/growth';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { reducedPrice, suppliesOf } from '../supplies';
import { describeGoods, saleRefusals } from '../TimedEvent';

const VIP_LEVEL = 1010;
/** Kinds of conditions for limited bags, as messages contain them. */
const Condition = { TASK: '1', LEVEL: '2', SECONDS_ONLINE: '3' } as const;
type Ask = (typeof Condition)[keyof typeof Condition];

interface Bag {
  asks: readonly (readonly [Ask, number])[];
  /** Time on sale, from the moment when the player first sees the bag. */
  hours: 1 | 2;
  line: GrowthName;
  /** Hero level for which the contents are chosen. */
  level: number;
  /** Amount of the growth line's material, as the number of days of play that yield it. */
  days: number;
  tenths: number;
  vip?: number;
}

/**
 * Limited bags. The client offers the first one whose conditions are met, and the time on sale begins at once. So all
 * conditions are met by playing, and none by a new day. A bag's id is its place in this list: add new ones at the end.
 */
const bags: readonly Bag[] = [
  { asks: [[Condition.TASK, 900]], hours: 1, line: 'pet', level: 10, days: 0.2, tenths: 3 },
  { asks: [[Condition.LEVEL, 36]], hours: 1, line: 'strengthen', level: 14, days: 0.4, tenths: 3 },
  { asks: [[Condition.TASK, 1200]], hours: 2, line: 'mount', level: 18, days: 0.6, tenths: 4 },
  { asks: [[Condition.LEVEL, 40]], hours: 1, line: 'gem', level: 20, days: 0.8, tenths: 4 },
  { asks: [[Condition.TASK, 1400]], hours: 2, line: 'star', level: 22, days: 1, tenths: 4 },
  { asks: [[Condition.LEVEL, 44]], hours: 1, line: 'body', level: 28, days: 1, tenths: 5, vip: 1 },
  { asks: [[Condition.TASK, 1700]], hours: 2, line: 'meridian', level: 32, days: 1.5, tenths: 5 },
  {
    asks: [[Condition.TASK, 1900]],
    hours: 2,
    line: 'fashion',
    level: 36,
    days: 2,
    tenths: 4,
    vip: 2,
  },
  {
    asks: [
      [Condition.SECONDS_ONLINE, 45 * 60],
      [Condition.LEVEL, 48],
    ],
    hours: 1,
    line: 'mount',
    level: 20,
    days: 0.5,
    tenths: 3,
  },
];
const LIMIT = 1;
/** Time after the creation of the role for which the bags are offered. */
const SALE_MS = 60 * DAY;

const offers = roleRecord('limitedBags', () => ({
  /** Time when the player first saw each bag, by bag id. */
  started: {} as Partial<Record<number, number>>,
  bought: {} as Partial<Record<number, number>>,
  /** Id of the bag that a developer has put on offer. */
  forced: 0,
}));

/** Personal offers for an hour or two. Each begins when the hero has made enough progress, and never returns. */
export const limitedBags = (game: Game): ServerFeature => {
  const { clock, goods } = game;
  const reached: Readonly<Record<Ask, (player: Player) => number>> = {
    [Condition.TASK]: taskOf,
    [Condition.LEVEL]: ({ role }) => role.level,
    [Condition.SECONDS_ONLINE]: (player) => onlineToday(game, player) / SECOND,
  };
  const goodsOf = ({ line, level, days }: Bag) =>
    [suppliesOf(line, level, days), [Chest.GOLD, Math.ceil(4 * days)]] as const;
  const startOf = ({ role }: Player): number => role.ctime ?? clock.opening;
  const isOpenTo = (player: Player, id: number): boolean =>
    offers(player).forced === id ||
    bags[id - 1]!.asks.every(([ask, value]) => reached[ask](player) >= value);
  const bagOf = (id: number): Bag => bags[id - 1] ?? refuse(saleRefusals.UNKNOWN);

  const describe = (player: Player): { timeLimitBagDTO: TimeLimitBagDTO[] } => {
    const { started, bought, forced } = offers(player);
    const list = bags.map((bag, index): TimeLimitBagDTO => {
      const id = index + 1;
      return {
        id,
        icon: `bag${bag.hours}`,
        bg: 'bg',
        vip: bag.vip ?? 0,
        condition: id === forced ? [] : bag.asks.map(([key, value]) => ({ key, value })),
        buyTime: (bag.hours * HOUR) / SECOND,
        buyNumber: LIMIT,
        rewards: describeGoods(goodsOf(bag)),
        buyCost: reducedPrice(bag.days, bag.tenths),
        boughtCount: bought[id] ?? 0,
        startTime: startOf(player),
        endTime: startOf(player) + SALE_MS,
        discount: bag.tenths,
        duration: started[id] ?? 0,
      };
    });
    return {
      timeLimitBagDTO: list.sort(
        (one, other) => Number(other.id === forced) - Number(one.id === forced),
      ),
    };
  };

  return {
    answers: {
      2811: describe,

      2812(player, { id }) {
        const bag = bagOf(id);
        const { started, bought } = offers(player);
        // The time on sale may not have started yet: if the client's clock is fast, its message 2813 came too early and
        // was refused.
        if (isOpenTo(player, id)) started[id] ??= clock.now;
        const since = started[id] ?? refuse(saleRefusals.AHEAD);
        const isOver = clock.now >= Math.min(since + bag.hours * HOUR, startOf(player) + SALE_MS);
        if (isOver) refuse(saleRefusals.OVER);
        const count = bought[id] ?? 0;
        if (count >= LIMIT) refuse(saleRefusals.SOLD_OUT);
        if (player.role.vipLevel < (bag.vip ?? 0)) refuse(VIP_LEVEL);
        goods.take(player, [[Currency.DIAMOND, reducedPrice(bag.days, bag.tenths)]]);
        bought[id] = count + 1;
        goods.give(player, goodsOf(bag));
        return { ...ok, id, boughtCount: count + 1 };
      },

      /** Starts the time on sale of a bag that the player sees for the first time. */
      2813(player, { id }) {
        bagOf(id);
        if (!isOpenTo(player, id)) refuse(saleRefusals.AHEAD);
        offers(player).started[id] ??= clock.now;
        return ok;
      },
    },

    commands: {
      bag: {
        help: 'Offer a limited gift bag now, as if never seen: @ bag 2',
        run(player, id) {
          if (!bags[Number(id) - 1]) return `没有这个礼包: ${id}`;
          const record = offers(player);
          record.forced = Number(id);
          delete record.started[Number(id)];
          delete record.bought[Number(id)];
          player.push(2811, describe(player));
          return undefined;
        },
      },
    },
  };
};
