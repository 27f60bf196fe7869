import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas, silhouette } from '../common/canvas';
import { fade, mix } from '../common/colours';
import { oval } from '../common/shapes';
import { between, type Random } from '../random';
import { Area } from './Area';
import type { Land } from './lands';
import { BOARD, paintPaving, SLAB } from './paving';
import { CELL_HEIGHT, CELL_WIDTH, centreOf, type Place } from './places';
import { write } from './props/buildings';
import type { Scenery } from './Scenery';
import { curveThrough, line, type Point } from './shapes';

/**
 * Positions of the objects around each clearing, relative to its centre: a large object, two on its sides, and small
 * ones. Roads stay free.
 */
const stands: readonly {
  sight: Point;
  pair: readonly Point[];
  small: readonly Point[];
}[] = [
  {
    sight: [232, -116],
    pair: [
      [-226, -108],
      [-150, -176],
    ],
    small: [
      [-280, -30],
      [292, 10],
    ],
  },
  {
    sight: [0, -152],
    pair: [
      [-232, -96],
      [232, -96],
    ],
    small: [
      [-150, -190],
      [150, -190],
    ],
  },
  {
    sight: [-150, -150],
    pair: [
      [-290, -70],
      [280, -80],
    ],
    small: [
      [-240, -190],
      [-300, 20],
    ],
  },
  {
    sight: [0, -156],
    pair: [
      [-226, -110],
      [226, -110],
    ],
    small: [
      [-150, -200],
      [160, -200],
    ],
  },
  {
    sight: [180, -124],
    pair: [
      [290, -40],
      [-290, -10],
    ],
    small: [
      [250, -190],
      [-280, 60],
    ],
  },
];

/**
 * Distance from the centre of a clearing to its edges. If the clearing lies between rocks, objects are moved to the
 * foot of the rocks.
 */
const REACH = [250, 135] as const;

function atFoot([across, down]: Point): Point {
  const share = Math.abs(across) / REACH[0];
  if (share > 1 || down > 0) return [across, down];
  return [across, 10 - REACH[1] * Math.sqrt(1 - share ** 2)];
}

/**
 * Offsets from an object's usual position, from the smallest to the largest. If the usual position is not free, the
 * object is placed at the first offset that is.
 */
const moves: readonly Point[] = [0, -34, -68]
  .flatMap((down) =>
    [0, 45, -45, 95, -95, 150, -150, 210, -210].map((across): Point => [across, down]),
  )
  .sort((one, other) => Math.hypot(...one) - Math.hypot(...other));

interface Site {
  place: Place;
  /** Roads and clearings, which must stay free of objects. */
  ways: Area;
  /** Area in which objects may be placed. By default, they may be placed everywhere. */
  ground?: Area;
}

/** Places the typical objects of a field around its clearings, where they hide neither roads nor fighters. */
export function setSights(
  scenery: Scenery,
  { sights, size, pair, small, cliffs }: Land,
  { place, ways, ground }: Site,
): void {
  const side = place.mirrored ? -1 : 1;
  for (const [index, [x, y]] of place.clearings.map(centreOf).entries()) {
    const put = (picture: Canvas, [left, top]: Point, scale = 1, gap = 110) => {
      for (const [aside, back] of moves) {
        const wanted: Point = [left + aside, top + back];
        const [across, down] = cliffs ? atFoot(wanted) : wanted;
        const at: Point = [x + across * side, y + down];
        if (ways.isTouchedBy(picture, ...at, scale) || (ground && !ground.has(...at))) continue;
        if (scenery.isNear(...at, gap)) continue;
        const mirrored = across * side < 0 && small.includes(picture);
        scenery.add(picture, ...at, { size: scale, mirrored });
        return;
      }
    };
    const stand = stands[index]!;
    put(sights[index % 2]!, stand.sight, size, 0);
    for (const at of stand.pair) put(pair, at);
    for (const [turn, at] of stand.small.entries()) put(small[turn % small.length]!, at);
  }
}

