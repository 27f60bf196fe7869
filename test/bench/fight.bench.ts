import '../canvas';
import '../navigator';
import type { Point } from '#engine/geometry';
import { ticker } from '#engine/time/ticker';
import { Battlefield } from '#server/fight/Battlefield';
import { Fighter } from '#server/fight/Fighter';
import { Hero } from '#server/fight/Hero';
import { Monster } from '#server/fight/Monster';
import { Realm } from '#server/fight/Realm';
import { newRole } from '#server/game/boot/newRole';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import type { MapInfo } from '#world/map/MapInfo';
import { MapManager } from '#world/map/MapManager';
import { upperFeatures } from '#world/upperFeatures';
import { createHero, leaveWorld, line } from '../field';

const FRAME_MS = 1000 / 60;
const WARM_UP = 600;
const FRAMES = 1800;
/** Number of runs. The fastest counts, because other processes disturb the rest. */
const RUNS = 5;
const MAP = 2001;
const FIRST_ROBOT = 1_000_000;
/** Hit points with which no unit dies */
const ENDLESS = 1e12;

let now = Date.now();
Date.now = () => now;
/** Milliseconds that the server has worked so far. They are subtracted, because only the client is measured. */
let serverTime = 0;

/**
 * Measures which share of a frame's time the client needs for a fight, without drawing it. Robots of the hero's party
 * fight as many monsters.
 */
export function fight(): Record<string, number> {
  const large = measureCalmly(50);
  const small = measureCalmly(25);
  return {
    'mean in % of a frame': percent(mean(large)),
    '99th percentile in %': percent(highest(large)),
    '100 units by 50': mean(large) / mean(small),
  };
}

const percent = (ms: number): number => (100 * ms) / FRAME_MS;
const mean = (times: number[]): number => times.reduce((sum, time) => sum + time) / times.length;

/** Returns the time that only one frame in a hundred exceeds. */
const highest = (times: number[]): number => times[Math.floor(0.99 * FRAMES)]!;

function measureCalmly(count: number): number[] {
  const runs = Array.from({ length: RUNS }, () => measure(count));
  return runs.reduce((calmest, run) => (highest(run) < highest(calmest) ? run : calmest));
}

/** Returns the times of all frames, the shortest first. */
function measure(count: number): number[] {
  const field = startFight(count);
  const times: number[] = [];
  for (let frame = 0; frame < WARM_UP + FRAMES; frame++) {
    now += FRAME_MS;
    if (frame % 6 === 0) serve(() => line.deliver(field.advance()));
    const before = serverTime;
    const began = performance.now();
    ticker.step();
    const time = performance.now() - began - (serverTime - before);
    if (frame >= WARM_UP) times.push(time);
  }
  return times.sort((a, b) => a - b);
}

function serve(work: () => void): void {
  const began = performance.now();
  work();
  serverTime += performance.now() - began;
}

function startFight(count: number): Battlefield {
  leaveWorld();
  const realm = new Realm($DD, Date.now, Math.random);
  const field = new Battlefield(realm, MAP, $DD.maps[$DD.MapLine[MAP]!.resPath]!);
  const hero = new Hero(realm, {
    userId: '',
    serverId: 1,
    role: createHero(),
    petId: 101,
    coin: 0,
    diamond: 0,
  });
  hero.hp = ENDLESS;
  upperFeatures.challengeFubenProxy = { playList2: [hero] };
  line.enter(field, hero);
  const { answer } = line;
  line.answer = (cmd, record) => serve(() => answer(cmd, record));
  ticker.step();
  MapManager.changeMap(MapType.TEAM_DUNGEON);
  const cells = spread(field.map, 2 * count);
  addMonsters(field, cells.slice(0, count));
  addRobots(field, hero, cells.slice(count));
  return field;
}

/** Returns `count` walkable cells all over the map. */
function spread(map: MapInfo, count: number): Point[] {
  const free: Point[] = [];
  for (let y = 0; y < map.rows; y++) {
    for (let x = 0; x < map.columns; x++) if (map.getWalk(x, y) > 0) free.push({ x, y });
  }
  const step = Math.floor(free.length / count);
  return Array.from({ length: count }, (_, i) => free[((i * 7) % count) * step]!);
}

function addMonsters(field: Battlefield, cells: readonly Point[]): void {
  const row = field.realm.tables.Monster[101]!;
  const monsters = cells.map((cell) => new Monster(field.realm.nextId(), row, cell));
  for (const monster of monsters) monster.hp = ENDLESS;
  field.addMonsters(monsters);
}

function addRobots(field: Battlefield, hero: Hero, cells: readonly Point[]): void {
  cells.forEach((cell, index) => {
    const role = newRole({ id: FIRST_ROBOT + index, name: '', level: 10 });
    const stored = { userId: '', serverId: 1, role, petId: 101, coin: 0, diamond: 0 };
    field.addFighter(new Fighter(field.realm, stored, { team: hero.team, driver: hero }), cell);
  });
  line.deliver(field.takeMessages());
}
