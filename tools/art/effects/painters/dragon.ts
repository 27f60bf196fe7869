import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import { disc, type Place, trace, withGlow } from '../../common/shapes';
import { seededRandom } from '../../random';
import type { EffectPainter } from '../effect';
import { glow, solid } from '../light';

const TURN = Math.PI * 2;
const LENGTH = 190;
const SEGMENTS = 46;

/** A dragon of fire that flies to the right, with its head at the origin. */
export const fireDragon: EffectPainter = (context, progress) => {
  const random = seededRandom(29);
  const spine = (share: number): Place => ({
    x: -10 - share * LENGTH,
    y: Math.sin(progress * TURN - share * 7.5) * 24 * Math.min(1, share * 2.5),
  });
  for (let puff = 0; puff < 34; puff++) {
    const share = (puff / 34 + progress) % 1;
    const { x, y } = spine(share);
    const place = { x, y: y + (random() - 0.5) * 52 * (0.5 + share) };
    glow(
      context,
      place,
      14 + 14 * random(),
      share < 0.5 ? '#ff8a1f' : '#d92a12',
      0.5 * (1 - share),
    );
  }
  for (const [width, colour] of [
    [25, '#c8260e'],
    [19, '#ff7a1a'],
    [11, '#ffd24a'],
    [5, '#fffbe0'],
  ] as const) {
    for (let segment = SEGMENTS; segment-- > 0; ) {
      const share = segment / SEGMENTS;
      const radius = width * (1 - share) ** 0.7;
      solid(context, () => disc(context, spine(share), radius, fade(colour, 0.9 - 0.6 * share)));
    }
  }
  for (let fin = 1; fin < 9; fin++) paintFin(context, spine(fin / 10), 20 * (1 - fin / 12));
  glow(context, { x: 10, y: 0 }, 62, '#ff8a1f', 0.7);
  solid(context, () => paintHead(context, 4 * Math.sin(progress * TURN)));
};

function paintFin(context: Context, { x, y }: Place, size: number): void {
  context.fillStyle = '#ffb53a';
  trace(context, [
    { x: x + size * 0.6, y: y - size * 0.7 },
    { x: x - size * 1.1, y: y - size * 1.9 },
    { x: x - size * 0.5, y: y - size * 0.6 },
  ]);
  context.fill();
}

function paintHead(context: Context, gape: number): void {
  const jaw = 13 + gape;
  const mane: Place[] = [
    { x: 4, y: -24 },
    { x: -42, y: -46 },
    { x: -20, y: -20 },
    { x: -58, y: -18 },
    { x: -24, y: -2 },
    { x: -56, y: 16 },
    { x: -18, y: 14 },
    { x: -36, y: 38 },
    { x: 6, y: 20 },
  ];
  fill(context, '#ff5a14', mane, 14);
  // Parts of the dragon's head from bottom to top: the jaw, the open throat, the skull with its snout.
  fill(context, '#e8481a', [
    { x: -8, y: 12 },
    { x: 16, y: 12 + jaw },
    { x: 46, y: 12 + jaw },
    { x: 50, y: 6 + jaw },
    { x: 20, y: 6 },
  ]);
  fill(context, '#fffbe0', [
    { x: 8, y: 4 },
    { x: 44, y: 4 },
    { x: 38, y: 6 + jaw },
    { x: 16, y: 8 + jaw * 0.6 },
  ]);
  fill(context, '#ff8a1f', [
    { x: -14, y: -20 },
    { x: 12, y: -26 },
    { x: 32, y: -15 },
    { x: 56, y: -14 },
    { x: 62, y: -4 },
    { x: 56, y: 5 },
    { x: 12, y: 7 },
    { x: -14, y: 16 },
  ]);
  fill(context, '#ffd24a', [
    { x: -6, y: -16 },
    { x: 12, y: -21 },
    { x: 32, y: -10 },
    { x: 52, y: -9 },
    { x: 30, y: -4 },
    { x: 4, y: -4 },
  ]);
  for (const x of [24, 38, 50]) {
    fill(context, '#ffffff', [
      { x, y: 4 },
      { x: x + 8, y: 4 },
      { x: x + 4, y: 14 },
    ]);
  }
  for (const lift of [0, 9]) {
    fill(context, '#fff2b0', [
      { x: 4 - lift, y: -24 + lift },
      { x: -40 - lift, y: -54 + lift * 1.6 },
      { x: -10 - lift, y: -18 + lift },
    ]);
  }
  fill(context, '#4a0a04', [
    { x: 10, y: -14 },
    { x: 26, y: -9 },
    { x: 14, y: -6 },
  ]);
  disc(context, { x: 18, y: -9.5 }, 2.6, '#ffffff');
}

function fill(context: Context, colour: string, corners: readonly Place[], light = 0): void {
  context.fillStyle = colour;
  trace(context, corners);
  if (light) withGlow(context, colour, light, () => context.fill());
  else context.fill();
}
