import { strToU8, zipSync } from 'fflate';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { Processor } from '#engine/files/ResourceManager';
import { resources } from '#engine/files/resources';
import { forgetSingletons, singleton } from '#framework/core/singleton';
import { throwError } from '#framework/log/log';
import { DataParser } from './DataParser';
import { $DD } from './DD';
import { initData } from './registry';

vi.mock('#framework/log/log', () => ({ throwError: vi.fn() }));

let files: Record<string, unknown> = {};
const fixture: Processor = { load: async (_, { name }) => files[name], remove() {} };

/** Adds files to the resource manager, as the start of the game does. */
async function load(contents: Record<string, unknown>): Promise<void> {
  files = contents;
  const names = Object.keys(contents);
  const entries = names.map((name) => ({ name, type: 'fixture', url: name }));
  resources.addConfig({ resources: entries, groups: { fixtures: names } }, '');
  await resources.loadGroup('fixtures');
}

const archive = (tables: object, entry = 'cfgs.json'): ArrayBuffer =>
  zipSync({ [entry]: strToU8(JSON.stringify(tables)) }).buffer as ArrayBuffer;

let parser: DataParser;
beforeEach(() => {
  resources.setProcessor('fixture', fixture);
  initData();
  parser = singleton(DataParser);
});
afterEach(() => {
  for (const name of Object.keys(files)) resources.destroyRes(name);
  for (const key of Object.keys($DD)) delete ($DD as Record<string, unknown>)[key];
  forgetSingletons();
  vi.mocked(throwError).mockClear();
});

/** Rows of camp leaders: id, name, limit. */
it.each([
  [
    'its rows are found by id',
    [
      [2, 'b'],
      [1, 'a'],
    ],
    { 1: 'a', 2: 'b' },
    0,
  ],
  [
    'the later of two rows with the same id counts',
    [
      [1, 'a'],
      [1, 'b'],
    ],
    { 1: 'b' },
    0,
  ],
  ['a table without rows stays empty', [], {}, 0],
  ['a broken row is left out', [[1, 'a'], null, [3, 'c'], null], { 1: 'a', 3: 'c' }, 1],
  ['rows without an id are left out', [[null, 'a'], [], [3, 'c']], { 3: 'c' }, 1],
])('reads a table: %s', async (_, rows, names, faults) => {
  await load({ basic: { Leader: rows, Unheard: [[1]], leader: [[9]], TribeType: [[1, '甲']] } });
  parser.forBasic('basic');
  const found = Object.entries($DD.Leader).map(([id, leader]) => [id, leader!.name]);
  expect(Object.fromEntries(found)).toEqual(names);
  expect(Object.keys($DD)).toEqual(['Leader', 'TribeType']);
  expect(throwError).toHaveBeenCalledTimes(faults);
  expect(resources.getRes('basic')).toBeUndefined();
});

it('adds table rows that the client itself defines, and keeps a loaded table if a later file contains null for it', async () => {
  await load({
    basic: {
      Function: [
        [373, 2, 'a|b', 0, 1],
        [5, 0, 'a|b', 0, 8700],
      ],
    },
  });
  parser.forBasic('basic');
  expect($DD.Function[373]).toMatchObject({ close: 0, containerID: 8100 });
  expect($DD.Function[378]).toMatchObject({ close: 0, containerID: 8900 });
  await load({ basic: { Function: null } });
  parser.forBasic('basic');
  expect($DD.Function[5]).toBeDefined();
});

it.each([
  ['that is cut off', archive({ Leader: [[1]] }).slice(0, 40)],
  ['that lacks the file with the tables', archive({ Leader: [[1]] }, 'other.json')],
  ['in which one table is only a number', archive({ Leader: [[1, 'b']], Rank: 5 })],
])('rejects an archive of tables %s, and loads a valid archive afterwards', async (_, broken) => {
  await load({ cfgs: broken });
  await expect(parser.forCfgs('cfgs')).rejects.toThrow();
  expect($DD.Leader).toBeUndefined();
  await load({ cfgs: archive({ Leader: [[1, 'a']] }) });
  await parser.forCfgs('cfgs');
  expect($DD.Leader[1]!.name).toBe('a');
});

it('adds extra rows to the existing table', async () => {
  await load({
    basic: {
      Leader: [
        [1, 'a'],
        [2, 'b'],
      ],
    },
    cfgsex: { Leader: [[2, 'c']], Rank: [[1]] },
  });
  parser.forBasic('basic');
  const held = $DD.Leader;
  parser.assignCfgs('cfgsex');
  expect([held[1]!.name, held[2]!.name]).toEqual(['a', 'c']);
  expect($DD.Rank[1]).toBeDefined();
});

it('reads tables that arrive during the game, and ignores further files once all tables are complete', async () => {
  parser.forRunning('running');
  expect(parser.isFinished).toBe(false);
  await load({ running: { Mall: [[1], [2]] } });
  parser.forRunning('running');
  expect(Object.keys($DD.Mall)).toEqual(['1', '2']);
  expect(parser.isFinished).toBe(true);
  await load({ running: { Mall: [] } });
  parser.forRunning('running');
  expect(Object.keys($DD.Mall)).toEqual(['1', '2']);
});
