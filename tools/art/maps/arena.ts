import { type Context, paintCanvas } from '../common/canvas';
import { GOLD } from '../common/colours';
import { gradient, oval } from '../common/shapes';
import { type Random, seededRandom } from '../random';
import { Area } from './Area';
import { type Island, paintCliff, paintOverhang, rimOf } from './cliffs';
import { paintCloudSea, type Sky } from './cloudSea';
import { forest } from './moods';
import { type PaintedMap, walkGrid } from './PaintedMap';
import { paintPaving, paintTrigrams } from './paving';
import { CELL_HEIGHT, CELL_WIDTH, centreOf, places } from './places';
import { pagoda, pavilion } from './props/buildings';
import { banner, brazier } from './props/landmarks';
import { column } from './props/relics';
import { BLOSSOM, broadTree, pine } from './props/trees';
import { Scenery } from './Scenery';
import { type Point, polygon } from './shapes';

const place = places['1426'];
const width = place.columns * CELL_WIDTH;
const height = place.rows * CELL_HEIGHT;
const [x, y] = centreOf(place.clearings[0]!);
const RADIUS = 440;
const DEPTH = 256;
/** Height of the stone slab's visible side, in pixels. */
const EDGE = 54;

const evening: Sky = { near: '#ffc890', far: '#c878b0', light: '#fff6ec', shade: '#f0b0b8' };

/** Small islands for spectators. */
const islets = [
  [-330, -440, 130],
  [400, -400, 140],
  [-480, 360, 100],
  [500, 400, 110],
  [40, -640, 170],
].map(([across, down, size]): Island => {
  return { centre: [x + across!, y + down!], radiusX: size!, radiusY: size! / 2, depth: size! };
});

/** Paints a round slab of stone above the clouds, for two fighters. */
export function paintArena(): PaintedMap {
  const random = seededRandom(53);
  const ground = new Area(width, height, (context) =>
    oval(context, { x, y }, RADIUS - 16, DEPTH - 10, '#ffffff'),
  );
  const scenery = new Scenery(random);
  setLandmarks(scenery);

  const paint = () =>
    paintCanvas(width, height, (context) => {
      for (const islet of islets) paintIslet(context, random, islet);
      const rock: Island = { centre: [x, y], radiusX: RADIUS * 0.9, radiusY: DEPTH, depth: 330 };
      paintCliff(context, random, rock);
      paintSlab(context, random);
      scenery.paint(context, () => false);
    });
  const grid = walkGrid(place, scenery, (left, top) => ground.has(left, top));
  return { scenery, grid, paint, paintFar: () => paintCloudSea(width, height, evening) };
}

function paintIslet(context: Context, random: Random, islet: Island): void {
  paintCliff(context, random, islet);
  context.fillStyle = gradient(
    context,
    [islet.centre[0] - islet.radiusX, 0],
    [islet.centre[0] + islet.radiusX, 0],
    ...forest.meadow,
  );
  polygon(context, ...rimOf(islet));
  context.fill();
  paintOverhang(context, random, islet);
}

function paintSlab(context: Context, random: Random): void {
  const side = gradient(context, [x - RADIUS, 0], [x + RADIUS, 0], '#d8b8a8', '#8a6a80', '#4a3a60');
  oval(context, { x, y: y + EDGE }, RADIUS, DEPTH, side);
  context.fillStyle = side;
  context.fillRect(x - RADIUS, y, 2 * RADIUS, EDGE);
  context.strokeStyle = GOLD;
  for (const [down, line] of [
    [EDGE - 8, 6],
    [0, 12],
  ] as const) {
    context.lineWidth = line;
    context.beginPath();
    context.ellipse(x, y + down, RADIUS - 2, DEPTH - 2, 0, 0, Math.PI);
    context.stroke();
  }
  context.save();
  context.beginPath();
  context.ellipse(x, y, RADIUS, DEPTH, 0, 0, 2 * Math.PI);
  context.clip();
  paintPaving(context, random, ['#f0dcc8', '#cfb4b8']);
  context.beginPath();
  context.ellipse(x, y, RADIUS, DEPTH, 0, 0, 2 * Math.PI);
  context.lineWidth = 54;
  context.strokeStyle = '#a85a5a';
  context.stroke();
  context.lineWidth = 14;
  context.strokeStyle = GOLD;
  context.stroke();
  paintTrigrams(context, [x, y], 300);
  context.restore();
}

/** Positions on the far edge of the arena, where objects hide no fighters. */
const rim: readonly Point[] = [-1, 1].flatMap((side): Point[] => [
  [side * 110, -244],
  [side * 220, -218],
  [side * 324, -170],
  [side * 402, -96],
]);

function setLandmarks(scenery: Scenery): void {
  const [pillar, fire, flags] = [column(110, '#f0dcc8'), brazier(), ['#c8402a', '#2f6f9a']];
  for (const [index, [across, down]] of rim.entries()) {
    const isFlag = index % 2 === 0;
    const picture = isFlag
      ? banner('斗', flags[across < 0 ? 0 : 1]!)
      : index % 4 === 1
        ? fire
        : pillar;
    scenery.add(picture, x + across, y + down);
  }
  const views = [pavilion(), pagoda(), broadTree(BLOSSOM, 5), pine(2), pagoda()];
  for (const [index, { centre }] of islets.entries()) {
    scenery.add(views[index]!, centre[0], centre[1] + 14, { shadow: 0.25, size: 0.8 });
  }
}
