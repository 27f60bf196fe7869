import type { ItemDTO } from '#framework/net/messages.generated';
import type { TableKey } from '#tables/DD';
import type { Player } from './Player';
import { loadTables } from './tables';

/**
 * Tables change between two runs of the server, and features rely on their rows. So what no table knows any more is out
 * of their sight, until it is known again and its place is free. A feature says so where it declares its record:
 * `(record, player) => hideUnknownIds(player, 'titles.owned', record.owned, 'Title')`.
 */
export function hideUnknownIds(
  { stored }: Player,
  name: string,
  shelf: Partial<Record<number, unknown>>,
  table: TableKey | ((id: number) => unknown),
): void {
  const knows = typeof table === 'string' ? (id: number) => loadTables()[table][id] : table;
  const unknown = (stored.unknown ??= {});
  const things = [...Object.entries(shelf), ...(unknown[name] ?? [])];
  for (const place in shelf) delete shelf[place];
  const aside = things.filter(([place, thing]) => {
    if (place in shelf || !knows(idOf(place, thing))) return true;
    shelf[Number(place)] = thing;
    return false;
  });
  unknown[name] = aside.length > 0 ? aside : undefined;
}

/** Things lie under their own ids, or where they are worn. */
const idOf = (place: string, thing: unknown): number =>
  Number(typeof thing === 'string' ? thing : ((thing as ItemDTO).itemId ?? place));
