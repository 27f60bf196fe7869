/*
 * Compares the loading of generated tables with a bare `JSON.parse` of the same text. The archive
 * is built from the column definitions, so its rows have the shape that the record classes
 * describe. The index classes are imported before the timing starts, so the ratio contains the
 * work on the data but not the loading of modules.
 */
import '../navigator';
import { readdirSync } from 'node:fs';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { columnsOf, type TableName, tableNames } from '#content/Rows';
import { resources } from '#engine/files/resources';
import { forgetSingletons, singleton } from '#framework/core/singleton';
import { BaseDB } from '#tables/BaseDB';
import * as columns from '#tables/columns';
import { DataParser } from '#tables/DataParser';
import { $DD } from '#tables/DD';
import { recordClasses } from '#tables/recordClasses';
import { initData } from '#tables/registry';
import { medianTimes } from './medianTimes';

const ROUNDS = 25;
const ROWS = 60_000;
/** Number of rows in each table that is not in `largeTables`, which contain nearly all rows. */
const SMALL_TABLE = 100;
const largeTables: TableName[] = [
  'Equipment',
  'EquipmentStars',
  'EquipmentStrengthen',
  'GodRuneRefine',
  'GodRuneStrengthen',
  'HouseSkill',
  'Item',
  'MainTask',
  'Meridians',
  'Monster',
  'Mount',
  'Shengti',
  'Shenjue',
  'SkillUpgrade',
];

/**
 * Returns the time that the game needs to load tables of their real size, divided by the time to parse their text
 * alone.
 */
export async function tables(): Promise<Record<string, number>> {
  const text = JSON.stringify(createArchive());
  const indexes = await findIndexes();
  // Stands in for the game's files: each call parses the text anew, whatever is asked for, so no
  // round gets rows that an earlier one has changed.
  resources.getRes = () => JSON.parse(text);
  $DD.maps = {};

  const load = (): void => {
    // Every round must begin without the instances of the round before.
    forgetSingletons();
    initData();
    singleton(DataParser).forBasic('archive');
    for (const index of indexes) singleton(index);
  };
  const [parsing, loading] = medianTimes([() => JSON.parse(text), load], ROUNDS);
  return { load: loading / parsing };
}

/** Returns the index classes of all tables. */
async function findIndexes(): Promise<(new () => BaseDB)[]> {
  // The slash at the end of the URL is needed, because the file names are appended directly to
  // `folder`.
  const folder = fileURLToPath(new URL('../../src/tables/', import.meta.url));
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const modules = files
    .filter((file) => /(DB|Parse)\.ts$/.test(file))
    .map((file) => import(pathToFileURL(folder + file).href));
  // Modules export other things, too. The first filter leaves only functions, because reading
  // `prototype` of an undefined export would throw. The second drops `BaseDB` itself, whose
  // prototype is not an instance of it.
  return (await Promise.all(modules))
    .flatMap((module) => Object.values(module))
    .filter((type): type is new () => BaseDB => (type as object | undefined) instanceof Function)
    .filter((type) => type.prototype instanceof BaseDB);
}

function createArchive(): Record<string, unknown[][]> {
  return Object.fromEntries(
    [...tableNames].sort().map((name) => {
      // `row + place` makes neighbouring cells differ: the third cell of row 3 gets n = 5.
      const rows = Array.from({ length: sizeOf(name) }, (_, row) =>
        Object.entries(columnsOf(name)).map(([key, column], place) =>
          key === 'id' ? idOf(name, row) : cellOf(column, row + place),
        ),
      );
      return [name, rows];
    }),
  );
}

function sizeOf(name: string): number {
  if (!largeTables.includes(name as TableName)) return SMALL_TABLE;
  // The large tables share equally what the small ones leave of `ROWS`. With 114 tables, for
  // example, 100 small ones take 10,000 rows, and each of the 14 large ones gets 3,571.
  const small = SMALL_TABLE * (tableNames.length - largeTables.length);
  return Math.floor((ROWS - small) / largeTables.length);
}

/**
 * Text ids count from 10001 and numeric ones from 1. `cellOf` relies on both starts for its
 * references.
 */
function idOf(name: TableName, row: number): string | number {
  const { id } = recordClasses[name].columns;
  return typeof id.empty === 'string' ? String(10001 + row) : row + 1;
}

/** Returns a value for a column. Columns that refer to other rows contain a valid id. */
function cellOf(column: columns.Column, n: number): unknown {
  // Particular columns are recognized by identity first, because the checks further down look only
  // at the type of `empty`.
  if (column === columns.item) return ['10001', n * 37];
  if (column === columns.items)
    return n % 2
      ? []
      : [
          ['10001', n % 90],
          ['10002', 5],
        ];
  if (column === columns.bool) return n % 2;
  if (column === columns.cost) return '10001:5';
  if (column === columns.clock) return '20:00';
  if (typeof column.empty === 'string') return `装备强化材料${n % 900}`;
  if (typeof column.empty !== 'number') return [];
  // Stays within 1 to 100, the numeric ids that even a small table has: n = 250 gives 51.
  if (column.target) return 1 + (n % SMALL_TABLE);
  return n % 60;
}
