import { type Context, paintCanvas } from '../common/canvas';
import { pick, type Random, seededRandom } from '../random';
import { Area } from './Area';
import { paintFlowers, paintMeadow, paintRoad, paintSunlight, paintTufts } from './ground';
import { type PaintedMap, walkGrid } from './PaintedMap';
import { CELL_HEIGHT, CELL_WIDTH, centreOf, FORK, places } from './places';
import { pagoda, pavilion, stoneLantern } from './props/buildings';
import { stele } from './props/landmarks';
import { rock } from './props/stones';
import { BLOSSOM, broadTree, bush, GREEN, JADE, pine } from './props/trees';
import { Scenery } from './Scenery';
import { curveThrough, type Point, roughOval } from './shapes';

const place = places['1422'];
const width = place.columns * CELL_WIDTH;
const height = place.rows * CELL_HEIGHT;
const birth = centreOf(place.birth);
const fork = centreOf(FORK);
const ends: Point[] = place.clearings.map(centreOf);

/** Paints a road between trees in bloom that leads to a stone and divides there. */
export function paintFork(): PaintedMap {
  const random = seededRandom(31);
  const road = new Area(width, height, (context) => drawRoads(context, random));
  const isMeadow = (x: number, y: number) => !road.has(x, y);
  const scenery = new Scenery(random);
  setLandmarks(scenery);
  plant(scenery, random, road);

  const paint = () =>
    paintCanvas(width, height, (context) => {
      paintMeadow(context, random);
      paintRoad(context, random, road);
      paintTufts(context, random, isMeadow);
      paintFlowers(context, random, isMeadow);
      scenery.paint(context, isMeadow);
      paintSunlight(context);
    });
  return { scenery, grid: walkGrid(place, scenery, () => true), paint };
}

function drawRoads(context: Context, random: Random): void {
  roughOval(context, random, birth, 200, 110);
  roughOval(context, random, fork, 190, 100);
  const ways = ends.map((end) => curveThrough(fork, [end[0], fork[1] - 60], end));
  const foot: Point = [birth[0] - 40, height + 60];
  const trunk = [...curveThrough(foot, birth, birth), ...curveThrough(birth, birth, fork)];
  for (const point of [...trunk, ...ways.flat()]) {
    roughOval(context, random, point, 76, 46);
  }
  for (const end of ends) roughOval(context, random, end, 250, 140);
}

function setLandmarks(scenery: Scenery): void {
  const [left, right] = ends as [Point, Point];
  scenery.add(stele('问道'), fork[0], fork[1] - 150);
  scenery.add(pavilion(), left[0], left[1] - 150);
  scenery.add(pagoda(), right[0], right[1] - 150, { size: 0.7 });
  const lantern = stoneLantern();
  for (const side of [-1, 1]) {
    scenery.add(lantern, birth[0] + 190 * side, birth[1] - 90);
    scenery.add(lantern, fork[0] + 110 * side, fork[1] - 130);
  }
}

function plant(scenery: Scenery, random: Random, road: Area): void {
  const trees = [broadTree(BLOSSOM, 5), broadTree(BLOSSOM, 15, 1.1), broadTree(JADE, 8), pine(2)];
  const low = [bush(GREEN, 5, '#ffd3e0'), bush(BLOSSOM, 7), rock(5, 0.7)];
  for (let attempt = 0; attempt < 1200; attempt++) {
    const [x, y] = [random() * width, random() * (height + 100)];
    if (road.isNear(x, Math.min(y, height - 1), 46) || scenery.isNear(x, y, 66)) continue;
    const tree = pick(random, trees);
    const picture = road.isBehind(tree, x, y) ? pick(random, low) : tree;
    scenery.add(picture, x, y, { mirrored: random() < 0.5 });
  }
}
