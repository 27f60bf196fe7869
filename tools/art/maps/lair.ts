import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';
import { fade, GOLD, mix } from '../common/colours';
import { gradient } from '../common/shapes';
import { between, pick, type Random, seededRandom } from '../random';
import { moods, paintLandscape } from '../scenes/places/landscape';
import { Area } from './Area';
import { paintFlowers, paintMeadow, paintRoad, paintTufts } from './ground';
import { type Lair, looks, type Room } from './lairs';
import { type PaintedMap, walkGrid } from './PaintedMap';
import { BOARD, paintPaving, paintRoundPaving } from './paving';
import { CELL_HEIGHT, CELL_WIDTH, type LairId, places } from './places';
import { rock } from './props/stones';
import { Scenery } from './Scenery';
import { paintSea } from './sea';
import { glow, type Point, polygon, ring, roughOval } from './shapes';
import { paintInlay } from './sights';

/** Size of all maps for a single fight, in cells. */
const { columns, rows } = places['1431'];
const width = columns * CELL_WIDTH;
const height = rows * CELL_HEIGHT;
const middle = width / 2;

/** Round floor on which the fight takes place. A phone shows all of it with a little of its surroundings. */
const floor = { x: middle, y: 836, radiusX: 276, radiusY: 206 };
/** Larger floor for fights with many players around the boss. */
const wideFloor = { ...floor, radiusX: 384, radiusY: 284 };
const floorOf = ({ isWide }: Lair) => (isWide ? wideFloor : floor);
/**
 * Vertical position of the large object behind the boss. It is above the boss's health bar, which hides nearer objects.
 */
const SIGHT = 556;
const SIGHT_HEIGHT = 300;
const WAY = 118;
/** Vertical position where the ground ends, on maps with sky and mountains in the distance. */
const EDGE = 534;
const VIEW = 677;
/** Vertical position of the sun as a share of the sky's picture. It is just below the bars at the top of the screen. */
const SUN = 0.54;
/** Positions of the objects on the right edge of the floor, relative to its centre. The left edge mirrors them. */
const guards: readonly Point[] = [
  [262, -94],
  [292, 10],
  [246, 132],
];
/** Vertical position where the floor of a room begins, and the height of the wall. */
const room = { top: 560, wall: 330 };

/** Returns a map for a single fight. The large object in its background shows to which boss the map belongs. */
export function planLair(id: LairId): PaintedMap {
  const look: Lair = looks[id];
  const random = seededRandom(61);
  const ground = new Area(width, height, (context) => drawFloor(context, random, look));
  const scenery = new Scenery(random, look.mood.grass);
  setLandmarks(scenery, look);
  if (!look.room) plant(scenery, random, ground, look);

  const paint = () =>
    paintCanvas(width, height, (context) => {
      if (look.room) paintRoom(context, random, look.room);
      else paintLand(context, random, ground, look);
      if (look.view) paintView(context, look);
      paintFloor(context, random, ground, look);
      const isMeadow = (x: number, y: number) => !look.room && !look.sea && !ground.has(x, y);
      scenery.paint(context, (x, y) => !look.texture && isMeadow(x, y));
      paintLight(context, look);
    });
  return { scenery, grid: walkGrid(places[id], scenery, (x, y) => ground.has(x, y)), paint };
}

function drawFloor(context: Context, random: Random, look: Lair): void {
  const { x, y, radiusX, radiusY } = floorOf(look);
  const { shape } = look;
  if (look.room) {
    context.fillRect(0, room.top, width, height);
    return;
  }
  if (shape === 'rough') {
    roughOval(context, random, [x, y], radiusX, radiusY);
    for (let way = y; way < height + 40; way += 40) roughOval(context, random, [x, way], WAY, 60);
    return;
  }
  if (shape === 'square') {
    const [side, up, cut] = [radiusX + 4, radiusY - 6, 84];
    polygon(
      context,
      [x - side + cut, y - up],
      [x + side - cut, y - up],
      [x + side, y - up + cut * 0.6],
      [x + side, y + up - cut * 0.6],
      [x + side - cut, y + up],
      [x - side + cut, y + up],
      [x - side, y + up - cut * 0.6],
      [x - side, y - up + cut * 0.6],
    );
  } else {
    context.beginPath();
    context.ellipse(x, y, radiusX, radiusY, 0, 0, 2 * Math.PI);
  }
  context.fill();
  context.fillRect(x - WAY, SIGHT - 16, 2 * WAY, height);
}

