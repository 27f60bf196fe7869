import { coinsOf } from '#tables/balance/curve';
import type { GrowthLine } from '#tables/balance/GrowthLine';
import { gearParts } from '#tables/balance/gear';
import { gemId } from '#tables/balance/gems';
import { growthLines } from '#tables/balance/growth';
import { KILLS_PER_MINUTE, levelOfStage, MAX_LEVEL, REGION } from '#tables/balance/levels';
import { pieceOf } from '#tables/balance/materials';
import { dayPrice } from '#tables/balance/sales';
import { Chest, Gift } from '#tables/items/gifts';
import { identityCards } from '#tables/items/identityCards';
import { MoneyKind } from '#tables/items/MoneyKind';
import { LimitType, ShopId } from '#tables/shop/ShopId';
import { titlesForPoints } from '../growth/titles';
import type { NewRow } from '../Rows';
import type { World } from '../World';
import { shopTabs } from './fromShop';
import { grandTreasures } from './grandTreasures';

type Goods = Omit<NewRow<'MallGoods'>, 'id' | 'shopType'>;

/** Hero's level for which the amounts of material in the shops are calculated. */
const LEVEL = 40;
/**
 * Sizes of the offers in the mystery shop, as shares of the material that a hero gets in a day. Prices are proportional
 * to the size.
 */
const shares = [0.1, 0.2, 0.5];
const discounts = [0.9, 0.6, 0.8, 0.5, 0.7];
/** Amount of material that the shop sells for coins, as a share of what a hero gets in a day. */
const DAILY_SHARE = 0.05;
const DAILY_MINUTES = 15;
/** Level at which heroes start to use the shops. */
const FIRST_LEVEL = 20;

/** Points that a hero earns in a day of duels, or with donations to its camp. */
const pointsADay = { arena: 20, camp: 70 };
const TWO_WEEKS = 14;
/**
 * Amount of material in one offer for points, as a share of what a hero gets by playing in a day. A whole day's
 * material would cost the points of two and a half days.
 */
const POINTS_SHARE = 0.15;
const DAYS_FOR_A_SUPPLY = 2.5;

/** Kinds of upgrades, without those of couples, whose material only couples can earn */
const { intimacy, house, houseSkill, ...others } = growthLines;
const lines = (Object.values(others) as GrowthLine[]).filter(({ material }) => material);
const mainPiece = (line: GrowthLine): string => pieceOf(line, LEVEL, 0);

/** Prices for replacing the mystery shop's goods at once. The goods also change by themselves, twice a day. */
const renewal = {
  refreshTime: 43200,
  refreshMoney: [
    [1, 20],
    [2, 30],
    [3, 50],
    [4, 75],
    [5, 100],
  ],
  refreshItem: '11401:1',
  refreshLimit: 5,
} satisfies Partial<NewRow<'Mall'>>;

/**
 * Adds the shops. Their list is also in the tables that the client loads after the login. Both are needed, because a
 * player may open a shop before those tables have arrived.
 */
export function addShop(world: World): void {
  for (const id of Object.values(ShopId)) {
    const position = shopTabs.indexOf(id) + 1;
    const shop = { id, position, ...(id === ShopId.MYSTERY && renewal) };
    for (const tables of [world, world.running]) tables.add('Mall', shop);
  }

  // The order matters: if two shops sell an item, quick purchases use the later one.
  const shelves: [shop: number, goods: Goods[]][] = [
    [ShopId.MYSTERY, lines.flatMap(offersOf)],
    [
      ShopId.ARENA,
      forPoints(MoneyKind.ARENA_POINTS, pointsADay.arena, titlesForPoints.arena, duels),
    ],
    [
      ShopId.CAMP,
      forPoints(MoneyKind.CONTRIBUTION, pointsADay.camp, titlesForPoints.camp, company),
    ],
    [ShopId.MALL, [...supplies, ...gems, ...materials()]],
    [ShopId.TREASURES, treasures],
  ];
  shelves.forEach(([shopType, goods], shelf) => {
    goods.forEach((row, index) => {
      world.add('MallGoods', { id: 1000 * (shelf + 1) + index + 1, shopType, ...row });
    });
  });
}

// ---- mystery shop

const worthOf = (line: GrowthLine, count: number): number =>
  (dayPrice * count) / line.supply(LEVEL);

/** Returns the offers for each material of a kind of upgrade, in up to three sizes. */
function offersOf(line: GrowthLine, place: number): Goods[] {
  const counts = shares.map((share) => Math.max(1, Math.round(share * line.supply(LEVEL))));
  const sizes = [...new Set(counts)];
  return piecesOf(line).flatMap((itemId, piece) =>
    sizes.map((num, size): Goods => {
      const discount = discounts[(place + piece + 2 * size) % discounts.length]!;
      const moneyNum = Math.max(1, Math.round(discount * worthOf(line, num)));
      return { itemId, num, moneyType: MoneyKind.DIAMONDS, moneyNum, discount };
    }),
  );
}

function piecesOf(line: GrowthLine): string[] {
  const pieces = new Set<string>();
  for (let level = 1; level <= MAX_LEVEL; level++) {
    for (let luck = 0; luck < 1; luck += 1 / 16) pieces.add(pieceOf(line, level, luck));
  }
  return [...pieces];
}

// ---- goods for coins

