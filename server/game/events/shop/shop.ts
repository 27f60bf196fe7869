/*
 * Lists the shops with each player's purchases, sells their goods, and stocks a personal mystery
 * shop. A purchase passes `demandOffer`, which checks level, limit and offer, and then `sell`,
 * which moves money and goods and records the purchase. Lifetime counts and mystery offers are
 * kept in the player's `basket`, the other counts in `tries`. Mystery offers have no timer:
 * `offersTo` replaces expired ones when they are next needed, so code that depends on current
 * offers has to go through it.
 */
import type { MallDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { SECOND } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { GrowthLine } from '#tables/balance/GrowthLine';
import { growthLines } from '#tables/balance/growth';
import { stageOfLevel } from '#tables/balance/levels';
import { pieceOf } from '#tables/balance/materials';
import { groupBy } from '#tables/grouping';
import { Currency } from '#tables/items/Currency';
import { currencyOf } from '#tables/items/MoneyKind';
import { readPrice } from '#tables/items/readPrice';
import type { MallCfg } from '#tables/shop/MallCfg';
import type { MallGoodsCfg } from '#tables/shop/MallGoodsCfg';
import { LimitType, pointsOfShop, ShopId } from '#tables/shop/ShopId';
import { stepPrice } from '#tables/stepPrice';

const Refusal = {
  NO_GOODS: 2501,
  TOO_DEAR: 2502,
  LIMIT: 2503,
  NO_REFRESH: 2504,
  BOUGHT: 2505,
  NOT_YET: 2506,
  COUNT: 2508,
  CHANGED: 2509,
} as const;

/** Number of offers in the mystery shop. */
const OFFERS = 8;
const RENEWAL = 'mysteryShop';

/**
 * With `renewal` at 0, the offers count as expired, so the first look at the mystery shop draws
 * them.
 */
const basket = roleRecord('shop', () => ({
  /** Offers of the player's mystery shop. */
  offers: [] as { id: number; isSold: boolean }[],
  /** Time of the next renewal of the offers. */
  renewal: 0,
  /** Number of purchases with a lifetime limit, by row id. */
  bought: {} as Partial<Record<number, number>>,
}));

/** The five shops. The mystery shop has new offers twice a day, and more often for a price. */
export const shop = (game: Game): ServerFeature => {
  const { clock, goods, tables, tries } = game;
  const shops = Object.values(tables.Mall) as MallCfg[];
  const byShop = groupBy(Object.values(tables.MallGoods) as MallGoodsCfg[], (row) => row.shopType);
  const mystery = tables.Mall[ShopId.MYSTERY]!;

  // ---- numbers of purchases by each player

  const boughtOf = (player: Player, { id, limitType }: MallGoodsCfg): number =>
    limitType === LimitType.LIFETIME
      ? (basket(player).bought[id] ?? 0)
      : tries.used(player, `goods:${id}`);

  // Has to choose the same store as `boughtOf`, or limits would be checked against a count that
  // never grows. Goods without a limit are counted in `tries` as well, because the count is shown
  // to the player.
  function note(player: Player, row: MallGoodsCfg, count: number): void {
    const { bought } = basket(player);
    if (row.limitType === LimitType.LIFETIME) bought[row.id] = boughtOf(player, row) + count;
    else tries.use(player, `goods:${row.id}`, count);
  }

  // ---- the mystery shop

  /** Draws offers for growth lines that the hero has unlocked. */
  function drawOffers(player: Player): void {
    const { level } = player.role;
    const lines = (Object.values(growthLines) as GrowthLine[]).filter(
      ({ material, opens }) => material && opens <= stageOfLevel(level),
    );
    // A set, because several growth lines may need the same item. Each line contributes one piece,
    // chosen by its own random number.
    const wanted = new Set(lines.map((line) => pieceOf(line, level, game.random())));
    const rows = byShop[ShopId.MYSTERY]!.filter(({ itemId }) => wanted.has(itemId));
    // Every row gets its random place before the sorting, since a comparison that drew new numbers
    // each time would be inconsistent. If fewer than eight rows match, the shop has fewer offers.
    const drawn = rows.map((row) => ({ row, place: game.random() }));
    drawn.sort((one, other) => one.place - other.place);
    basket(player).offers = drawn
      .slice(0, OFFERS)
      .map(({ row }) => ({ id: row.id, isSold: false }));
  }

  // Renews expired offers before returning them. The next period starts now and not at the end of
  // the last one: with 12 hours per period and a visit 20 hours after the last draw, the next
  // renewal is 12 hours after the visit.
  function offersTo(player: Player) {
    const record = basket(player);
    if (record.renewal <= clock.now) {
      record.renewal = clock.now + SECOND * mystery.refreshTime;
      drawOffers(player);
    }
    return record.offers;
  }

  const describeMystery = (player: Player): MallDTO => {
    // Has to run before `renewal` is read below, because it may set a new time. Otherwise the
    // remaining time could be zero or negative.
    const offers = offersTo(player);
    return {
      type: ShopId.MYSTERY,
      commDTO: offers.map(({ id, isSold }) => ({ mallId: String(id), buyCount: Number(isSold) })),
      refreshTime: basket(player).renewal - clock.now,
    };
  };

  // ---- contents of all shops

  const pointsIn = (player: Player, shopId: number): number | undefined => {
    const currency = pointsOfShop[shopId];
    return currency ? goods.count(player, currency) : undefined;
  };

  function describeShop(player: Player, { id }: MallCfg): MallDTO {
    if (id === ShopId.MYSTERY) return describeMystery(player);
    // Only goods that the player has bought are listed, so a missing row means a count of 0.
    const commDTO = (byShop[id] ?? [])
      .map((row) => ({ mallId: String(row.id), buyCount: boughtOf(player, row) }))
      .filter(({ buyCount }) => buyCount > 0);
    return { type: id, commDTO, currencyValue: pointsIn(player, id) };
  }

  const describe = (player: Player) => ({
    ...ok,
    mallDTO: shops.map((row) => describeShop(player, row)),
    replyCount: tries.used(player, RENEWAL),
  });
  tries.listen((player) => {
    // The offers of offline players are drawn at their next login.
    if (player.session) player.push(1601, describe(player));
  });

  // ---- purchases in the shops

  /** Refuses goods that the player can't buy for other reasons than the price. */
  function demandOffer(player: Player, row: MallGoodsCfg, count: number): void {
    const { shopType, vipLevel, transmigrationLevel, limitType, limitNum } = row;
    if (player.role.vipLevel < vipLevel || player.rebirth < transmigrationLevel) {
      refuse(Refusal.NOT_YET);
    }
    // The limit itself can be reached: with a limit of 5 and 3 purchases so far, 2 more pass and 3
    // are refused.
    if (limitType !== LimitType.NONE && boughtOf(player, row) + count > limitNum) {
      refuse(Refusal.LIMIT);
    }
    if (shopType !== ShopId.MYSTERY) return;
    // This may renew the offers at the moment of the purchase. A row that the player still sees on
    // the screen is then gone and gives CHANGED, unless it was drawn again.
    const offer = offersTo(player).find(({ id }) => id === row.id);
    if (!offer) refuse(Refusal.CHANGED);
    if (offer.isSold) refuse(Refusal.BOUGHT);
    if (count > 1) refuse(Refusal.COUNT);
  }

  // Returns the player's new number of purchases of the row. Payment comes first, so a refusal for
  // lack of money leaves goods and counts unchanged. For the mystery shop, `demandOffer` must have
  // found the offer before.
  function sell(player: Player, row: MallGoodsCfg, count: number): number {
    const { itemId, num, moneyType, moneyNum, shopType } = row;
    goods.take(player, [[currencyOf[moneyType]!, count * moneyNum]], Refusal.TOO_DEAR);
    goods.give(player, [[itemId, count * num]]);
    const offer = basket(player).offers.find(({ id }) => id === row.id);
    if (shopType === ShopId.MYSTERY) {
      offer!.isSold = true;
      return 1;
    }
    note(player, row, count);
    return boughtOf(player, row);
  }

  return {
    answers: {
      1601: describe,

      1602(player) {
        const { refreshLimit, refreshItem, refreshMoney } = mystery;
        const used = tries.used(player, RENEWAL);
        // A limit of 0 in the table means that renewals are unlimited.
        if (refreshLimit > 0 && used >= refreshLimit) refuse(Refusal.NO_REFRESH);
        const ticket = readPrice(refreshItem);
        const price = [Currency.DIAMOND, stepPrice(refreshMoney, used + 1)] as const;
        // A ticket is used up before any diamonds. Either way the renewal counts, so a ticket also
        // raises the next price in diamonds.
        goods.take(player, [goods.has(player, [ticket]) ? ticket : price]);
        tries.use(player, RENEWAL);
        // Leaves `renewal` as it is: a paid renewal doesn't delay the next free one.
        drawOffers(player);
        return { ...ok, mallDTO: describeMystery(player), replyCount: used + 1 };
      },

      1603(player, { mallId, count }) {
        const row = tables.MallGoods[mallId];
        if (!row) refuse(Refusal.NO_GOODS);
        // Written as a negation so that NaN is refused, too; `count < 1` would let it pass.
        if (!(count >= 1)) refuse(Refusal.COUNT);
        demandOffer(player, row, count);
        const buyCount = sell(player, row, count);
        return { ...ok, mallId, buyCount, currencyValue: pointsIn(player, row.shopType) };
      },
    },

    commands: {
      shop: {
        help: 'Restock the mystery shop',
        run(player) {
          // Marks the offers as expired, so that `describe` draws new ones for the message below.
          basket(player).renewal = 0;
          player.push(1601, describe(player));
        },
      },
    },
  };
};
