/*
 * Tests the written data files by loading them through the client's own resource manager and
 * parser, so the tests see the tables as the client does. The setup before each test fills $DD,
 * and the tests then read $DD directly or through singletons that use it. Errors that the client
 * only logs count as failures, too, because the logger is replaced by a spy that is checked after
 * each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { resources } from '#engine/files/resources';
import { forgetSingletons, singleton } from '#framework/core/singleton';
import { throwError } from '#framework/log/log';
import { DataParser } from '#tables/DataParser';
import { $DD } from '#tables/DD';
import { EquVO } from '#tables/equipment/EquVO';
import { GemVO } from '#tables/equipment/GemVO';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { ItemVO } from '#tables/items/ItemVO';
import { MapLineDB } from '#tables/map/MapLineDB';
import { MonsterType } from '#tables/map/MonsterCfg';
import { PetEquipVO } from '#tables/pet/PetEquipVO';
import { initData } from '#tables/registry';
import { GodRuneVO } from '#tables/rune/GodRuneVO';
import { ConfigDB } from '#tables/texts/ConfigDB';
import { MapInfo } from '#world/map/MapInfo';
import { AniInfo } from '#world/render/frames/AniInfo';
import { PstInfo } from '#world/render/frames/PstInfo';
import { tableNames } from './Rows';
import { worldFiles } from './write';

// Vitest moves this call above the imports, so the client's modules already receive the spies when
// they load.
vi.mock('#framework/log/log', () => ({ throwError: vi.fn(), traceRelease: vi.fn() }));

/** Loads the files with the game's own resource manager, in the order in which the game loads them at its start. */
beforeEach(async () => {
  const files = worldFiles();
  resources.setProcessor('written', {
    async load(_, { url }) {
      const file = files[url]!;
      // Text files are parsed as JSON, and binary ones such as the zip archive are handed over as
      // a raw buffer.
      return typeof file === 'string' ? JSON.parse(file) : file.buffer;
    },
    remove() {},
  });
  const entry = (name: string, url: string) => ({ name, url, type: 'written' });
  const entries = [
    entry('basic', 'basic.json'),
    entry('cfgs', 'cfgs.zip'),
    entry('cfgsex', 'cfgsex.json'),
    entry('running', 'running.json'),
  ];
  resources.addConfig(
    { resources: entries, groups: { tables: entries.map(({ name }) => name) } },
    '',
  );
  await resources.loadGroup('tables');
  initData({ maps: MapInfo, pst: PstInfo, ani: AniInfo });
  const parser = singleton(DataParser);
  parser.forBasic('basic');
  await parser.forCfgs('cfgs');
  // The file 'running' is loaded as a resource but not parsed here, so that the first test can do
  // this itself and compare the shops before and after.
  parser.assignCfgs('cfgsex');
});
afterEach(() => {
  expect(throwError).not.toHaveBeenCalled();
  // Singletons would otherwise keep their state from one test to the next.
  forgetSingletons();
});

it('writes all data tables that the client needs, and loading the later files keeps the table of shops', () => {
  // The names 'ani', 'maps' and 'pst' are added because they come from initData and not from the
  // written tables.
  expect(Object.keys($DD).sort()).toEqual([...tableNames, 'ani', 'maps', 'pst'].sort());
  expect(ConfigDB.getValue(0)).toBe('1.0.0');
  const shops = $DD.Mall;
  expect(Object.values(shops).map((shop) => shop!.position)).toEqual([2, 1, 3, 4, 5]);
  singleton(DataParser).forRunning('running');
  expect($DD.Mall).toEqual(shops);
});

it('the health bar of every boss has a number of layers that is a multiple of three', () => {
  const bosses = Object.values($DD.Monster).filter(
    (row) => row!.type === MonsterType.BOSS || row!.type === MonsterType.HUMAN,
  );
  // Without this check, the next one would also pass if the filter found no boss at all.
  expect(bosses.length).toBeGreaterThan(0);
  // Zero is excluded separately because it is a multiple of three as well. Comparing the rows with
  // an empty list shows the offending ones when the test fails.
  expect(bosses.filter((row) => row!.hpNum <= 0 || row!.hpNum % 3 !== 0)).toEqual([]);
});

