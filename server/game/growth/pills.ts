import type { Game } from '#server/Game';
import type { CountedAction } from '#server/rules/ActionCounter';
import type { Player } from '#server/rules/Player';
import { refuse } from '#server/rules/refuse';
import type { ItemCount } from '#tables/columns';
import { takeStep } from './raising';

interface Pills {
  kind: number;
  /** How many of each kind have been eaten before. */
  eaten: Partial<Record<number, number>>;
  /** How many of this kind there may be in all. */
  most: number;
  /** What one costs. */
  price: ItemCount;
  deed: CountedAction;
  refusal: number;
}

/** Eats so many pills of a kind, or none when that is too much or they are missing. Returns how many there have been in all. */
export function eatPills(game: Game, player: Player, count: number, pills: Pills): number {
  const { kind, eaten, most, deed, refusal } = pills;
  const [item, each] = pills.price;
  const price: ItemCount = [item, count * each];
  const all = (eaten[kind] ?? 0) + count;
  if (count < 1 || all > most) refuse(refusal);
  const take = () => {
    eaten[kind] = all;
  };
  takeStep(game, player, { price, refusal, deed, key: kind, take });
  return all;
}
