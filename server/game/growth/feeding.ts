import { clamp } from '#framework/values/numbers';
import type { Game } from '#server/Game';
import type { CountedAction } from '#server/rules/ActionCounter';
import type { Player } from '#server/rules/Player';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { MISSING_PRICE } from '#tables/items/missingPrice';

/** Chances that a meal counts several times, the rarest first. */
const luckyMeals = [
  { times: 5, chance: 1 / 100 },
  { times: 3, chance: 1 / 30 },
  { times: 2, chance: 1 / 10 },
] as const;

/** A companion that grows by feeding: a pet, a mount or a spirit pet. */
export interface Companion {
  level: number;
  exp: number;
}

/** Sets a companion's level for a developer command, limited to existing levels. */
export function setLevel(companion: Companion, level: number, highest: number): void {
  companion.level = clamp(level, 1, highest);
  companion.exp = 0;
}

export interface Meal {
  price: ItemCount;
  /** Experience of an ordinary meal. */
  experience: number;
  /** Whether to buy food with money if the player doesn't have enough. */
  isAuto: boolean;
  deed: CountedAction;
  /** Returns the experience needed for the next level, or undefined at the highest. */
  need(level: number): number | undefined;
}

/**
 * Feeds a companion once, or refuses if the price is missing. The companion may rise by several levels. Returns the
 * factor of a lucky meal, or 0 for an ordinary one, as clients expect it.
 */
export function feed(game: Game, player: Player, companion: Companion, meal: Meal): number {
  const { goods, actionCounter, strength, random } = game;
  goods.take(player, meal.isAuto ? withPurchase(game, player, meal.price) : [meal.price]);
  const times = rollTimes(random());
  companion.exp += meal.experience * Math.max(1, times);
  climb(companion, meal.need);
  actionCounter.report(player, meal.deed);
  player.after(() => strength.refresh(player));
  return times;
}

/** Returns the price of a meal: as much of the food as the player has, and money for the rest. */
function withPurchase({ goods }: Game, player: Player, [id, count]: ItemCount): ItemCount[] {
  const owned = Math.min(count, goods.count(player, id));
  return [
    [id, owned],
    [Currency.DIAMOND, MISSING_PRICE * (count - owned)],
  ];
}

function rollTimes(luck: number): number {
  let reached = 0;
  return luckyMeals.find(({ chance }) => luck < (reached += chance))?.times ?? 0;
}

function climb(companion: Companion, need: Meal['need']): void {
  for (let full = need(companion.level); full !== undefined; full = need(companion.level)) {
    if (companion.exp < full) return;
    companion.exp -= full;
    companion.level++;
  }
  companion.exp = 0;
}
