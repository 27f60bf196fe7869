import { type Context, paintCanvas } from '../common/canvas';
import { pick, type Random, seededRandom } from '../random';
import { Area } from './Area';
import { paintFlowers, paintMeadow, paintSunlight, paintTufts } from './ground';
import { type PaintedMap, walkGrid } from './PaintedMap';
import { paintPaving, paintTrigrams } from './paving';
import { CELL_HEIGHT, CELL_WIDTH, COURT, centreOf, places } from './places';
import { gate, stoneLantern } from './props/buildings';
import { brazier } from './props/landmarks';
import { rock } from './props/stones';
import { AUTUMN, BLOSSOM, broadTree, bush, GREEN, pine } from './props/trees';
import { Scenery } from './Scenery';

const place = places['1424'];
const width = place.columns * CELL_WIDTH;
const height = place.rows * CELL_HEIGHT;
const [x, y] = centreOf(COURT);
/** Horizontal radius of the round court. `WAY` is half the width of its four ways. */
const RADIUS = 620;
const WAY = 210;

/** Paints a round court of old stone, with an empty centre and four ways that lead to it. */
export function paintCourt(): PaintedMap {
  const random = seededRandom(47);
  const paving = new Area(width, height, drawCourt);
  const isMeadow = (left: number, top: number) => !paving.has(left, top);
  const scenery = new Scenery(random);
  setLandmarks(scenery);
  plant(scenery, random, paving);

  const paint = () =>
    paintCanvas(width, height, (context) => {
      paintMeadow(context, random);
      paintTufts(context, random, isMeadow);
      paintFlowers(context, random, isMeadow);
      paving.halo(context, '#5f5648', 10, 0.35);
      paintStones(context, random);
      scenery.paint(context, isMeadow);
      paintSunlight(context);
    });
  return { scenery, grid: walkGrid(place, scenery, (left, top) => paving.has(left, top)), paint };
}

function drawCourt(context: Context): void {
  outlineCourt(context);
  context.fill();
}

function outlineCourt(context: Context): void {
  context.beginPath();
  context.ellipse(x, y, RADIUS, RADIUS / 2, 0, 0, 2 * Math.PI);
  context.rect(x - WAY, 0, 2 * WAY, height);
  context.rect(0, y - WAY / 2, width, WAY);
}

function paintStones(context: Context, random: Random): void {
  context.save();
  outlineCourt(context);
  context.clip();
  paintPaving(context, random);
  paintTrigrams(context, [x, y], 400);
  context.restore();
}

function setLandmarks(scenery: Scenery): void {
  scenery.add(gate('镇灵台'), x, 290);
  const [lantern, fire] = [stoneLantern(), brazier()];
  for (const side of [-1, 1]) {
    for (const down of [-1, 1]) {
      scenery.add(fire, x + 500 * side, y + 150 * down);
      scenery.add(lantern, x + (WAY - 20) * side, y + 370 * down);
    }
  }
}

function plant(scenery: Scenery, random: Random, paving: Area): void {
  const trees = [broadTree(BLOSSOM, 5), broadTree(AUTUMN, 6), pine(2), pine(7)];
  const low = [bush(GREEN, 5), bush(BLOSSOM, 7), rock(5, 0.7)];
  for (let attempt = 0; attempt < 1200; attempt++) {
    const [left, top] = [random() * width, random() * (height + 100)];
    if (paving.isNear(left, Math.min(top, height - 1), 46)) continue;
    if (scenery.isNear(left, top, 66)) continue;
    const tree = pick(random, trees);
    const picture = paving.isBehind(tree, left, top) ? pick(random, low) : tree;
    scenery.add(picture, left, top, { mirrored: random() < 0.5 });
  }
}
