import { forgetSingletons } from '#framework/core/singleton';
import { $DD } from '#tables/DD';
import { decodeRows } from '#tools/sample-world/decodeRows';
import { Rows, tableNames } from '#tools/sample-world/Rows';

/** Gives a test tables of its own: `fillTables((rows) => rows.add('Monster', { id: 101 }))`. The others are empty. */
export function fillTables(fill: (rows: Rows) => void): void {
  const rows = new Rows();
  fill(rows);
  forgetSingletons();
  decodeRows(rows, [...tableNames].sort(), $DD);
}
