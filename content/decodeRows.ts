import type { Tables } from '#tables/DD';
import { recordClasses } from '#tables/recordClasses';
import type { Rows, TableName } from './Rows';

/** Decodes some tables as the game does, and adds their rows to `tables`. */
export function decodeRows<Name extends TableName, Target extends Pick<Tables, Name>>(
  rows: Rows,
  names: readonly Name[],
  tables: Target,
): Target {
  for (const name of names) {
    const table: Record<string, unknown> = Object.create(null);
    Object.assign(tables, { [name]: table });
    for (const row of rows.toFile(name)) {
      const record = new recordClasses[name]();
      record.decode(row);
      table[record.id] = record;
    }
  }
  return tables;
}