const daily = (limitNum: number) => ({ limitType: LimitType.DAILY, limitNum });
const once = { limitType: LimitType.LIFETIME, limitNum: 1 };

const supplies: Goods[] = (
  [
    [Chest.BRONZE, 2_000, 20],
    [Chest.SILVER, 6_000, 10],
    [Chest.GOLD, 18_000, 5],
    [Gift.PILL, 1_500, 20],
    [Gift.SCROLL, 15_000, 10],
  ] as const
).map(([itemId, moneyNum, limit]) => {
  return { itemId, num: 1, moneyType: MoneyKind.COINS, moneyNum, ...daily(limit) };
});

/** Returns the number of breakthroughs at which a kind of upgrade is unlocked. */
const opening = (line: GrowthLine) => ({ transmigrationLevel: Math.floor(line.opens / REGION) });

/** The simplest gem for each equipment slot, for players who are waiting for a certain one. */
const gems = gearParts.map(
  (_, index): Goods => ({
    itemId: gemId(index + 1, 1),
    num: 1,
    ...opening(growthLines.gem),
    moneyType: MoneyKind.COINS,
    moneyNum: 12_000,
    ...daily(2),
  }),
);

/**
 * Returns an offer of some material for each kind of upgrade. Heroes can buy it once they have unlocked the upgrade.
 */
function materials(): Goods[] {
  const rows = lines
    .filter((line) => typeof line.material === 'string' && line.supply(LEVEL) > 1 / DAILY_SHARE)
    .map((line): Goods => {
      const minute = KILLS_PER_MINUTE * coinsOf(Math.max(FIRST_LEVEL, levelOfStage(line.opens)));
      return {
        itemId: mainPiece(line),
        num: Math.round(DAILY_SHARE * line.supply(LEVEL)),
        ...opening(line),
        moneyType: MoneyKind.COINS,
        moneyNum: 100 * Math.round((DAILY_MINUTES * minute) / 100),
        ...daily(2),
      };
    });
  return rows.sort((one, other) => one.transmigrationLevel! - other.transmigrationLevel!);
}

// ---- goods for points

/**
 * Kinds of upgrades whose material the arena's shop sells for points (`duels`), and those for the camp's shop
 * (`company`)
 */
const { star, huanwu, mount, rune, god, weapon } = growthLines;
const duels = [star, huanwu, mount, rune, god, weapon];
const { pet, fashion, godBook, spirit, meridian, fabao } = growthLines;
const company = [pet, fashion, godBook, spirit, meridian, fabao];

/** Returns the goods for points: an exclusive title, boxes, potions, and some material. */
function forPoints(
  moneyType: number,
  aDay: number,
  [token, count]: readonly [string, number],
  lines: readonly GrowthLine[],
): Goods[] {
  const row = (itemId: string, num: number, days: number): Goods => {
    return { itemId, num, moneyType, moneyNum: Math.round(days * aDay) };
  };
  return [
    row(token, count, TWO_WEEKS),
    { ...row(Chest.GOLD, 1, 0.5), ...daily(2) },
    { ...row(Chest.SILVER, 1, 0.2), ...daily(5) },
    { ...row(Gift.SCROLL, 1, 0.3), ...daily(3) },
    { ...row(Gift.PILL, 5, 0.2), ...daily(3) },
    ...lines.map((line): Goods => {
      const num = Math.max(1, Math.round(POINTS_SHARE * line.supply(LEVEL)));
      const days = (DAYS_FOR_A_SUPPLY * num) / line.supply(LEVEL);
      return { ...row(mainPiece(line), num, days), ...opening(line), ...daily(2) };
    }),
  ];
}

// ---- goods for diamonds

/** Returns goods that are sold without a question, because the player needs them right now. */
const atOnce = (itemId: string, moneyNum: number, limit: number): Goods => ({
  itemId,
  num: 1,
  moneyType: MoneyKind.DIAMONDS_AT_ONCE,
  moneyNum,
  ...daily(limit),
});
const treasure = (itemId: string, num: number, moneyNum: number, more: Partial<Goods>): Goods => ({
  itemId,
  num,
  moneyType: MoneyKind.DIAMONDS,
  moneyNum,
  ...more,
});

const treasures: Goods[] = [
  // Expensive goods, for which players save for some days or weeks.
  ...grandTreasures.map(({ goods: [itemId, num], price }) => treasure(itemId, num, price, once)),
  atOnce('11401', 20, 3),
  atOnce('11321', 30, 5),
  atOnce('11331', 80, 2),
  treasure('12002', 1, 60, daily(2)),
  treasure('10031', 1, 50, daily(1)),
  treasure('10020', 1, 100, daily(1)),
  treasure(Chest.GOLD, 5, 40, daily(1)),
  treasure(Chest.GOLD, 20, 100, { ...daily(1), vipLevel: 1, discount: 0.6 }),
  treasure(Chest.GOLD, 50, 200, { ...daily(1), vipLevel: 3, discount: 0.5 }),
  ...[growthLines.dragonSoul, growthLines.phoenixSoul, growthLines.lookPill].map((line) =>
    treasure(mainPiece(line), 3, Math.round(0.5 * worthOf(line, 3)), { ...once, discount: 0.5 }),
  ),
  treasure(identityCards.name, 1, 200, daily(1)),
  treasure(identityCards.gender, 1, 500, daily(1)),
];