function paintLand(context: Context, random: Random, ground: Area, look: Lair): void {
  const { mood, sea, texture } = look;
  const isFree = (x: number, y: number) => !ground.has(x, y);
  if (sea) {
    paintSea(context, random, sea, ground);
    return;
  }
  paintMeadow(context, random, mood);
  if (texture) {
    texture(context, random, isFree);
    return;
  }
  paintTufts(context, random, isFree, mood);
  paintFlowers(context, random, isFree, mood);
}

/** Paints the sky, the mountains below it, and the edge of the land or the sea up to the horizon. */
function paintView(context: Context, { view, sea, mood }: Lair): void {
  const { mood: day, range, sun } = view!;
  const side = sea ? 0 : 46;
  const far = paintLandscape({
    width,
    height: VIEW,
    sky: moods[day],
    range,
    sun: [sun, SUN],
    sunSize: day === 'night' ? 2.7 : 1.5,
    horizon: 0.62,
    seed: 7,
  });
  context.save();
  context.beginPath();
  context.moveTo(0, 0);
  context.lineTo(0, EDGE + side);
  context.quadraticCurveTo(middle, EDGE - side, width, EDGE + side);
  context.lineTo(width, 0);
  context.closePath();
  context.save();
  context.clip();
  context.drawImage(far, 0, 0);
  context.restore();
  if (!sea) {
    context.lineWidth = 16;
    context.strokeStyle = mix(mood.meadow[2] ?? mood.meadow[0], '#1c1838', 0.45);
    context.stroke();
    context.lineWidth = 5;
    context.strokeStyle = mix(mood.meadow[0], '#ffffff', 0.35);
    context.stroke();
  }
  context.restore();
}

/** Paints the wall of a room: with posts, or of rock in a cave. */
function paintRoom(context: Context, random: Random, { wall, post, isCave }: Room): void {
  const dark = mix(wall, '#0c0618', 0.72);
  context.fillStyle = dark;
  context.fillRect(0, 0, width, height);
  const top = room.wall - 230;
  context.fillStyle = gradient(context, [0, top], [0, room.top], dark, wall, mix(wall, dark, 0.3));
  context.fillRect(0, top, width, room.top - top);
  if (isCave) {
    for (let rib = 0; rib < 150; rib++) {
      const [x, y] = [random() * width, between(random, top, room.top - 60)];
      const [wide, long] = [between(random, 8, 46), between(random, 40, 190)];
      context.fillStyle = fade(random() < 0.5 ? post : dark, between(random, 0.12, 0.4));
      const foot = Math.min(y + long, room.top);
      polygon(context, [x, y], [x + wide, y + 14], [x + wide * 0.7, foot], [x - 6, foot - 12]);
      context.fill();
    }
    return;
  }
  const light = mix(post, '#ffffff', 0.3);
  for (let x = 12; x < width; x += 142) {
    context.fillStyle = gradient(context, [x, 0], [x + 34, 0], light, post, mix(post, dark, 0.6));
    context.fillRect(x, top, 34, room.top - top);
    context.fillStyle = GOLD;
    for (const y of [top + 44, room.top - 26]) context.fillRect(x - 4, y, 42, 9);
  }
  context.fillStyle = gradient(context, [0, top], [0, top + 40], light, post);
  context.fillRect(0, top, width, 40);
  context.fillStyle = GOLD;
  context.fillRect(0, top + 36, width, 5);
  context.fillRect(0, room.top - 6, width, 6);
}

