import { forgetSingletons } from '#framework/core/singleton';
import { $DD } from '#tables/DD';
import { recordClasses } from '#tables/recordClasses';
import { Rows, tableNames } from '#tools/sample-world/Rows';

/** Gives a test tables of its own: `fillTables((rows) => rows.add('Monster', { id: 101 }))`. The others are empty. */
export function fillTables(fill: (rows: Rows) => void): void {
  const rows = new Rows();
  fill(rows);
  forgetSingletons();
  const tables = $DD as Record<string, Record<string, unknown>>;
  for (const name of [...tableNames].sort()) {
    const table: Record<string, unknown> = Object.create(null);
    tables[name] = table;
    for (const row of rows.toFile(name)) {
      const record = new recordClasses[name]();
      record.decode(row);
      table[record.id] = record;
    }
  }
}
