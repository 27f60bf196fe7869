import type { Game } from '#server/Game';
import type { CountedAction } from '#server/rules/ActionCounter';
import type { Player } from '#server/rules/Player';
import type { ItemCount } from '#tables/columns';
import { readPrice } from '#tables/items/readPrice';

/** An upgrade that makes the hero stronger. */
export interface Step {
  /** Price as in table rows: "10002:5", an item with its count, or a list of these. Empty if the step is free. */
  price: string | ItemCount | readonly ItemCount[];
  deed: CountedAction;
  /** Id of the upgraded item, skill or slot, by which `ActionCounter` counts the upgrade. */
  key: string | number;
  /** Error code for a missing price, if it differs from the usual one. */
  refusal?: number;
  /** Saves the new level. */
  take(): void;
}

/** Carries out one upgrade, or refuses if the player can't pay for it. */
export function takeStep(game: Game, player: Player, step: Step): void {
  const steps = [step];
  takeSteps(game, player, () => steps.pop());
}

/**
 * Takes as many upgrade steps as the player can pay for. Refuses if the price of the first one is missing. Changes of
 * the bag are sent before the reply, because clients that continue automatically check the bag. The hero's new strength
 * is sent after the reply.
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
