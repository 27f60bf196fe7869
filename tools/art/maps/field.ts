import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';
import { between, pick, type Random, seededRandom } from '../random';
import { Area } from './Area';
import {
  paintFallenLeaf,
  paintFlowers,
  paintMeadow,
  paintRoad,
  paintSunlight,
  paintTufts,
} from './ground';
import type { Land } from './lands';
import type { Mood } from './moods';
import { type PaintedMap, walkGrid } from './PaintedMap';
import { CELL_HEIGHT, CELL_WIDTH, centreOf, type MapId, type Place, places } from './places';
import { paintBridge } from './props/bridges';
import { gate, pavilion, screenWall, stoneLantern } from './props/buildings';
import { banner, campfire, groundedSword, stele, tent, wishingTree } from './props/landmarks';
import { rock, waterfall } from './props/stones';
import { bamboo, broadTree, bush, pine } from './props/trees';
import { Scenery } from './Scenery';
import { curveThrough, glow, type Point, roughOval } from './shapes';
import { aroundCorners, paintInlays, paveRoads, setSights, waysOf } from './sights';
import { paintWall } from './walls';
import { drawPond, type Pond, paintLotus, paintWater } from './water';
import { paintSky } from './weather';

const { columns, rows } = places['1305'];
const width = columns * CELL_WIDTH;
const height = rows * CELL_HEIGHT;

/** Lakes of the first field, and the bends of its stream. */
const lakes: Pond[] = [
  [1210, 1130, 360, 170],
  [1460, 1230, 250, 130],
  [960, 1230, 230, 120],
  [2440, 2100, 250, 190],
  [120, 2240, 230, 140],
];
const source: Point = [1170, 250];
const ford: Point = [1120, 656];
const bends: Point[] = [
  ...curveThrough(source, [1070, 430], ford),
  ...curveThrough(ford, [1190, 850], [1210, 1130]),
];

/** Height of the rocks between which the roads of some maps lie, in pixels. */
const CLIFF = 104;

/** Positions of a field's clearings and water, and its colours */
interface Site {
  place: Place;
  mood: Mood;
  clearings: Point[];
  ponds: Pond[];
  spring: Point;
  crossing: Point;
  land?: Land;
}

/** Returns a map with roads from clearing to clearing through woods, rocks or a town. Every region has its own look. */
export function planField(id: MapId, mood: Mood, land?: Land): PaintedMap {
  const place = places[id];
  const seed = Number(id) - 1294;
  const random = seededRandom(seed);
  const across = (x: number) => (place.mirrored ? width - x : x);
  const isWet = !land || Boolean(land.hasStream);
  const site: Site = {
    place,
    mood,
    land,
    clearings: place.clearings.map(centreOf),
    ponds: isWet ? lakes.map(([x, ...rest]) => [across(x), ...rest]) : [],
    spring: [across(source[0]), source[1]],
    crossing: [across(ford[0]), ford[1]],
  };
  const { ponds, crossing } = site;
  const road = new Area(width, height, (context) =>
    land?.hasStreets
      ? drawStreets(context, seededRandom(seed), site)
      : drawRoads(context, random, site),
  );
  const water = new Area(width, height, (context) => {
    for (const pond of ponds) drawPond(context, random, pond);
    if (!isWet) return;
    for (const [x, y] of bends) roughOval(context, random, [across(x), y], 60, 34);
  });
  const gorge = land?.cliffs && raised(road);
  const isMeadow = (x: number, y: number) => !water.isNear(x, y, 12) && !road.has(x, y);
  const scenery = new Scenery(random, mood.grass);
  const ways = waysOf(place, 64, land?.hasStreets);
  setEntrance(scenery, site);
  if (isWet) setSpring(scenery, site);
  if (land) setSights(scenery, land, { place, ways });
  else setLandmarks(scenery, site, place.mirrored ? -1 : 1);
  if (land?.houses) setHouses(scenery, random, road, land.houses);
  plantWoods(scenery, random, { road: gorge ?? road, water, ways }, site);

  const paint = () =>
    paintCanvas(width, height, (context) => {
      paintMeadow(context, random, mood);
      land?.texture?.(context, random, isMeadow);
      paintRoad(context, random, gorge ?? road, mood);
      if (land) {
        paveRoads(context, random, gorge ?? road, land);
        paintInlays(context, site.clearings, land);
      }
      if (gorge) paintRocks(context, random, gorge, land!);
      if (isWet) paintWater(context, random, water, ponds, mood);
      if (!land?.texture) {
        const isGrown = (x: number, y: number) =>
          gorge ? !gorge.has(x, y) : isMeadow(x, y) || (random() < 0.03 && !water.has(x, y));
        paintTufts(context, random, isGrown, mood);
        paintFlowers(context, random, gorge ? isGrown : isMeadow, mood);
        scatterLeaves(context, random, water, site);
      }
      if (isWet && mood.hasLotus) {
        for (const pond of ponds) paintLotus(context, random, water, pond);
      }
      if (isWet) paintBridge(context, crossing, 250, 96);
      if (land?.longShadows) scenery.paintLongShadows(context, land.longShadows);
      const paintScenery = (surface: Context) =>
        scenery.paint(surface, (x, y) => !land?.texture && isMeadow(x, y));
      if (land?.haze) paintHazy(context, land.haze, paintScenery);
      else paintScenery(context);
      paintSunlight(context, mood);
      if (land) {
        paintSky(context, random, land);
        for (const clearing of site.clearings) lightUp(context, clearing);
      }
    });

  const isOnBridge = (x: number, y: number) =>
    isWet && Math.abs(x - crossing[0]) < 125 && Math.abs(y - crossing[1]) < 40;
  const bears = (x: number, y: number) =>
    gorge ? road.has(x, y) : isOnBridge(x, y) || !water.has(x, y);
  const grid = walkGrid(place, scenery, bears);
  return { scenery, grid, paint };
}

