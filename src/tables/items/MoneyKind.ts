import { Currency } from './Currency';

/** Kinds of money in the price columns of goods and encounters. */
export const MoneyKind = {
  COINS: 1,
  DIAMONDS: 2,
  ARENA_POINTS: 3,
  CONTRIBUTION: 4,
  /** Payment in diamonds without asking the player first */
  DIAMONDS_AT_ONCE: 5,
} as const;

/** Item id of each kind of money. */
export const currencyOf: Partial<Record<number, string>> = {
  [MoneyKind.COINS]: Currency.COIN,
  [MoneyKind.DIAMONDS]: Currency.DIAMOND,
  [MoneyKind.ARENA_POINTS]: Currency.ARENA_POINTS,
  [MoneyKind.CONTRIBUTION]: Currency.CONTRIBUTION,
  [MoneyKind.DIAMONDS_AT_ONCE]: Currency.DIAMOND,
};
