import { mkdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { strToU8, zipSync } from 'fflate';
import type { GameConfig } from '#tables/ConfigUtils';
import { createWorld } from './index';
import { type Rows, type TableName, tableNames } from './Rows';
import resultTexts from './result-texts.json';
import { VERSION } from './settings';
import { bannedWords, nameParts } from './words';

const folder = fileURLToPath(new URL('../../resource/config/', import.meta.url));

/** All files come from beside the page. */
const game: GameConfig = {
  version: VERSION,
  resPrefixes: 'resource/zhcn/',
  skinPrefixes: 'resource/zhcn/',
  resConfig: 'resource/default.res.remote.json',
};

/** Writes the tables and the texts that the game loads at its start. */
export function writeSampleWorld(): void {
  const world = createWorld();
  const { maps, pst, ani } = world;
  const archived = tableNames.filter((name) => name !== 'Function').sort();
  const archive = strToU8(toJson(tables(world, archived)));

  mkdirSync(folder, { recursive: true });
  write('game.json', toJson(game));
  write(
    'basic.json',
    toJson({ ani, pst, maps: Object.values(maps), ...tables(world, ['Function']) }),
  );
  write('cfgs.zip', zipSync({ 'cfgs.json': archive }));
  write('cfgsex.json', '{}');
  write('running.json', toJson(tables(world.running, ['Mall'])));
  write('code.json', toJson(resultTexts));
  write('dirty.json', toJson({ msg: bannedWords.join(';') }));
  write('namelib.json', toJson(nameParts));
}

const tables = (rows: Rows, names: TableName[]): object =>
  Object.fromEntries(names.map((name) => [name, rows.toFile(name)]));

/** A miscalculated number would silently become null. */
function toJson(value: unknown): string {
  return JSON.stringify(value, (key, entry) => {
    if (typeof entry === 'number' && !Number.isFinite(entry)) throw new Error(`${key}: ${entry}`);
    return entry;
  });
}

const write = (name: string, content: string | Uint8Array): void =>
  writeFileSync(folder + name, content);
