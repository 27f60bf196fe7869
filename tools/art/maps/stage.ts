import { type Context, paintCanvas } from '../common/canvas';
import { fade, GOLD, mix } from '../common/colours';
import { gradient } from '../common/shapes';
import { between, pick, type Random, seededRandom } from '../random';
import { Area } from './Area';
import { paintFallenLeaf, paintMeadow, paintRoad, paintSunlight, paintTufts } from './ground';
import { type PaintedMap, walkGrid } from './PaintedMap';
import { BOARD, paintPaving, paintTrigrams } from './paving';
import { CELL_HEIGHT, CELL_WIDTH, centreOf, places } from './places';
import { hall, sideWall, stoneLantern } from './props/buildings';
import { brazier, incenseBurner } from './props/landmarks';
import { rock } from './props/stones';
import { broadTree, bush, pine } from './props/trees';
import { Scenery } from './Scenery';
import { paintSea } from './sea';
import { glow, type Point, ring } from './shapes';
import { paintInlay } from './sights';
import { type Yard, yards } from './yards';

const place = places['1421'];
const width = place.columns * CELL_WIDTH;
const height = place.rows * CELL_HEIGHT;
/** Horizontal centre of the yard, where the hall and the fighters are. */
const [middle] = centreOf(place.clearings[0]!);

/** Edges of the paved yard between its two walls, in pixels. */
const yard = { left: 232, right: width - 232, top: 330 };

/**
 * Round terraces, which replace the paved yard on some maps, from the gate to the hall: vertical position and the two
 * radii
 */
const terraces = [
  [1310, 352, 300],
  [715, 352, 240],
] as const;
/** Positions on the edges of the terraces, where objects hide no fighters. */
const rims: readonly Point[] = [
  [334, 1210],
  [352, 1330],
  [322, 1450],
  [330, 640],
  [344, 760],
];

/**
 * Vertical positions of the objects beside the way: far enough apart to hide no fighters, and close enough to be
 * visible on a phone.
 */
const GUARDS = [1110, 1500, 1730];

/** Returns the map of an old temple's yard. */
export function planStage(id: keyof typeof yards): PaintedMap {
  const look: Yard = yards[id];
  const { mood, slabs } = look;
  const random = seededRandom(23);
  const paving = new Area(width, height, (context) => {
    traceYard(context, look);
    context.fill();
  });
  const isMeadow = (x: number, y: number) => !paving.has(x, y);
  const scenery = new Scenery(random, mood.grass);
  setBuildings(scenery, look);
  plant(scenery, random, paving, look);

  const paint = () =>
    paintCanvas(width, height, (context) => {
      paintMeadow(context, random, mood);
      look.texture?.(context, random, isMeadow);
      if (look.sea) {
        paintSea(context, random, look.sea, paving);
      } else if (!look.texture) paintTufts(context, random, isMeadow, mood);
      if (!slabs) paintRoad(context, random, paving, mood);
      paintYard(context, random, look);
      scenery.paint(context, (x, y) => !look.isRound && isMeadow(x, y));
      paintSunlight(context, mood);
      paintDusk(context, look);
    });
  const bears = (x: number, y: number) => !look.isRound || paving.has(x, y);
  return { scenery, grid: walkGrid(place, scenery, bears), paint };
}

/** Draws the ground: either one yard between two walls, or round terraces connected by ways. */
function traceYard(context: Context, { isRound }: Yard): void {
  context.beginPath();
  if (!isRound) {
    context.rect(yard.left, yard.top, yard.right - yard.left, height - yard.top);
    return;
  }
  context.rect(middle - 420, yard.top - 40, 840, 190);
  context.rect(middle - 140, yard.top, 280, height - yard.top);
  for (const [y, radiusX, radiusY] of terraces) {
    context.moveTo(middle + radiusX, y);
    context.ellipse(middle, y, radiusX, radiusY, 0, 0, 2 * Math.PI);
  }
}

function paintYard(context: Context, random: Random, look: Yard): void {
  const { slabs, trees, runner } = look;
  context.save();
  traceYard(context, look);
  context.clip();
  if (slabs) paintPaving(context, random, slabs, look.hasBoards ? BOARD : undefined);
  if (!look.isRound) {
    paintRunner(context, runner);
    paintTrigrams(context, [middle, centreOf(place.clearings[1]!)[1]], 390);
  }
  scatterLeaves(context, random, trees.flat());
  context.restore();
  if (!look.isRound) return;
  for (const [y, radiusX, radiusY] of terraces) {
    ring(context, [middle, y], radiusX - 16, radiusY - 8, 20, runner);
    ring(context, [middle, y], radiusX - 30, radiusY - 15, 4, GOLD);
    paintInlay(context, [middle, y], runner, look.hall[0]!);
  }
}