/** Paints distant objects in paler colours. */
function paintHazy(context: Context, haze: string, paint: (surface: Context) => void): void {
  const layer = paintCanvas(width, height, (surface) => {
    paint(surface);
    surface.globalCompositeOperation = 'source-atop';
    surface.fillStyle = haze;
    surface.fillRect(0, 0, width, height);
  });
  context.drawImage(layer, 0, 0);
}

/** Brightens a clearing, so that fighters stand out from the ground. */
function lightUp(context: Context, clearing: Point): void {
  context.save();
  context.globalCompositeOperation = 'soft-light';
  const light = [
    [0, 'rgba(255,255,255,.36)'],
    [0.6, 'rgba(255,255,255,.22)'],
    [1, 'rgba(255,255,255,0)'],
  ] as const;
  glow(context, clearing, 350, light, 0.62);
  context.restore();
}

function drawRoads(context: Context, random: Random, { clearings, place }: Site): void {
  clearings.forEach((clearing, index) => {
    roughOval(context, random, clearing, 250, 135);
    const way = centreOf(place.flights[index]!.points[1]);
    const next = clearings[(index + 1) % clearings.length]!;
    for (const point of curveThrough(clearing, way, next)) {
      roughOval(context, random, point, 66, 42);
    }
  });
  const [gateX, gateY] = centreOf(place.gate!);
  roughOval(context, random, [gateX, gateY + 96], 215, 140);
}

/** Draws the clearings of a town as squares, and streets between them that meet at right angles. */
function drawStreets(context: Context, random: Random, { clearings, place, land }: Site): void {
  const block = ([fromX, fromY]: Point, [toX, toY]: Point, halfX = 92, halfY = 62): void => {
    const [left, top] = [Math.min(fromX, toX) - halfX, Math.min(fromY, toY) - halfY];
    const wide = Math.abs(toX - fromX) + halfX * 2;
    const high = Math.abs(toY - fromY) + halfY * 2;
    if (land?.isRuined) drawRuin(context, random, [left, top], [wide, high]);
    else context.fillRect(left, top, wide, high);
  };
  clearings.forEach((clearing, index) => {
    block(clearing, clearing, 264, 146);
    const way = centreOf(place.flights[index]!.points[1]);
    const next = clearings[(index + 1) % clearings.length]!;
    const corners = aroundCorners(clearing, way, next);
    for (const [index, corner] of corners.slice(1).entries()) block(corners[index]!, corner);
  });
  const gate = centreOf(place.gate!);
  block(gate, clearings[0]!, 150);
}

