import type { ItemDTO } from '#framework/net/messages.generated';
import type { TableKey } from '#tables/DD';
import type { Player } from './Player';
import { loadTables } from './tables';

/**
 * Hides ids whose table row is missing, because features rely on the rows. They are restored once the row is back,
 * unless their place has been taken. Features call this where they declare a record:
 * `(record, player) => hideUnknownIds(player, 'titles.owned', record.owned, 'Title')`.
 */
export function hideUnknownIds(
  { stored }: Player,
  name: string,
  entries: Partial<Record<number, unknown>>,
  table: TableKey | ((id: number) => unknown),
): void {
  const knows = typeof table === 'string' ? (id: number) => loadTables()[table][id] : table;
  const unknown = (stored.unknown ??= {});
  const all = [...Object.entries(entries), ...(unknown[name] ?? [])];
  for (const place in entries) delete entries[place];
  const hidden = all.filter(([place, thing]) => {
    if (place in entries || !knows(idOf(place, thing))) return true;
    entries[Number(place)] = thing;
    return false;
  });
  unknown[name] = hidden.length > 0 ? hidden : undefined;
}

/** Returns the id of an entry. Some records are keyed by that id, others by the place where an item is worn. */
const idOf = (place: string, thing: unknown): number =>
  Number(typeof thing === 'string' ? thing : ((thing as ItemDTO).itemId ?? place));