function paintFloor(context: Context, random: Random, ground: Area, look: Lair): void {
  const { slabs, boards, rim, sign, mood } = look;
  const tones = slabs ?? boards;
  if (tones) {
    const paving = paintCanvas(width, height, (surface) => {
      ground.stamp(surface, ground.filled('#000000'));
      surface.globalCompositeOperation = 'source-atop';
      paintPaving(surface, random, tones, boards && BOARD);
      if (look.shape === 'round') paintRoundPaving(surface, random, floorOf(look), tones);
      look.carpet?.(surface, [floor.x, floor.y]);
    });
    context.drawImage(paving, 0, 0);
  } else paintRoad(context, random, ground, mood);
  const { x, y, radiusX, radiusY } = floorOf(look);
  if (look.shape === 'round') {
    ring(context, [x, y], radiusX - 12, radiusY - 8.4, 20, rim);
    ring(context, [x, y], radiusX - 26, radiusY - 18.2, 4, GOLD);
  }
  if (sign) paintInlay(context, [x, y], rim, sign);
}

function setLandmarks(scenery: Scenery, look: Lair): void {
  const put = (picture: Canvas, tall: number, x: number, y: number) =>
    scenery.add(picture, x, y, { size: tall / picture.height });
  put(look.sight(), look.sightHeight ?? SIGHT_HEIGHT, middle, SIGHT);
  const wider = floorOf(look).radiusX / floor.radiusX;
  const pair = look.pair();
  const guard = look.guard();
  const [pairHeight, guardHeight] = [look.pairHeight ?? 210, look.guardHeight ?? 150];
  for (const side of [-1, 1]) {
    put(pair, pairHeight, middle + side * 226, SIGHT + 30);
    for (const [across, down] of guards) {
      put(guard, guardHeight, middle + side * across * wider, floor.y + down * wider);
    }
  }
}

function plant(scenery: Scenery, random: Random, ground: Area, look: Lair): void {
  const woods = look.woods?.() ?? [];
  const low = look.low?.() ?? [rock(5, 0.7, look.mood.woods[0]![0]), rock(8, 0.8)];
  for (let attempt = 0; attempt < 700; attempt++) {
    const [x, y] = [random() * width, random() * (height + 120)];
    if (ground.isNear(x, Math.min(y, height - 1), 44)) continue;
    if (look.view && y < EDGE + 60) continue;
    if (scenery.isNear(x, y, look.sea ? 150 : 92)) continue;
    // Keep the large object behind the boss visible.
    if (Math.abs(x - middle) < 260 && y > SIGHT && y < floor.y) continue;
    const tree = pick(random, woods);
    const picture = ground.isBehind(tree, x, y) ? pick(random, low) : tree;
    const size = between(random, 0.75, 1);
    scenery.add(picture, x, y, { size, mirrored: random() < 0.5 });
  }
}

/** Paints the light of the time of day, and a brighter floor, so that fighters stand out. */
function paintLight(context: Context, { light, shine, view }: Lair): void {
  context.save();
  context.globalCompositeOperation = 'multiply';
  context.fillStyle = gradient(context, [0, 0], [0, height], ...light);
  context.fillRect(0, 0, width, height);
  context.globalCompositeOperation = 'soft-light';
  const spot = [
    [0, 'rgba(255,255,255,.5)'],
    [0.7, 'rgba(255,255,255,.25)'],
    [1, 'rgba(255,255,255,0)'],
  ] as const;
  glow(context, [floor.x, floor.y], 330, spot, 0.72);
  context.globalCompositeOperation = 'lighter';
  const around = [
    [0, fade(shine, 0.34)],
    [1, fade(shine, 0)],
  ] as const;
  glow(context, [middle, SIGHT - 110], 330, around, 0.7);
  // Paint the moon again, because the tint of the night has darkened it.
  if (view?.mood === 'night') {
    const moon = [
      [0, 'rgba(255,244,200,.4)'],
      [0.26, 'rgba(255,240,200,.34)'],
      [0.31, 'rgba(200,210,255,.2)'],
      [1, 'rgba(160,180,255,0)'],
    ] as const;
    glow(context, [view.sun * width, SUN * VIEW], 300, moon);
  }
  context.restore();
}
