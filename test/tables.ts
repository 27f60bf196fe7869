import { decodeRows } from '#content/decodeRows';
import { Rows, tableNames } from '#content/Rows';
import { forgetSingletons } from '#framework/core/singleton';
import { $DD } from '#tables/DD';

/** Gives a test tables of its own: `fillTables((rows) => rows.add('Monster', { id: 101 }))`. The others are empty. */
export function fillTables(fill: (rows: Rows) => void): void {
  const rows = new Rows();
  fill(rows);
  forgetSingletons();
  decodeRows(rows, [...tableNames].sort(), $DD);
}
