import { decodeRows } from '#content/decodeRows';
import { Rows, tableNames } from '#content/Rows';
import { forgetSingletons } from '#framework/core/singleton';
import { $DD } from '#tables/DD';

/** Gives a test its own tables: `fillTables((rows) => rows.add('Monster', { id: 101 }))`. All others are empty. */
export function fillTables(fill: (rows: Rows) => void): void {
  const rows = new Rows();
  fill(rows);
  forgetSingletons();
  decodeRows(rows, [...tableNames].sort(), $DD);
}
