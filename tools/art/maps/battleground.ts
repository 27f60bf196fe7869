import { type Context, paintCanvas } from '../common/canvas';
import { pick, type Random, seededRandom } from '../random';
import { Area } from './Area';
import { paintFallenLeaf, paintMeadow, paintRoad, paintSunlight, paintTufts } from './ground';
import { highland } from './moods';
import { type PaintedMap, walkGrid } from './PaintedMap';
import { paintPaving, paintTrigrams } from './paving';
import { BATTLE, CELL_HEIGHT, CELL_WIDTH, centreOf, GATES, places } from './places';
import { gate } from './props/buildings';
import { banner, brazier, groundedSword } from './props/landmarks';
import { rock } from './props/stones';
import { AUTUMN, broadTree, bush, MAPLE, pine } from './props/trees';
import { Scenery } from './Scenery';

const place = places['1425'];
const width = place.columns * CELL_WIDTH;
const height = place.rows * CELL_HEIGHT;
const [x, y] = centreOf(BATTLE);
const RADIUS = { x: 760, y: 440 };
/** Half the width of the roads from the gates to the centre. */
const WAY = 170;

/** The three camps: name on the gate, sign on the banners, and colour. */
const camps = [
  ['青云宗', '青', '#2f7fb8'],
  ['天剑门', '天', '#c88a1c'],
  ['逍遥谷', '逍', '#2f9a6a'],
] as const;

/** Paints an old battlefield between the gates of three camps. */
export function paintBattleground(): PaintedMap {
  const random = seededRandom(61);
  const ground = new Area(width, height, (context) => {
    outlineGround(context);
    context.fill();
  });
  const isMeadow = (left: number, top: number) => !ground.has(left, top);
  const scenery = new Scenery(random, highland.grass);
  setGates(scenery);
  plant(scenery, random, ground);

  const paint = () =>
    paintCanvas(width, height, (context) => {
      paintMeadow(context, random, highland);
      paintTufts(context, random, isMeadow, highland);
      paintRoad(context, random, ground, highland);
      paintStones(context, random);
      scenery.paint(context, isMeadow);
      paintSunlight(context, highland);
    });
  return { scenery, grid: walkGrid(place, scenery, (left, top) => ground.has(left, top)), paint };
}

function outlineGround(context: Context): void {
  context.beginPath();
  context.ellipse(x, y, RADIUS.x, RADIUS.y, 0, 0, 2 * Math.PI);
  for (const [left, top] of GATES.map(centreOf)) {
    if (left === x) context.rect(x - WAY, top - 60, 2 * WAY, y - top);
    else context.rect(Math.min(left, x) - WAY, y - 130, Math.abs(x - left) + 2 * WAY, 260);
  }
}

/** Paves the centre of the battlefield. The ground around it is bare. */
function paintStones(context: Context, random: Random): void {
  context.save();
  context.beginPath();
  context.ellipse(x, y, 460, 230, 0, 0, 2 * Math.PI);
  context.clip();
  paintPaving(context, random, ['#cbb9a4', '#a8937f']);
  paintTrigrams(context, [x, y], 380);
  context.restore();
  for (let leaf = 0; leaf < 260; leaf++) {
    const angle = random() * 2 * Math.PI;
    const reach = 0.55 + 0.45 * random();
    const at = [x + Math.cos(angle) * RADIUS.x * reach, y + Math.sin(angle) * RADIUS.y * reach];
    paintFallenLeaf(context, random, at as [number, number], ['#e8873a', '#d9532f', '#f0b64a']);
  }
}

function setGates(scenery: Scenery): void {
  const fire = brazier();
  camps.forEach(([name, sign, colour], index) => {
    const [left, top] = centreOf(GATES[index]!);
    scenery.add(gate(name), left, top - 90);
    const flag = banner(sign, colour);
    for (const side of [-1, 1]) scenery.add(flag, left + 150 * side, top - 76);
  });
  for (const side of [-1, 1]) {
    for (const down of [-1, 1]) scenery.add(fire, x + 560 * side, y + 250 * down);
    scenery.add(groundedSword(0.12 * side, '#c23b33'), x + 330 * side, y + 380);
  }
}

function plant(scenery: Scenery, random: Random, ground: Area): void {
  const trees = [
    broadTree(MAPLE, 5),
    broadTree(AUTUMN, 6),
    broadTree(AUTUMN, 9, 0.9),
    pine(2),
    pine(7),
  ];
  const low = [bush(AUTUMN, 5), bush(MAPLE, 7), rock(5, 0.7), rock(8, 0.9)];
  for (let attempt = 0; attempt < 1500; attempt++) {
    const [left, top] = [random() * width, random() * (height + 100)];
    if (ground.isNear(left, Math.min(top, height - 1), 46)) continue;
    if (scenery.isNear(left, top, 66)) continue;
    const tree = pick(random, trees);
    const picture = ground.isBehind(tree, left, top) ? pick(random, low) : tree;
    scenery.add(picture, left, top, { mirrored: random() < 0.5 });
  }
}