/** Returns the middle strip of all roads and clearings, which objects must not hide. */
export function waysOf(place: Place, width: number, areStraight = false): Area {
  const clearings = place.clearings.map(centreOf);
  return new Area(place.columns * CELL_WIDTH, place.rows * CELL_HEIGHT, (context) => {
    context.lineWidth = width;
    context.lineJoin = 'round';
    for (const [index, clearing] of clearings.entries()) {
      context.fillRect(clearing[0] - 176, clearing[1] - 84, 352, 200);
      const next = clearings[(index + 1) % clearings.length]!;
      const way = centreOf(place.flights[index]!.points[1]);
      line(context, ...(areStraight ? aroundCorners : curveThrough)(clearing, way, next));
    }
    line(context, centreOf(place.gate!), clearings[0]!);
  });
}

/** Returns a path in three straight parts: horizontal, vertical, horizontal. */
export const aroundCorners = (from: Point, via: Point, to: Point): Point[] => [
  from,
  [via[0], from[1]],
  [via[0], to[1]],
  to,
];

/** Paints a worn ring with a symbol on the ground of each clearing. */
export function paintInlays(
  context: Context,
  clearings: readonly Point[],
  { inlay, mood }: Land,
): void {
  if (!inlay) return;
  for (const at of clearings) paintInlay(context, at, inlay, mood.words[3]);
}

export function paintInlay(context: Context, at: Point, inlay: string, sign: string): void {
  context.save();
  context.translate(...at);
  context.scale(1, 0.52);
  context.globalAlpha = 0.42;
  context.strokeStyle = inlay;
  for (const [radius, wide] of [
    [206, 9],
    [188, 3],
    [112, 5],
  ] as const) {
    context.lineWidth = wide;
    context.beginPath();
    context.arc(0, 0, radius, 0, 2 * Math.PI);
    context.stroke();
  }
  context.lineWidth = 5;
  for (let petal = 0; petal < 12; petal++) {
    context.rotate(Math.PI / 6);
    context.beginPath();
    context.moveTo(0, -114);
    context.quadraticCurveTo(36, -150, 0, -186);
    context.quadraticCurveTo(-36, -150, 0, -114);
    context.stroke();
  }
  write(context, sign, 0, 6, 150, inlay);
  context.restore();
}

/** Paves all roads of a region with its slabs or boards. */
export function paveRoads(
  context: Context,
  random: Random,
  road: Area,
  { slabs, boards, drift }: Land,
): void {
  const tones = slabs ?? boards;
  if (!tones) return;
  const paving = paintCanvas(road.width, road.height, (surface) => {
    road.stamp(surface, road.filled('#000000'));
    surface.globalCompositeOperation = 'source-atop';
    paintPaving(surface, random, tones, boards && BOARD);
    if (drift) bury(surface, random, drift);
  });
  if (drift) context.drawImage(silhouette(paving, mix(tones[1], '#5a2848', 0.55)), 0, 5);
  context.drawImage(paving, 0, -2);
}

/** Makes a paving look old: removes some slabs, and covers others with sand. */
function bury(context: Context, random: Random, sand: string): void {
  const { width, height } = context.canvas;
  context.globalCompositeOperation = 'destination-out';
  context.fillStyle = '#000000';
  for (let hole = 0; hole < (width * height) / 26_000; hole++) {
    const row = Math.floor((random() * height) / SLAB.height);
    const column = Math.floor((random() * width) / SLAB.width) + (row % 2) / 2;
    const slabs = random() < 0.4 ? 2 : 1;
    context.beginPath();
    const [left, top] = [column * SLAB.width, row * SLAB.height];
    context.roundRect(left, top, slabs * SLAB.width, SLAB.height, 9);
    context.fill();
  }
  context.globalCompositeOperation = 'source-atop';
  const crest = mix(sand, '#ffffff', 0.45);
  for (let dune = 0; dune < (width * height) / 21_000; dune++) {
    const at = { x: random() * width, y: random() * height };
    const [wide, high] = [between(random, 50, 170), between(random, 12, 34)];
    for (const [share, tone] of [
      [1, fade(sand, 0.55)],
      [0.82, fade(sand, 0.8)],
      [0.6, sand],
    ] as const) {
      oval(context, at, wide * share, high * share, tone);
    }
    context.strokeStyle = crest;
    context.lineWidth = 3;
    context.beginPath();
    context.ellipse(at.x, at.y, wide * 0.6, high * 0.6, 0, 1.1 * Math.PI, 1.8 * Math.PI);
    context.stroke();
  }
}
