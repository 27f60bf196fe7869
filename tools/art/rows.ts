import type { ArtRow } from './job';
import { readRecords } from './records';

/** Returns the rows of a table that belong to painted pictures, by id. */
export function artRows(table: ArtRow['table']): Record<string, unknown[]> {
  const rows = readRecords()
    .flatMap((record) => record.rows)
    .filter((row) => row.table === table);
  return Object.fromEntries(rows.map(({ id, row }) => [id, row]));
}

/** Returns the paths of all pictures below `resource/zhcn/`, including those that are not painted yet. */
export function artFiles(): Set<string> {
  return new Set(readRecords().flatMap((record) => record.files));
}