/** Draws a paved rectangle whose edges have crumbled. */
function drawRuin(context: Context, random: Random, [left, top]: Point, [wide, high]: Point): void {
  const worn = 44;
  const [innerWide, innerHigh] = [wide - 2 * worn, high - 2 * worn];
  context.fillRect(left + worn, top + worn, innerWide, innerHigh);
  const rim = (from: Point, to: Point): void => {
    const steps = Math.ceil(Math.hypot(to[0] - from[0], to[1] - from[1]) / 34);
    for (let step = 0; step <= steps; step++) {
      const share = step / steps;
      const at: Point = [
        left + worn + from[0] + (to[0] - from[0]) * share,
        top + worn + from[1] + (to[1] - from[1]) * share,
      ];
      roughOval(context, random, at, between(random, 30, 72), between(random, 22, 50));
    }
  };
  rim([0, 0], [innerWide, 0]);
  rim([innerWide, 0], [innerWide, innerHigh]);
  rim([innerWide, innerHigh], [0, innerHigh]);
  rim([0, innerHigh], [0, 0]);
}

/** Returns the area of the roads, extended upwards by the rock faces behind them. */
function raised(road: Area): Area {
  return new Area(width, height, (context) => {
    const shape = road.filled('#ffffff');
    for (let up = 0; up <= CLIFF; up += 13) road.stamp(context, shape, 0, -up);
  });
}

/** Paints the higher ground around the roads. */
function paintRocks(context: Context, random: Random, gorge: Area, land: Land): void {
  const plateau = new Area(width, height, (shape) => {
    shape.fillRect(0, 0, width, height);
    shape.globalCompositeOperation = 'destination-out';
    gorge.stamp(shape, gorge.filled('#ffffff'));
  });
  plateau.halo(context, '#1a1030', 22, 0.1);
  paintWall(context, random, plateau, CLIFF, land.cliffs!);
  const top = paintCanvas(width, height, (surface) => {
    paintMeadow(surface, random, land.mood);
    land.texture?.(surface, random, () => true);
    surface.globalCompositeOperation = 'destination-in';
    plateau.stamp(surface, plateau.filled('#ffffff'));
  });
  context.drawImage(top, 0, -4);
}

/** Places rows of houses on all ground without streets. */
function setHouses(scenery: Scenery, random: Random, road: Area, houses: readonly Canvas[]): void {
  for (let row = 0; row < 22; row++) {
    for (let column = 0; column < 12; column++) {
      const x = (column + (row % 2) / 2) * 236 + between(random, -14, 14);
      const y = 130 + row * 124 + between(random, -10, 10);
      const house = pick(random, houses);
      const half = house.width * 0.4;
      const isOnRoad = [-half, -half / 2, 0, half / 2, half].some(
        (across) => road.has(x + across, y + 14) || road.has(x + across, y - 24),
      );
      if (isOnRoad || road.isBehind(house, x, y) || scenery.isNear(x, y, 150)) continue;
      scenery.add(house, x, y, { shadow: 0.5 });
    }
  }
}

/** Positions of old swords in the ground, relative to the third clearing. */
const graves: Point[] = [
  [-262, -84],
  [-206, -122],
  [-290, -140],
  [-36, -158],
  [-232, -190],
  [-166, -222],
  [-60, -216],
  [-112, -262],
];

function setEntrance(scenery: Scenery, { place, mood, land }: Site): void {
  const [gateX, gateY] = centreOf(place.gate!);
  scenery.add(land?.entrance ?? gate(mood.words[0]), gateX, gateY - 24, { shadow: 0 });
}

function setSpring(scenery: Scenery, { spring, mood }: Site): void {
  const [moss] = mood.woods[0]!;
  scenery.add(waterfall(mood.water, moss), spring[0], spring[1]);
  for (const side of [-1, 1]) {
    scenery.add(rock(5, 0.7, moss), spring[0] + side * 128, spring[1] + 16, { mirrored: side > 0 });
  }
}

