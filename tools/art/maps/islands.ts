import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';
import { between, pick, type Random, seededRandom } from '../random';
import { Area } from './Area';
import { type Island, paintCliff, paintOverhang, rimOf } from './cliffs';
import { paintCloudSea } from './cloudSea';
import { paintFlowers, paintMeadow, paintRoad, paintTufts } from './ground';
import type { Land } from './lands';
import { forest } from './moods';
import { type PaintedMap, walkGrid } from './PaintedMap';
import { CELL_HEIGHT, CELL_WIDTH, centreOf, places } from './places';
import { paintRopeBridge, plankAt } from './props/bridges';
import { gate, pagoda, pavilion, screenWall, stoneLantern } from './props/buildings';
import { wishingTree } from './props/landmarks';
import { crystals, rock } from './props/stones';
import { AUTUMN, BLOSSOM, broadTree, bush, GREEN, JADE, OLIVE, pine } from './props/trees';
import { Scenery } from './Scenery';
import { curveThrough, evenSteps, type Point, polygon, roughOval } from './shapes';
import { paveRoads, setSights } from './sights';

const place = places['1423'];
const width = place.columns * CELL_WIDTH;
const height = place.rows * CELL_HEIGHT;
const clearings: Point[] = place.clearings.map(centreOf);

const sizes = [
  [430, 330],
  [450, 240],
  [430, 240],
  [470, 230],
  [380, 230],
] as const;
const islands = clearings.map(([x, y], index): Island => {
  const [radiusX, radiusY] = sizes[index]!;
  return { centre: [x, y - (index === 0 ? 140 : 20)], radiusX, radiusY, depth: 310 };
});

/** Little islands that nobody can reach. */
const islets = [
  [1270, 1240, 120],
  [2330, 1890, 130],
  [250, 2060, 140],
  [1260, 210, 100],
  [2350, 2370, 90],
].map(([x, y, size]): Island => {
  return { centre: [x!, y!], radiusX: size!, radiusY: size! * 0.5, depth: size! * 1.2 };
});

/** Islands above a sea of clouds, joined by hanging bridges. */
export function paintIslands(look?: Land): PaintedMap {
  const random = seededRandom(17);
  const land = new Area(width, height, (context) => {
    for (const island of [...islands, ...islets]) {
      polygon(context, ...rimOf(island));
      context.fill();
    }
  });
  const road = new Area(width, height, (context) => {
    for (const clearing of clearings) roughOval(context, random, clearing, 250, 130);
    const [birthX, birthY] = centreOf(place.birth);
    roughOval(context, random, [birthX, birthY + 122], 210, 140);
  });
  const paths = bridges(land);
  const planks = new Area(width, height, (context) => {
    for (const path of paths) drawPlanks(context, path);
  });
  const scenery = new Scenery(random, look?.mood.grass);
  if (look) setLook(scenery, look, planks);
  else setLandmarks(scenery);
  const trees = look ? woodsOf(look) : woods();
  const leaves = look ? look.mood.woods[0]![0]! : GREEN;
  plant(scenery, random, { land, road, planks }, trees, look ? bushesOf(look) : bushes());
  plantIslets(scenery, look && trees.flat());

  const paint = () =>
    paintCanvas(width, height, (context) => {
      const tops = paintTops(random, road, look);
      for (const island of [...islets, ...islands]) paintCliff(context, random, island);
      context.drawImage(tops, 0, 0);
      for (const island of [...islets, ...islands]) paintOverhang(context, random, island, leaves);
      for (const path of paths) paintRopeBridge(context, path);
      scenery.paint(context, (x, y) => land.has(x, y) && !road.has(x, y));
    });
  const grid = walkGrid(place, scenery, (x, y) => land.has(x, y) || planks.has(x, y));
  return { scenery, grid, paint, paintFar: () => paintCloudSea(width, height, look?.sky) };
}

function paintTops(random: Random, road: Area, look?: Land): Canvas {
  const mood = look?.mood ?? forest;
  return paintCanvas(width, height, (context) => {
    context.beginPath();
    for (const island of [...islands, ...islets]) {
      const [[x, y], ...others] = rimOf(island) as [Point, ...Point[]];
      context.moveTo(x, y);
      for (const point of others) context.lineTo(...point);
      context.closePath();
    }
    context.clip();
    paintMeadow(context, random, mood);
    paintRoad(context, random, road, mood);
    if (look) paveRoads(context, random, road, look);
    const isMeadow = (x: number, y: number) => !road.has(x, y);
    paintTufts(context, random, isMeadow, mood);
    paintFlowers(context, random, isMeadow, mood);
  });
}

