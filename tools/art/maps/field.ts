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
import { type PaintedMap, walkGrid } from './PaintedMap';
import { CELL_HEIGHT, CELL_WIDTH, centreOf, places } from './places';
import { paintBridge } from './props/bridges';
import { gate, pavilion, screenWall, stoneLantern } from './props/buildings';
import { banner, campfire, groundedSword, stele, tent, wishingTree } from './props/landmarks';
import { rock, waterfall } from './props/stones';
import { AUTUMN, BLOSSOM, bamboo, broadTree, bush, GREEN, JADE, OLIVE, pine } from './props/trees';
import { Scenery } from './Scenery';
import { curveThrough, type Point, roughOval } from './shapes';
import { drawPond, type Pond, paintLotus, paintWater } from './water';

const place = places['1305'];
const width = place.columns * CELL_WIDTH;
const height = place.rows * CELL_HEIGHT;
const clearings: Point[] = place.clearings.map(centreOf);

const ponds: Pond[] = [
  [1210, 1130, 360, 170],
  [1460, 1230, 250, 130],
  [960, 1230, 230, 120],
  [2440, 2100, 250, 190],
  [120, 2240, 230, 140],
];
const spring: Point = [1170, 250];
const crossing: Point = [1120, 656];
const stream: Point[] = [
  ...curveThrough(spring, [1070, 430], crossing),
  ...curveThrough(crossing, [1190, 850], [1210, 1130]),
];

/** Roads through woods from clearing to clearing, around a lake. */
export function paintField(): PaintedMap {
  const random = seededRandom(11);
  const road = new Area(width, height, (context) => drawRoads(context, random));
  const water = new Area(width, height, (context) => {
    for (const pond of ponds) drawPond(context, random, pond);
    for (const point of stream) roughOval(context, random, point, 60, 34);
  });
  const isMeadow = (x: number, y: number) => !water.isNear(x, y, 12) && !road.has(x, y);
  const scenery = new Scenery(random);
  setLandmarks(scenery);
  plantWoods(scenery, random, road, water);

  const paint = () =>
    paintCanvas(width, height, (context) => {
      paintMeadow(context, random);
      paintRoad(context, random, road);
      paintWater(context, random, water, ponds);
      paintTufts(
        context,
        random,
        (x, y) => isMeadow(x, y) || (random() < 0.03 && !water.has(x, y)),
      );
      paintFlowers(context, random, isMeadow);
      scatterLeaves(context, random, water);
      for (const pond of ponds) paintLotus(context, random, water, pond);
      paintBridge(context, crossing, 250, 96);
      scenery.paint(context, isMeadow);
      paintSunlight(context);
    });

  const grid = walkGrid(place, scenery, (x, y) => isOnBridge(x, y) || !water.has(x, y));
  return { scenery, grid, paint };
}

function isOnBridge(x: number, y: number): boolean {
  return Math.abs(x - crossing[0]) < 125 && Math.abs(y - crossing[1]) < 40;
}

function drawRoads(context: Context, random: Random): void {
  clearings.forEach((clearing, index) => {
    roughOval(context, random, clearing, 250, 135);
    const way = centreOf(place.flights[index]!.points[1]);
    const next = clearings[(index + 1) % clearings.length]!;
    for (const point of curveThrough(clearing, way, next)) {
      roughOval(context, random, point, 66, 42);
    }
  });
  const [birthX, birthY] = centreOf(place.birth);
  roughOval(context, random, [birthX, birthY + 96], 215, 140);
}

/** Where old swords stand around the third clearing. */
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