/** Paints a long carpet from the gate to the hall, and a ring of the same colour where the last fight takes place. */
function paintRunner(context: Context, colour: string): void {
  const half = 132;
  const cloth = gradient(
    context,
    [middle - half, 0],
    [middle + half, 0],
    fade(mix(colour, '#000020', 0.3), 0.62),
    fade(colour, 0.62),
    fade(mix(colour, '#000020', 0.3), 0.62),
  );
  context.fillStyle = cloth;
  context.fillRect(middle - half, yard.top, half * 2, height - yard.top);
  context.fillStyle = GOLD;
  for (const side of [-1, 1]) {
    for (const [from, wide] of [
      [half - 8, 8],
      [half - 20, 3],
    ] as const) {
      context.fillRect(
        middle + side * (from + wide / 2) - wide / 2,
        yard.top,
        wide,
        height - yard.top,
      );
    }
  }
  const [, y] = centreOf(place.clearings[0]!);
  for (const [radius, line, tone] of [
    [300, 26, colour],
    [316, 5, GOLD],
    [284, 5, GOLD],
    [200, 5, GOLD],
  ] as const) {
    ring(context, [middle, y], radius, radius / 2, line, tone);
  }
}

/** Scatters leaves, mostly along the walls. */
function scatterLeaves(context: Context, random: Random, colours: readonly string[]): void {
  for (let leaf = 0; leaf < 420; leaf++) {
    const inwards = random() ** 2 * 300 + 6;
    const x = leaf % 2 ? yard.left + inwards : yard.right - inwards;
    paintFallenLeaf(context, random, [x, between(random, yard.top, height)], colours);
  }
}

function setBuildings(scenery: Scenery, look: Yard): void {
  scenery.add(hall(look.hall), middle, yard.top + 110, { shadow: 0.3 });
  if (look.sight) {
    const sight = look.sight();
    const size = Math.min(0.8, 270 / sight.width);
    for (const side of [-1, 1]) scenery.add(sight, middle + side * 276, 1080, { size });
  }
  if (look.isRound) {
    const guard = look.guard();
    for (const [across, y] of rims) {
      for (const side of [-1, 1]) {
        const size = (look.guardSize ?? 1) * 0.86;
        scenery.add(guard, middle + side * across, y, { size });
      }
    }
    return;
  }
  scenery.add(incenseBurner(), middle, centreOf(place.clearings[1]!)[1] - 120);
  const wall = sideWall(height - yard.top + 200);
  for (const x of [yard.left, yard.right]) scenery.add(wall, x, height + 60, { shadow: 0 });
  const [lantern, fire] = [stoneLantern(), brazier()];
  const guard = look.guard();
  for (const side of [-1, 1]) {
    for (const y of GUARDS)
      scenery.add(guard, middle + side * 286, y, { size: look.guardSize ?? 1, mirrored: side > 0 });
    scenery.add(fire, middle + side * 260, yard.top + 170);
    scenery.add(fire, middle + side * 400, centreOf(place.clearings[1]!)[1] + 240);
    for (const y of [700, 1010, 1330, 1650]) scenery.add(lantern, middle + side * 470, y);
  }
}

function plant(
  scenery: Scenery,
  random: Random,
  paving: Area,
  { trees: [first, second = first], pines, mood, woods, sea }: Yard,
): void {
  const trees = woods?.() ?? [
    broadTree(first!, 5),
    broadTree(second!, 6, 1.1),
    broadTree(first!, 15, 0.9),
    pine(2, pines),
  ];
  const low = woods
    ? [rock(5, 0.7, first), rock(8, 0.9, first)]
    : [bush(mood.woods[1]![0]!, 5), bush(first!, 7), rock(5, 0.7)];
  const gap = sea ? 170 : woods ? 100 : 64;
  for (let attempt = 0; attempt < 900; attempt++) {
    const [x, y] = [random() * width, random() * (height + 120)];
    if (paving.isNear(x, Math.min(y, height - 1), 50) || scenery.isNear(x, y, gap)) continue;
    const tree = pick(random, trees);
    const picture = paving.isBehind(tree, x, y) ? pick(random, low) : tree;
    scenery.add(picture, x, y, { mirrored: random() < 0.5 });
  }
}

function paintDusk(context: Context, { light }: Yard): void {
  context.save();
  context.globalCompositeOperation = 'multiply';
  context.fillStyle = gradient(context, [0, 0], [0, height], ...light);
  context.fillRect(0, 0, width, height);
  context.globalCompositeOperation = 'lighter';
  for (const [x, y, radius] of [
    [middle, yard.top + 80, 420],
    [middle - 260, yard.top + 110, 170],
    [middle + 260, yard.top + 110, 170],
  ] as const) {
    glow(
      context,
      [x, y],
      radius,
      [
        [0, 'rgba(255,150,60,.28)'],
        [1, 'rgba(255,110,40,0)'],
      ],
      0.6,
    );
  }
  context.restore();
}
