import type { Game } from '#server/Game';
import type { CountedAction } from '#server/rules/ActionCounter';
import type { Player } from '#server/rules/Player';
import { refuse } from '#server/rules/refuse';
import type { ItemCount } from '#tables/columns';
import { takeStep } from './raising';

interface Pills {
  kind: number;
  /** Number of pills that the player has already taken, by kind of pill. */
  eaten: Partial<Record<number, number>>;
  /** Maximum number of pills of this kind that a player can take. */
  most: number;
  /** Price of one pill. */
  price: ItemCount;
  deed: CountedAction;
  refusal: number;
}

/** Takes a number of pills, or refuses if that is too many or some are missing. Returns the total number taken. */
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