function setLandmarks(scenery: Scenery): void {
  const [first, second, third, fourth, fifth] = clearings as [Point, Point, Point, Point, Point];
  const [birthX, birthY] = centreOf(place.birth);
  scenery.add(gate('仙门'), birthX, birthY - 24, { shadow: 0 });
  scenery.add(screenWall('福'), first[0], first[1] - 176);

  scenery.add(waterfall(), spring[0], spring[1]);
  for (const side of [-1, 1]) {
    scenery.add(rock(5, 0.7), spring[0] + side * 128, spring[1] + 16, { mirrored: side > 0 });
  }

  scenery.add(pavilion(), second[0], second[1] - 150);

  const swords = [groundedSword(0.12, '#d8322f'), groundedSword(-0.16, '#4aa0d8')];
  scenery.add(stele('剑冢'), third[0] - 120, third[1] - 150);
  for (const [index, [x, y]] of graves.entries()) {
    scenery.add(swords[index % 2]!, third[0] + x, third[1] + y);
  }

  scenery.add(tent('#b3413a'), fourth[0] - 150, fourth[1] - 150);
  scenery.add(tent('#4f6fae'), fourth[0] + 160, fourth[1] - 146);
  scenery.add(banner('寨', '#b3322f'), fourth[0] + 24, fourth[1] - 186);
  scenery.add(campfire(), fourth[0], fourth[1] - 136);

  scenery.add(wishingTree(), fifth[0] + 170, fifth[1] - 120);

  const lantern = stoneLantern();
  for (const [x, y] of clearings.slice(1)) {
    for (const side of [-1, 1]) scenery.add(lantern, x + side * 262, y - 40);
  }
}

function plantWoods(scenery: Scenery, random: Random, road: Area, water: Area): void {
  const groves = [
    [pine(2), pine(9), pine(5), broadTree(JADE, 4)],
    [bamboo(3), bamboo(7), bamboo(9), broadTree(OLIVE, 5)],
    [broadTree(AUTUMN, 6), broadTree(AUTUMN, 16, 1.1), broadTree(OLIVE, 5), pine(2)],
    [broadTree(GREEN, 3), broadTree(GREEN, 8, 1.15), broadTree(JADE, 4), broadTree(OLIVE, 5)],
    [broadTree(BLOSSOM, 5), broadTree(BLOSSOM, 15, 0.9), broadTree(GREEN, 3)],
  ];
  const low = [bush(GREEN, 3, '#ff9fc4'), bush(OLIVE, 5), bush(JADE, 7, '#ffffff')];
  const rocks = [rock(2), rock(5, 0.7), rock(8, 1.2)];
  const isLandmark = (x: number, y: number) =>
    clearings.some(([left, top]) => Math.hypot((x - left) / 330, (y - top) / 200) < 1);

  for (let attempt = 0; attempt < 4000; attempt++) {
    const [x, y] = [random() * width, random() * height + 20];
    if (road.isNear(x, y, 46) || water.isNear(x, y, 52) || isLandmark(x, y)) continue;
    if (scenery.isNear(x, y, 62)) continue;
    if (random() < (road.isNear(x, y, 170) ? 0.8 : 0.3)) continue;
    const size = between(random, 0.85, 1.2);
    const tree = pick(random, groves[nearestClearing(x, y)]!);
    const isTall = !road.isBehind(tree, x, y);
    const picture = random() < 0.12 ? pick(random, rocks) : isTall ? tree : pick(random, low);
    scenery.add(picture, x, y, { size, mirrored: random() < 0.5 });
  }
}

/** Under autumn trees and blossoms the ground has their colours. */
function scatterLeaves(context: Context, random: Random, water: Area): void {
  const fallen = [undefined, undefined, AUTUMN, undefined, BLOSSOM];
  for (let leaf = 0; leaf < 3200; leaf++) {
    const [x, y] = [random() * width, random() * height];
    const colours = fallen[nearestClearing(x, y)];
    if (colours && !water.has(x, y)) paintFallenLeaf(context, random, [x, y], colours);
  }
}

/** Which clearing gives a place its kind of trees; the borders between the woods wind a little. */
function nearestClearing(x: number, y: number): number {
  const [windingX, windingY] = [x + Math.sin(y / 90) * 60, y + Math.cos(x / 110) * 60];
  const distances = clearings.map(([left, top]) => Math.hypot(left - windingX, top - windingY));
  return distances.indexOf(Math.min(...distances));
}