/** From each island's clearing to the next, as far as it leads through the air. */
function bridges(land: Area): Point[][] {
  return clearings.map((clearing, index) => {
    const way = centreOf(place.flights[index]!.points[1]);
    const next = clearings[(index + 1) % clearings.length]!;
    const steps = evenSteps(curveThrough(clearing, way, next, 400), 14);
    const inAir = steps.map(([x, y], step) => (land.has(x, y) ? -1 : step)).filter((it) => it >= 0);
    return steps.slice(inAir[0]! - 2, inAir.at(-1)! + 3);
  });
}

function drawPlanks(context: Context, path: Point[]): void {
  context.strokeStyle = '#ffffff';
  context.lineWidth = 18;
  for (const index of path.keys()) {
    const [from, to] = plankAt(path, index);
    context.beginPath();
    context.moveTo(...from);
    context.lineTo(...to);
    context.stroke();
  }
}

function setLandmarks(scenery: Scenery): void {
  const [first, second, third, fourth, fifth] = clearings as [Point, Point, Point, Point, Point];
  const [birthX, birthY] = centreOf(place.birth);
  scenery.add(gate('云阙'), birthX, birthY - 24, { shadow: 0 });
  scenery.add(screenWall('仙'), first[0], first[1] - 172);
  scenery.add(pagoda(), second[0] + 40, second[1] - 140);
  const blue = crystals('#7fe3f2', '#3a6fd0');
  const violet = crystals('#d7a6ff', '#6a4bd0');
  scenery.add(blue, third[0] - 250, third[1] - 110);
  scenery.add(violet, third[0] - 110, third[1] - 150, { size: 1.2 });
  scenery.add(blue, third[0] + 250, third[1] - 130, { size: 0.8, mirrored: true });
  scenery.add(pavilion(), fourth[0] - 20, fourth[1] - 132);
  scenery.add(wishingTree(), fifth[0] + 190, fifth[1] - 112);
  const lantern = stoneLantern();
  for (const [x, y] of [second, fourth, fifth]) {
    for (const side of [-1, 1]) scenery.add(lantern, x + side * 250, y - 60);
  }
}

function setLook(scenery: Scenery, look: Land, bridges: Area): void {
  const [birthX, birthY] = centreOf(place.birth);
  scenery.add(gate(look.mood.words[0]), birthX, birthY - 24, { shadow: 0 });
  setSights(scenery, look, { clearings, bridges });
}

/** Of each island. */
const woods = (): Canvas[][] => [
  [pine(2), pine(9), broadTree(JADE, 4)],
  [broadTree(BLOSSOM, 5), broadTree(BLOSSOM, 15, 0.9)],
  [pine(5), broadTree(JADE, 4)],
  [broadTree(OLIVE, 5), broadTree(GREEN, 3)],
  [broadTree(BLOSSOM, 5), broadTree(GREEN, 3), pine(2)],
];

const woodsOf = ({ mood, small }: Land): Canvas[][] =>
  mood.woods.map((leaves, index) => [
    ...leaves.map((each) => broadTree(each, 4 + index)),
    pine(2, mood.pines),
    ...small,
  ]);

/** Where trees would hide a road. */
const bushes = (): Canvas[] => [
  bush(GREEN, 3, '#ff9fc4'),
  bush(OLIVE, 5),
  bush(JADE, 7, '#ffffff'),
  rock(5, 0.7),
];

function bushesOf({ mood: { woods, flowers } }: Land): Canvas[] {
  const [leaves] = woods[0]!;
  return [bush(leaves!, 3, flowers[0]), bush(leaves!, 5), rock(5, 0.7, leaves)];
}

function plant(
  scenery: Scenery,
  random: Random,
  { land, road, planks }: Record<'land' | 'road' | 'planks', Area>,
  trees: readonly (readonly Canvas[])[],
  low: readonly Canvas[],
): void {
  for (const [index, { centre, radiusX, radiusY }] of islands.entries()) {
    for (let attempt = 0; attempt < 260; attempt++) {
      const x = centre[0] + between(random, -radiusX, radiusX);
      const y = centre[1] + between(random, -radiusY, radiusY);
      if (!isInland(land, x, y) || road.isNear(x, y, 40) || planks.isNear(x, y, 110)) continue;
      if (scenery.isNear(x, y, 74)) continue;
      const tree = pick(random, trees[index]!);
      const isFree = !road.isBehind(tree, x, y) && !planks.isBehind(tree, x, y);
      scenery.add(isFree ? tree : pick(random, low), x, y, { mirrored: random() < 0.5 });
    }
  }
}

function plantIslets(
  scenery: Scenery,
  trees = [broadTree(BLOSSOM, 5), pine(2), broadTree(AUTUMN, 6), broadTree(JADE, 4), pine(9)],
): void {
  for (const [index, islet] of islets.entries()) {
    scenery.add(trees[index]!, ...islet.centre, { size: 0.9, shadow: 0.25 });
  }
}

function isInland(land: Area, x: number, y: number): boolean {
  return land.has(x - 60, y) && land.has(x + 60, y) && land.has(x, y - 20) && land.has(x, y + 30);
}
