import { exchangeToken } from '#tables/balance/eventGifts';
import { festival } from '#tables/balance/festival';
import type { GrowthLine } from '#tables/balance/GrowthLine';
import { growthLines } from '#tables/balance/growth';
import { MAX_LEVEL } from '#tables/balance/levels';
import { pieceOf } from '#tables/balance/materials';
import { item } from '#tables/columns';
import { BoardMove, boardDie } from '#tables/event/boardMoves';
import { PoolShare } from '#tables/event/PoolShare';
import { Currency } from '#tables/items/Currency';
import { identityCards } from '#tables/items/identityCards';
import { BoxCondition, UseKind } from '#tables/items/UseKind';
import { TitleAsks } from '#tables/role/TitleAsks';
import { protections } from '#tables/rune/protections';
import { SCRATCH_CARD } from './items';
import { columnsOf, tableNames } from './Rows';
import type { World } from './World';

/** Columns that contain prices. All other columns with items contain rewards. */
const prices = new Set([
  ...['activation', 'cost', 'price', 'perfectPrice', 'consume', 'expend', 'expend1'],
  ...['itemCost', 'houseCost', 'intimacyCost', 'refreshItem', 'upgradeItems'],
]);

/**
 * Items that need no further use: currencies, experience, points, and items that the player opens, drinks or feeds to a
 * rune
 */
const usedByItself = new Set<number>(
  Object.values(UseKind).filter((kind) => kind !== UseKind.MATERIAL),
);

/** Items of events, and items that exist only to show their picture */
const ofEvents: readonly string[] = [
  boardDie,
  SCRATCH_CARD,
  festival.money,
  festival.card,
  ...Object.values(BoardMove),
  ...Object.values(PoolShare),
];

/** Returns the ids of the items that nobody can obtain, and of those without a use. */
export function idleItems(world: World): { withoutSource: string[]; withoutUse: string[] } {
  const given = new Set(ofEvents);
  const taken = new Set(ofEvents);
  for (const name of tableNames) {
    for (const [key, column] of Object.entries(columnsOf(name))) {
      const { target, ids } = column;
      if (target !== 'goods' || !ids) continue;
      const isPrice =
        prices.has(key) || (key === 'item' && (column === item || name === 'GodRuneRefine'));
      const rows = [...world.of(name), ...world.running.of(name)] as Record<string, unknown>[];
      for (const id of rows.flatMap((row) => ids(row[key])))
        (isPrice ? taken : given).add(String(id));
    }
  }
  for (const line of Object.values(growthLines) as GrowthLine[]) {
    if (!line.material) continue;
    for (let luck = 0; luck < 1; luck += 1 / 16) given.add(pieceOf(line, MAX_LEVEL, luck));
  }
  for (const { limit, value } of world.of('Title'))
    if (limit === TitleAsks.ITEM) taken.add(String(value[0]));
  for (const id of [exchangeToken, ...Object.values(identityCards)]) taken.add(id);
  const items = world.of('Item');
  for (const id in protections) taken.add(id);
  // Players can capture each fragment of a rune from others, so all fragments count as obtainable.
  for (const { compose = [] } of world.of('GodRune')) for (const id of compose) given.add(id);
  // These points count as obtainable, too. They are awarded by code, not by a table.
  for (const points of [Currency.ACTIVITY, Currency.CONTRIBUTION, Currency.ARENA_POINTS])
    given.add(points);
  for (const { value } of world.of('Config')) taken.add(value.split(':')[0]!);
  for (const { conditionType, condition } of items) {
    if (conditionType === BoxCondition.ITEM) taken.add(String(condition[0]));
  }
  return {
    withoutSource: items
      .filter(({ id }) => !given.has(id))
      .map(({ id }) => id)
      .sort(),
    withoutUse: items
      .filter(({ id, type }) => !taken.has(id) && !usedByItself.has(type))
      .map(({ id }) => id)
      .sort(),
  };
}
