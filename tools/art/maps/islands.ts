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
import { CELL_HEIGHT, CELL_WIDTH, centreOf, type MapId, type Place, places } from './places';
import { paintRopeBridge, plankAt } from './props/bridges';
import { pagoda, pavilion, screenWall, stoneLantern } from './props/buildings';
import { wishingTree } from './props/landmarks';
import { moonGate } from './props/relics';
import { crystals, rock } from './props/stones';
import { AUTUMN, BLOSSOM, broadTree, bush, GREEN, JADE, OLIVE, pine } from './props/trees';
import { Scenery } from './Scenery';
import { paintSea } from './sea';
import { curveThrough, evenSteps, type Point, polygon, roughOval } from './shapes';
import { paintInlays, paveRoads, setSights, waysOf } from './sights';
import { paintSky } from './weather';

const { columns, rows } = places['1423'];
const width = columns * CELL_WIDTH;
const height = rows * CELL_HEIGHT;

const sizes = [
  [430, 330],
  [450, 240],
  [430, 240],
  [470, 230],
  [380, 230],
] as const;

/** Positions of a map's clearings and islands. */
interface Site {
  place: Place;
  clearings: Point[];
  islands: Island[];
  /** Small islands that heroes cannot reach. */
  islets: Island[];
}

function siteOf(place: Place, look?: Land): Site {
  const clearings = place.clearings.map(centreOf);
  // Islands in the sea are a little smaller, so that more of the sea is visible.
  const [across, down] = look?.sea ? [0.86, 0.84] : [1, 1];
  const islands = clearings.map(([x, y], index): Island => {
    const [radiusX, radiusY] = sizes[index]!;
    const isFirst = index === 0;
    return {
      centre: [x, y - (isFirst ? 140 : 20)],
      radiusX: radiusX * across,
      radiusY: radiusY * (isFirst ? 1 : down),
      depth: 310,
    };
  });
  const islets = rocks.map(([x, y, size]): Island => {
    return {
      centre: [place.mirrored ? width - x : x, y],
      radiusX: size,
      radiusY: size * 0.5,
      depth: size * 1.2,
    };
  });
  return { place, clearings, islands, islets };
}

const rocks = [
  [1270, 1240, 120],
  [2330, 1890, 130],
  [250, 2060, 140],
  [1260, 210, 100],
  [2350, 2370, 90],
] as const;

/** Returns a map of islands connected by hanging bridges: above clouds, or in water, ice or lava. */
export function planIslands(id: MapId, look?: Land): PaintedMap {
  const random = seededRandom(17);
  const site = siteOf(places[id], look);
  const { place, clearings, islands, islets } = site;
  const land = new Area(width, height, (context) => {
    for (const island of [...islands, ...islets]) {
      polygon(context, ...rimOf(island));
      context.fill();
    }
  });
  const road = new Area(width, height, (context) => {
    for (const clearing of clearings) roughOval(context, random, clearing, 250, 130);
    const [gateX, gateY] = centreOf(place.gate!);
    roughOval(context, random, [gateX, gateY + 122], 210, 140);
  });
  const paths = bridges(site, land);
  const planks = new Area(width, height, (context) => {
    for (const path of paths) drawPlanks(context, path);
  });
  const scenery = new Scenery(random, look?.mood.grass);
  const ways = waysOf(place, 150);
  if (look) setLook(scenery, look, place, land, ways);
  else setLandmarks(scenery, site);
  const trees = look ? woodsOf(look) : woods();
  const leaves = look ? look.mood.woods[0]![0]! : GREEN;
  const low = look ? (look.low ?? bushesOf(look)) : bushes();
  plant(scenery, random, islands, { land, road, planks, ways }, trees, low);
  plantIslets(scenery, islets, look && trees.flat());
  if (look?.sea?.afloat) setAfloat(scenery, random, look.sea.afloat, land, planks);

  const paint = () =>
    paintCanvas(width, height, (context) => {
      const tops = paintTops(random, site, road, look);
      if (look?.sea) {
        paintSea(context, random, look.sea, land);
      } else {
        for (const island of [...islets, ...islands]) paintCliff(context, random, island);
      }
      context.drawImage(tops, 0, 0);
      if (!look?.sea) {
        for (const island of [...islets, ...islands]) {
          paintOverhang(context, random, island, leaves);
        }
      }
      for (const path of paths) paintRopeBridge(context, path, look?.bridge);
      scenery.paint(context, (x, y) => !look?.texture && land.has(x, y) && !road.has(x, y));
      if (look) paintSky(context, random, look);
    });
  const grid = walkGrid(place, scenery, (x, y) => land.has(x, y) || planks.has(x, y));
  if (look?.sea) return { scenery, grid, paint };
  return { scenery, grid, paint, paintFar: () => paintCloudSea(width, height, look?.sky) };
}

