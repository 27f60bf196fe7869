import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';
import type { Random } from '../random';
import type { Area } from './Area';
import type { Land } from './lands';
import { BOARD, paintPaving } from './paving';
import type { Scenery } from './Scenery';
import type { Point } from './shapes';

/** Where the sight, its two neighbours and the small things stand, from the middle of each clearing. Roads stay free. */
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

/** In the bay, from the middle of the first clearing. */
const MOORING: Point = [292, 372];

interface Site {
  clearings: readonly Point[];
  /** -1 where left and right are exchanged. */
  side?: number;
  /** Near them nothing may stand. */
  bridges?: Area;
}

/** Puts what a land is known by around its clearings. */
export function setSights(
  scenery: Scenery,
  { sights, size, pair, small, afloat }: Land,
  { clearings, side = 1, bridges }: Site,
): void {
  for (const [index, [x, y]] of clearings.entries()) {
    const put = (picture: Canvas, [across, down]: Point, scale = 1) => {
      const [left, top] = [x + across * side, y + down];
      if ([80, 150, 220].some((distance) => bridges?.isNear(left, top, distance))) return;
      const mirrored = across * side < 0 && picture !== pair;
      scenery.add(picture, left, top, { size: scale, mirrored });
    };
    const stand = stands[index]!;
    put(sights[index % 2]!, stand.sight, size);
    for (const at of stand.pair) put(pair, at);
    for (const [turn, at] of stand.small.entries()) put(small[turn % small.length]!, at);
  }
  const [x, y] = clearings[0]!;
  if (afloat) scenery.add(afloat, x + MOORING[0] * side, y + MOORING[1], { shadow: 0 });
}

/** Lays a land's slabs or boards on all of its roads. */
export function paveRoads(
  context: Context,
  random: Random,
  road: Area,
  { slabs, boards }: Land,
): void {
  const tones = slabs ?? boards;
  if (!tones) return;
  const paving = paintCanvas(road.width, road.height, (surface) => {
    road.stamp(surface, road.filled('#000000'));
    surface.globalCompositeOperation = 'source-atop';
    paintPaving(surface, random, tones, boards && BOARD);
  });
  context.drawImage(paving, 0, -2);
}
