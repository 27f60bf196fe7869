import type { Game } from '#server/Game';
import type { Records } from '#server/store/Store';
import type { Player } from './Player';

/**
 * Declares the data that a feature saves for each role: `const box = roleRecord('mail', () => ({ mails: [] }))`, then
 * `box(player).mails`.
 * Fields that are missing in older saved data start with the values of `begin`. `mend` may correct the data after
 * loading, for example if table rows have disappeared.
 */
export function roleRecord<T extends object>(
  name: string,
  begin: (player: Player) => T,
  mend?: (record: T, player: Player) => void,
): (player: Player) => T {
  const complete = completer(name, begin, mend);
  return (player) => complete((player.stored.records ??= {}), player);
}

/** Converts numbers by id to the list that messages contain. */
export const entriesOf = (numbers: Partial<Record<number, number>>) =>
  Object.entries(numbers).map(([key, value]) => ({ key: Number(key), value: value! }));

/** Like `roleRecord`, for data that belongs to no role, such as camps and rankings. */
export function worldRecord<T extends object>(
  name: string,
  begin: (game: Game) => T,
): (game: Game) => T {
  const complete = completer(name, begin);
  return (game) => complete(game.store.world, game);
}

function completer<T extends object, Owner>(
  name: string,
  begin: (owner: Owner) => T,
  mend?: (record: T, owner: Owner) => void,
) {
  const complete = new WeakSet<object>();
  return (records: Records, owner: Owner): T => {
    const record = records[name];
    if (record && complete.has(record)) return record as T;
    const whole = { ...begin(owner), ...record };
    complete.add(whole);
    records[name] = whole;
    mend?.(whole, owner);
    return whole;
  };
}
