import type { Game } from '#server/Game';
import type { CountedAction } from '#server/rules/ActionCounter';
import type { Player } from '#server/rules/Player';
import type { ItemCount } from '#tables/columns';
import { readPrice } from '#tables/items/readPrice';

/** A step that makes the hero stronger. */
export interface Step {
  /** As rows have it: "10002:5", an item and its count, or several of these. Empty when the step is free. */
  price: string | ItemCount | readonly ItemCount[];
  deed: CountedAction;
  /** What is raised. */
  key: string | number;
  /** Says that the price is missing, if not as everywhere. */
  refusal?: number;
  /** Notes the new level. */
  take(): void;
}

/** Takes one step, or refuses when its price is missing. */
export function takeStep(game: Game, player: Player, step: Step): void {
  const steps = [step];
  takeSteps(game, player, () => steps.pop());
}

/**
 * Takes step after step as long as there is a next one that the player can pay for, and refuses when even the first
 * one's price is missing. The bag's news leaves before the reply, as clients that go on by themselves look into it; the
 * hero's new strength comes after it.
 */
export function takeSteps(game: Game, player: Player, next: () => Step | undefined): void {
  const { goods, actionCounter, strength } = game;
  let price: readonly ItemCount[] = [];
  for (let step = next(), isFirst = true; step; step = next(), isFirst = false) {
    const whole = [...price, ...itemsOf(step)];
    if (isFirst) goods.demand(player, whole, step.refusal);
    else if (!goods.has(player, whole)) break;
    price = whole;
    step.take();
    actionCounter.report(player, step.deed, step.key);
  }
  goods.take(player, price);
  player.after(() => strength.refresh(player));
}

function itemsOf({ price }: Step): readonly ItemCount[] {
  if (typeof price !== 'string' && isList(price)) return price;
  const item = typeof price === 'string' ? readPrice(price) : price;
  return item[0] ? [item] : [];
}

const isList = (price: ItemCount | readonly ItemCount[]): price is readonly ItemCount[] =>
  Array.isArray(price[0]);
