import { grandTreasures } from '#content/events/grandTreasures';
import { ScreenId } from '#framework/core/ScreenId';
import type { GiftDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { openingWeek } from '#tables/balance/eventGifts';
import { levelOfDay } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { type Run, runIndex } from '../calendar';
import { daysPlayed } from '../race';
import { reducedPrice, suppliesOf } from '../supplies';
import { type EventFeature, type Offer, type Plan, saleRefusals, TimedEvent } from '../TimedEvent';

interface GiftOffer extends Offer {
  tab: string;
  price: readonly [ItemCount];
  /** Usual price. In this sale, the gift costs `tenths` tenths of it. */
  fullPrice: number;
  tenths: number;
  /** Number of pieces that all players together can buy. */
  stock?: number;
}
interface GiftPlan extends Plan {
  offers: readonly GiftOffer[];
}

const tabs = ['1', '2', '3'] as const;
const rules: Readonly<Record<string, string>> = {
  1: '珍宝半价，限量一件；宝箱与卷轴，每日都用得上。',
  2: '修炼材料，低价限购。',
  3: '全服限量，先到先得。',
};
/** Number of pieces of the largest gift that all players together can buy. */
const GRAND_GIFT_STOCK = 40;
/** Share of the stock that bots buy during a run. */
const BOT_SHARE = 0.9;
const TELL_MS = 5000;

/** Boxes and scrolls with their prices in the shops. */
const boxes = [
  { goods: [Chest.SILVER, 10], fullPrice: 30, tenths: 5, limit: 5 },
  { goods: [Chest.GOLD, 10], fullPrice: 80, tenths: 5, limit: 3 },
  { goods: [Gift.SCROLL, 3], fullPrice: 30, tenths: 6, limit: 3 },
  { goods: [Gift.PILL, 20], fullPrice: 20, tenths: 4, limit: 3 },
] as const;
/** Offers of material, by the days of play that yield the same amount. Larger amounts have smaller discounts. */
const materials = [
  { days: 0.2, tenths: 4, limit: 3 },
  { days: 0.3, tenths: 5, limit: 3 },
  { days: 0.5, tenths: 6, limit: 2 },
  { days: 1, tenths: 7, limit: 2 },
] as const;
const treasures = [
  { days: 1, tenths: 3, limit: 1, stock: 60 },
  { days: 1.5, tenths: 3, limit: 1, stock: 40 },
  { days: 2, tenths: 4, limit: 1, stock: 20 },
] as const;

function planOf(run: Run): GiftPlan {
  const level = levelOfDay(run.first);
  const gift = (tab: string, goods: ItemCount, fullPrice: number, tenths: number) => {
    const price: readonly [ItemCount] = [
      [Currency.DIAMOND, Math.max(1, Math.round((fullPrice * tenths) / 10))],
    ];
    return { tab, goods: [goods], price, fullPrice, tenths };
  };
  const supplies = (
    { days, tenths }: { days: number; tenths: number },
    tab: string,
    place: number,
  ) => {
    const line = openingWeek[(runIndex(run) + place) % openingWeek.length]!;
    return gift(tab, suppliesOf(line, level, days), reducedPrice(days), tenths);
  };
  // The first sale offers the second magic treasure, because most players already own the first one.
  const sale = 1 + Math.floor(runIndex(run) / 2);
  const star = grandTreasures[sale % grandTreasures.length]!;
  return {
    name: `礼包活动·${star.name}半价`,
    offers: [
      { ...gift('1', star.goods, star.price, 5), limit: 1, stock: GRAND_GIFT_STOCK },
      ...boxes.map(({ goods, fullPrice, tenths, limit }) => ({
        ...gift('1', [...goods], fullPrice, tenths),
        limit,
      })),
      ...materials.map((each, place) => ({ ...supplies(each, '2', place), limit: each.limit })),
      ...treasures.map((each, place) => ({
        ...supplies(each, '3', materials.length + place),
        limit: each.limit,
        stock: each.stock,
      })),
    ],
  };
}

/** Weekly sale with new goods. The largest gifts have a limited stock for all players together. */
export const giftSale = (game: Game): EventFeature => {
  const event = new TimedEvent(game, ScreenId.GIFT_ACTIVITY, planOf);
  type Gifts = ReturnType<typeof event.offers>;

  /** Returns how many pieces of a gift players and bots have bought. Bots buy at an even rate while they are online. */
  const soldOf = ({ id, stock = 0 }: Gifts[number], run: Run): number => {
    const byPersons = game.players.persons.reduce(
      (sum, person) => sum + (event.offers(person).find((each) => each.id === id)?.bought ?? 0),
      0,
    );
    const part = daysPlayed(game.clock, run) / (run.last - run.first + 1);
    return Math.min(stock, byPersons + Math.floor(BOT_SHARE * stock * part));
  };
  const limited = (player: Player): Gifts => event.offers(player).filter(({ stock }) => stock);

  /** Number of sold pieces that clients were last notified of, by gift id. */
  const told = new Map<string, number>();
  game.clock.every(TELL_MS, () => {
    const [player] = game.players.online;
    const run = player && event.findRun(player);
    if (!run) return;
    for (const gift of limited(player)) {
      const curCount = soldOf(gift, run);
      if (told.get(gift.id) === curCount) continue;
      told.set(gift.id, curCount);
      for (const each of game.players.online) each.push(2303, { id: gift.id, curCount });
    }
  });

  const describe = (player: Player, run: Run, type: string): GiftDTO[] =>
    event
      .offers(player)
      .filter(({ tab }) => tab === type)
      .map((gift) => {
        const { id, goods, price, fullPrice, tenths, limit, bought, stock = 0 } = gift;
        const sold = stock ? soldOf(gift, run) : 0;
        return {
          id,
          rule: rules[type]!,
          bg: `sale${type}`,
          bg2: '限时特惠',
          state: Number(bought < limit && (!stock || sold < stock)),
          endTime: event.endTime(player),
          curCount: bought,
          maxCount: limit,
          gift: goods[0]!.join(':'),
          price: fullPrice,
          discount: price[0][1],
          def: tenths,
          serviceCount: sold,
          serviceMaxCount: stock,
        };
      });

  return {
    event,
    info: 2300,
    answers: {
      2300(player) {
        if (!event.shouldAnswer(player)) return undefined;
        if (!event.findRun(player)) return {};
        return { activityInfos: tabs.map((key) => ({ key, value3: `gift${key}`, value4: 0 })) };
      },

      2301(player, { type }) {
        const run = event.findRun(player);
        return { type, items: run ? describe(player, run, type) : [] };
      },

      2302(player, { id }) {
        const run = event.findRun(player);
        const gift = event.offers(player).find((each) => each.id === id);
        const isSoldOut = run && gift?.stock && soldOf(gift, run) >= gift.stock;
        if (isSoldOut) refuse(saleRefusals.SOLD_OUT);
        const curCount = event.buy(player, id);
        return { ...ok, id, curCount, serviceCount: gift?.stock ? soldOf(gift, run!) : 0 };
      },
    },
  };
};
