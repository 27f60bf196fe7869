import type { Table } from './DD';

type Key<Row> = (row: Row) => string | number;

/** Indexes rows by a key. Of several rows with the same key, the last one is kept. */
export function indexBy<Row>(rows: readonly Row[], key: Key<Row>): Table<Row> {
  const index: Table<Row> = Object.create(null);
  for (const row of rows) index[key(row)] = row;
  return index;
}

/** Groups rows by a key, in their order. */
export function groupBy<Row>(rows: readonly Row[], key: Key<Row>): Table<Row[]> {
  const groups: Table<Row[]> = Object.create(null);
  for (const row of rows) (groups[key(row)] ??= []).push(row);
  return groups;
}

/** Indexes rows by two keys: by group, and within each group by `key`. */
export function indexGroups<Row>(
  rows: readonly Row[],
  group: Key<Row>,
  key: Key<Row>,
): Table<Table<Row>> {
  const groups: Table<Table<Row>> = Object.create(null);
  for (const row of rows) (groups[group(row)] ??= Object.create(null))[key(row)] = row;
  return groups;
}
