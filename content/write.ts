import { mkdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { strToU8, zipSync } from 'fflate';
import type { GameConfig } from '#tables/ConfigUtils';
import { createWorld } from './index';
import { type Rows, type TableName, tableNames } from './Rows';
import resultTexts from './result-texts.json';
import { VERSION } from './settings';
import { bannedWords, nameParts } from './words';

const folder = fileURLToPath(new URL('../resource/config/', import.meta.url));

/** Settings of the game. All files are loaded from the page's own site. */
const game: GameConfig = {
  version: VERSION,
  resPrefixes: 'resource/zhcn/',
  skinPrefixes: '',
  resConfig: 'resource/default.res.remote.json',
};

/** Returns the files that the game loads at its start, by name: tables, settings and texts. */
export function worldFiles(): Record<string, string | Uint8Array> {
  const world = createWorld();
  const { maps, pst, ani } = world;
  const archived = tableNames.filter((name) => name !== 'Function').sort();
  const archive = strToU8(toJson(tables(world, archived)));
  return {
    'game.json': toJson(game),
    'basic.json': toJson({ ani, pst, maps, ...tables(world, ['Function']) }),
    // The archive is not compressed, because the web server compresses all files. Compressing only once makes the
    // download half as large.
    'cfgs.zip': zipSync({ 'cfgs.json': archive }, { level: 0 }),
    'cfgsex.json': '{}',
    'running.json': toJson(tables(world.running, world.running.names)),
    // Texts for the result codes of the server's replies. All screens use the same ones.
    'code.json': toJson(resultTexts),
    'dirty.json': toJson({ msg: bannedWords.join(';') }),
    'namelib.json': toJson(nameParts),
  };
}

export function writeContent(): void {
  mkdirSync(folder, { recursive: true });
  for (const [name, content] of Object.entries(worldFiles())) writeFileSync(folder + name, content);
}

const tables = (rows: Rows, names: TableName[]): object =>
  Object.fromEntries(names.map((name) => [name, rows.toFile(name)]));

/** Converts a value to JSON. Throws for `NaN`, which would become null. */
function toJson(value: unknown): string {
  return JSON.stringify(value, (key, entry) => {
    if (typeof entry === 'number' && !Number.isFinite(entry)) throw new Error(`${key}: ${entry}`);
    return entry;
  });
}
