import type { ArtRow } from './job';
import { readRecords } from './records';

/** The rows of one table that belong to the painted pictures, by their id. */
export function artRows(table: ArtRow['table']): Record<string, unknown[]> {
  const rows = readRecords()
    .flatMap((record) => record.rows)
    .filter((row) => row.table === table);
  return Object.fromEntries(rows.map(({ id, row }) => [id, row]));
}

/** The paths of all pictures, counted from `resource/zhcn/`. Some may still wait to be painted. */
export function artFiles(): Set<string> {
  return new Set(readRecords().flatMap((record) => record.files));
}
