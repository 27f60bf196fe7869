import type { Game } from '#server/Game';
import type { Records } from '#server/store/Store';
import type { Player } from './Player';

/**
 * What a feature keeps in each role: `const box = roleRecord('mail', () => ({ mails: [] }))`, then `box(player).mails`.
 * Whatever a stored record lacks, because it is older than the feature or than one of its fields, begins as in `begin`.
 * Tables change between two runs of the server: where features rely on rows that the record names, `mend` looks whether
 * they are still there.
 */
export function roleRecord<T extends object>(
  name: string,
  begin: (player: Player) => T,
  mend?: (record: T, player: Player) => void,
): (player: Player) => T {
  const complete = completer(name, begin, mend);
  return (player) => complete((player.stored.records ??= {}), player);
}

/** Numbers by id, as messages carry them. */
export const entriesOf = (numbers: Partial<Record<number, number>>) =>
  Object.entries(numbers).map(([key, value]) => ({ key: Number(key), value: value! }));

/** The same for what belongs to no role, such as camps and ranks. */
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
