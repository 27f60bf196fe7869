import { Currency } from './Currency';

/** What something costs, as the tables of goods and encounters say it. */
export const MoneyKind = {
  COINS: 1,
  DIAMONDS: 2,
  ARENA_POINTS: 3,
  CONTRIBUTION: 4,
  /** Diamonds that the player isn't asked about once more. */
  DIAMONDS_AT_ONCE: 5,
} as const;

/** The item that stands for a kind of money in prices. */
export const currencyOf: Partial<Record<number, string>> = {
  [MoneyKind.COINS]: Currency.COIN,
  [MoneyKind.DIAMONDS]: Currency.DIAMOND,
  [MoneyKind.ARENA_POINTS]: Currency.ARENA_POINTS,
  [MoneyKind.CONTRIBUTION]: Currency.CONTRIBUTION,
  [MoneyKind.DIAMONDS_AT_ONCE]: Currency.DIAMOND,
};