/**
 * The pattern picks up new classes by their file names, without a change to this test.
 */
const indexes = import.meta.glob<Record<string, new () => object>>(
  ['../../src/tables/**/*DB.ts', '../../src/tables/**/*Parse.ts', '!**/BaseDB.ts'],
  { eager: true },
);
/**
 * Each export becomes a pair of its name and value. The name fills the %s in the title, and
 * exports that are not functions are dropped.
 */
const classes = Object.values(indexes)
  .flatMap(Object.entries)
  .filter(([, each]) => typeof each === 'function');
// There is no expectation here: the test fails if the constructor throws, or if afterEach finds a
// logged error.
it.each(classes)("creates an instance of %s, which reads the game's data tables", (_, index) => {
  singleton(index);
});

it.each([
  ['10002', ItemVO],
  ['20101', EquVO],
  ['30101', GemVO],
  ['40101', GodRuneVO],
  ['50101', PetEquipVO],
  ['60101', EquVO],
])(
  'the client can create item %s from a server message, from a text and from an array',
  (id, type) => {
    const goods = singleton(GoodsConfigParse);
    const fromServer = goods.getItemVOByItemDTO({ itemId: id, guid: 7, count: 3, rareLevel: 99 })!;
    expect(fromServer).toMatchObject({ itemId: id, guid: 7, count: 3 });
    // The server message claims rarity 99, but the value from the item's configuration has to win.
    expect(fromServer.rareLevel).toBe(fromServer.cfg.rareLevel);
    // The first digit of an id is the item's type: '30101' has type 3.
    expect(fromServer.cfg.itemType).toBe(Number(id[0]));
    for (const item of [
      fromServer,
      goods.getItemVOByStr(`${id}:3`),
      goods.getItemVOByArr([id, 3]),
    ]) {
      // Comparing constructors is stricter than instanceof, which would also accept a subclass.
      expect(item!.constructor).toBe(type);
      expect(item!.getItemDesc()).toBe(`${fromServer.getName()}x3`);
    }
  },
);

it.each([1001, 1002, 2001, 2002])(
  'places the monsters and the hero of map %s on walkable cells',
  (id) => {
    const map = singleton(MapLineDB).getMapInfo(id)!;
    const cells = [map.birthPoint!, ...Object.values(map.monsterList).flat()];
    for (const [column, row] of cells) expect(map.getWalk(column, row)).toBeGreaterThan(0);
    const groups = Object.keys(map.monsterList).length;
    // Each entry in the map's list of monsters needs a group of places, but there may be more
    // groups than entries.
    expect($DD.MonsterPoint[id]!.monsterlist.length).toBeLessThanOrEqual(groups);
    expect(map.width).toBeGreaterThan(640);
    expect(map.height).toBeGreaterThan(1136);
  },
);

it('each attack animation contains exactly one hit, as the server expects', () => {
  const attackers = [
    ...Object.values($DD.Monster).map((monster) => monster!.pst),
    'NA10',
    'NA11',
    'pet_01',
  ];
  for (const pst of attackers) {
    const { frames } = $DD.pst[pst]!;
    // Attack 11 is expected for every attacker, while 12 and 13 are optional and skipped if
    // absent.
    const attacks = [frames[11]!, frames[12], frames[13]].filter((attack) => attack !== undefined);
    const hits = attacks.map((attack) => attack.frames.filter(({ e }) => e > 0).length);
    // With two attacks the expected value is [1, 1]; a second hit in the first one would give [2,
    // 1] and fail with the figure's name.
    expect(hits, pst).toEqual(attacks.map(() => 1));
  }
});