/** Places the landmarks of the first field. */
function setLandmarks(scenery: Scenery, { clearings, mood }: Site, side: number): void {
  const [, wallSign, steleSign, bannerSign] = mood.words;
  const [, second, third, fourth, fifth] = clearings as [Point, Point, Point, Point, Point];
  scenery.add(pavilion(), second[0], second[1] - 150);

  const swords = [groundedSword(0.12, '#d8322f'), groundedSword(-0.16, '#4aa0d8')];
  scenery.add(stele(steleSign), third[0] - 120 * side, third[1] - 150);
  for (const [index, [x, y]] of graves.entries()) {
    scenery.add(swords[index % 2]!, third[0] + x * side, third[1] + y);
  }

  scenery.add(tent('#b3413a'), fourth[0] - 150, fourth[1] - 150);
  scenery.add(tent('#4f6fae'), fourth[0] + 160, fourth[1] - 146);
  scenery.add(banner(bannerSign, '#b3322f'), fourth[0] + 24 * side, fourth[1] - 186);
  scenery.add(campfire(), fourth[0], fourth[1] - 136);

  scenery.add(wishingTree(), fifth[0] + 170 * side, fifth[1] - 120);
  scenery.add(screenWall(wallSign), fifth[0] - 70 * side, fifth[1] + 235);

  const lantern = stoneLantern();
  for (const [x, y] of clearings.slice(1)) {
    for (const side of [-1, 1]) scenery.add(lantern, x + side * 262, y - 40);
  }
}

function plantWoods(
  scenery: Scenery,
  random: Random,
  { road, water, ways }: Record<'road' | 'water' | 'ways', Area>,
  { clearings, mood, land }: Site,
): void {
  const pines = [pine(2, mood.pines), pine(9, mood.pines), pine(5, mood.pines)];
  const groves = mood.woods.map((leaves, wood) => [
    ...leaves.map((each, tree) => broadTree(each, 3 + tree * 5, 1 + (tree % 3) * 0.07)),
    ...(wood === 0 ? pines : wood === 2 ? [pines[0]!] : []),
    ...(wood === 1 && mood.hasBamboo ? [bamboo(3), bamboo(7), bamboo(9)] : []),
  ]);
  const [first, second = first, third = first] = mood.woods[3]!;
  const [flower, , blossom = flower] = mood.flowers;
  const bushes = [bush(first!, 3, blossom), bush(third!, 5), bush(second!, 7, flower)];
  const low = land?.low ?? bushes;
  const [moss] = mood.woods[0]!;
  const rocks = land?.small ?? [rock(2, 1, moss), rock(5, 0.7, moss), rock(8, 1.2, moss)];
  const shareOfRocks = land ? 0.3 : 0.12;
  const isLandmark = (x: number, y: number) =>
    clearings.some(([left, top]) => Math.hypot((x - left) / 330, (y - top) / 200) < 1);

  for (let attempt = 0; attempt < 4000; attempt++) {
    const [x, y] = [random() * width, random() * height + 20];
    if (road.isNear(x, y, 46) || water.isNear(x, y, 52) || isLandmark(x, y)) continue;
    if (scenery.isNear(x, y, land?.gap ?? 62)) continue;
    if (random() < (road.isNear(x, y, 170) ? 0.8 : 0.3)) continue;
    const size = between(random, 0.85, 1.2);
    const tree = pick(random, land?.woods ?? groves[nearestClearing(clearings, x, y)]!);
    const isRock = random() < shareOfRocks;
    const wanted = isRock ? pick(random, rocks) : tree;
    const fits = (isRock && !land) || !road.isBehind(wanted, x, y);
    const picture = fits ? wanted : pick(random, low);
    const mirrored = random() < 0.5;
    if (land && ways.isTouchedBy(picture, x, y, size)) continue;
    scenery.add(picture, x, y, { size, mirrored });
  }
}

/** Scatters leaves in the colours of the trees above. */
function scatterLeaves(
  context: Context,
  random: Random,
  water: Area,
  { clearings, mood }: Site,
): void {
  const { woods } = mood;
  const fallen = [undefined, undefined, woods[2]![0], undefined, woods[4]![0]];
  for (let leaf = 0; leaf < 3200; leaf++) {
    const [x, y] = [random() * width, random() * height];
    const colours = fallen[nearestClearing(clearings, x, y)];
    if (colours && !water.has(x, y)) paintFallenLeaf(context, random, [x, y], colours);
  }
}

/**
 * Returns the index of the nearest clearing, which determines the kind of trees at a point. The borders between the
 * woods are slightly curved.
 */
function nearestClearing(clearings: readonly Point[], x: number, y: number): number {
  const [windingX, windingY] = [x + Math.sin(y / 90) * 60, y + Math.cos(x / 110) * 60];
  const distances = clearings.map(([left, top]) => Math.hypot(left - windingX, top - windingY));
  return distances.indexOf(Math.min(...distances));
}
