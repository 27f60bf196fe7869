import { strFromU8, unzipSync } from 'fflate';
import { resources } from '#engine/files/resources';
import { ScreenId } from '#framework/core/ScreenId';
import { LayerId } from '#framework/layers/LayerId';
import { throwError } from '#framework/log/log';
import { $DD, type Table, type TableKey } from './DD';
import { defineLazy } from './defineLazy';
import type { TableRecord } from './record';

/** Converts the content of a file to a table. */
export type Parser = (value: any) => Table<unknown>;
type Files = Record<string, any>;

const ARCHIVE_ENTRY = 'cfgs.json';
/**
 * Rows of the `Function` table for screens that only some channels have: id, whether it is closed, help, type, layer.
 */
const CLIENT_MODULES = [
  [ScreenId.WEB_KFO_ICONS, 0, '', 0, LayerId.MAIN_SCREEN],
  [ScreenId.FAVORITE_MICRO_PANEL, 0, '', 0, LayerId.OVER_PANELS],
  [ScreenId.AUTHENTICATE_PANEL, 0, '', 0, LayerId.OVER_PANELS],
  [ScreenId.FOLLOW, 0, '', 0, LayerId.OVER_PANELS],
  [ScreenId.INVITE, 0, '', 0, LayerId.OVER_PANELS],
  [ScreenId.VQ_CHARGE_BAG, 0, '', 0, LayerId.OVER_PANELS],
];

/** Fills `$DD` from the table files, and releases each file after reading it. */
export class DataParser {
  /** Whether the last file has been read. Nothing is parsed after that. */
  isFinished = false;
  private readonly parsers = new Map<string, Parser>();

  regParser(key: string, parser: Parser): void {
    this.parsers.set(key, parser);
  }

  regCommonParser(key: string, type: new () => TableRecord, idField = 'id'): void {
    this.regParser(key, (rows: unknown[][]) =>
      decodeTable(key, rows, (row, table) => {
        const record = new type();
        record.decode(row);
        const id = (record as Files)[idField];
        if (id === undefined || id === null || id === '') throw new Error('The row has no id.');
        table[id] = record;
      }),
    );
  }

  forBasic(name: string): void {
    const basic = resources.getRes<Files>(name)!;
    basic.Function?.push(...CLIENT_MODULES);
    this.parse(basic);
    resources.destroyRes(name);
  }

  /** Reads the archive of tables. Rejects if it is damaged, and releases it, so that it can be loaded again. */
  async forCfgs(name: string): Promise<void> {
    try {
      this.parse(unpack(resources.getRes<ArrayBuffer>(name)!));
    } catch (error) {
      throwError(`The tables of "${name}" cannot be read.`, error as Error);
      throw error;
    } finally {
      resources.destroyRes(name);
    }
  }

  /** Adds the records of a file to the existing tables. */
  assignCfgs(name: string): void {
    this.parse(resources.getRes<Files>(name)!, (key, decode) => {
      if ($DD[key]) Object.assign($DD[key], decode());
      else replace(key, decode);
    });
    resources.destroyRes(name);
  }

  /** Reads the last file with tables. Does nothing until the file is loaded, so that the next call can try again. */
  forRunning(name: string): void {
    const running = resources.getRes<Files>(name);
    if (!running) return;
    this.parse(running);
    resources.destroyRes(name);
    this.parsers.clear();
    this.isFinished = true;
  }

  /** Replaces all tables of a file, or none if one of them is damaged. Each table is decoded when it is first read. */
  private parse(files: Files, store = replace): void {
    const tables = Object.entries(files).filter(([key, value]) => value && this.parsers.has(key));
    const damaged = tables.find(([, value]) => typeof value !== 'object');
    if (damaged) throw new Error(`Table ${damaged[0]} has no rows.`);
    for (const [key, value] of tables) {
      const parser = this.parsers.get(key)!;
      store(key as TableKey, () => parser(value));
    }
  }
}

/**
 * Creates a table by passing each row to `add`. Rows for which it throws an error are left out and reported together.
 */
export function decodeTable<Row>(
  key: string,
  rows: readonly Row[],
  add: (row: Row, table: Table<unknown>) => void,
): Table<unknown> {
  const table: Table<unknown> = Object.create(null);
  const faults: { row: Row; error: Error }[] = [];
  for (const row of rows) {
    try {
      add(row, table);
    } catch (error) {
      faults.push({ row, error: error as Error });
    }
  }
  if (faults.length > 0) {
    const { row, error } = faults[0]!;
    const first = JSON.stringify(row);
    throwError(`Table ${key}: ${faults.length} rows left out, the first is ${first}`, error);
  }
  return table;
}

const replace = (key: TableKey, decode: () => Table<unknown>): void => defineLazy($DD, key, decode);

function unpack(archive: ArrayBuffer): Files {
  const isTables = (file: { name: string }) => file.name === ARCHIVE_ENTRY;
  const entry = unzipSync(new Uint8Array(archive), { filter: isTables })[ARCHIVE_ENTRY];
  if (!entry) throw new Error(`The archive has no ${ARCHIVE_ENTRY}.`);
  return JSON.parse(strFromU8(entry));
}