function paintTops(
  random: Random,
  { clearings, islands, islets }: Site,
  road: Area,
  look?: Land,
): Canvas {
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
    const isMeadow = (x: number, y: number) => !road.has(x, y);
    look?.texture?.(context, random, isMeadow);
    paintRoad(context, random, road, mood);
    if (look) {
      paveRoads(context, random, road, look);
      paintInlays(context, clearings, look);
    }
    if (look?.texture) return;
    paintTufts(context, random, isMeadow, mood);
    paintFlowers(context, random, isMeadow, mood);
  });
}

/** Returns the paths of the bridges: the sections of the ways between the islands that cross a gap. */
function bridges({ place, clearings }: Site, land: Area): Point[][] {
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

function setLandmarks(scenery: Scenery, { place, clearings }: Site): void {
  const [first, second, third, fourth, fifth] = clearings as [Point, Point, Point, Point, Point];
  const [gateX, gateY] = centreOf(place.gate!);
  scenery.add(moonGate('#e8f0ff', '#a8d8ff'), gateX, gateY - 24, { shadow: 0 });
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

function setLook(scenery: Scenery, look: Land, place: Place, ground: Area, ways: Area): void {
  const [gateX, gateY] = centreOf(place.gate!);
  scenery.add(look.entrance, gateX, gateY - 24, { shadow: 0 });
  setSights(scenery, look, { place, ground, ways });
}

/** Places boats, ice floes or rocks in the water, where they hide neither islands nor bridges. */
function setAfloat(
  scenery: Scenery,
  random: Random,
  afloat: readonly Canvas[],
  land: Area,
  planks: Area,
): void {
  for (let attempt = 0; attempt < 500; attempt++) {
    const [x, y] = [random() * width, random() * height];
    const picture = pick(random, afloat);
    if (land.isNear(x, y, 90) || land.isNear(x, y - 60, 30) || planks.isNear(x, y, 110)) continue;
    if (land.isTouchedBy(picture, x, y) || planks.isTouchedBy(picture, x, y)) continue;
    if (scenery.isNear(x, y, 190)) continue;
    const size = between(random, 0.6, 0.95);
    scenery.add(picture, x, y, { size, mirrored: random() < 0.5, shadow: 0 });
  }
}

/** Kinds of trees on each of the five islands above the clouds. */
const woods = (): Canvas[][] => [
  [pine(2), pine(9), broadTree(JADE, 4)],
  [broadTree(BLOSSOM, 5), broadTree(BLOSSOM, 15, 0.9)],
  [pine(5), broadTree(JADE, 4)],
  [broadTree(OLIVE, 5), broadTree(GREEN, 3)],
  [broadTree(BLOSSOM, 5), broadTree(GREEN, 3), pine(2)],
];

const woodsOf = ({ mood, small, woods }: Land): (readonly Canvas[])[] =>
  mood.woods.map(
    (leaves, index) =>
      woods ?? [...leaves.map((each) => broadTree(each, 4 + index)), pine(2, mood.pines), ...small],
  );

/** Bushes and rocks, for places where trees would hide a road. */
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
  islands: readonly Island[],
  { land, road, planks, ways }: Record<'land' | 'road' | 'planks' | 'ways', Area>,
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
      const picture = isFree ? tree : pick(random, low);
      const mirrored = random() < 0.5;
      if (!ways.isTouchedBy(picture, x, y)) scenery.add(picture, x, y, { mirrored });
    }
  }
}

function plantIslets(
  scenery: Scenery,
  islets: readonly Island[],
  trees = [broadTree(BLOSSOM, 5), pine(2), broadTree(AUTUMN, 6), broadTree(JADE, 4), pine(9)],
): void {
  for (const [index, islet] of islets.entries()) {
    scenery.add(trees[index % trees.length]!, ...islet.centre, { size: 0.9, shadow: 0.25 });
  }
}

function isInland(land: Area, x: number, y: number): boolean {
  return land.has(x - 60, y) && land.has(x + 60, y) && land.has(x, y - 20) && land.has(x, y + 30);
}
