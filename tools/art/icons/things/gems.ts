import type { Context } from '../../common/canvas';
import type { IconPainter } from '../painters';
import { GOLD, RED, STEEL } from './dyes';
import { groove, jewel, pair, solid, type Tones, thing } from './solid';

/** Shape of a gem: the number of its corners, its width relative to its height, and its rotation. */
type Cut = readonly [corners: number, width: number, turn: number];

const cuts = {
  round: [8, 1, 0.393],
  square: [4, 1, 0.785],
  tall: [6, 0.74, 0],
  wide: [6, 1.16, 0],
  kite: [4, 0.8, 0],
  triangle: [3, 1.1, 0],
  star: [5, 1.05, 0],
  oblong: [8, 0.72, 0.393],
} satisfies Record<string, Cut>;

/** Metal and ornaments around a gem, and its size as a share of the icon. They depend on its level. */
interface Setting {
  share: number;
  metal?: Tones;
  wings?: boolean;
  crown?: boolean;
  rays?: boolean;
  glow?: boolean;
}

export const gemLevels = [1, 2, 3, 4, 5, 6, 7, 8] as const;
export type GemLevel = (typeof gemLevels)[number];

const settings: Record<GemLevel, Setting> = {
  1: { share: 0.52 },
  2: { share: 0.68 },
  3: { share: 0.88 },
  4: { share: 0.88, metal: STEEL },
  5: { share: 0.9, metal: GOLD },
  6: { share: 0.96, metal: GOLD, wings: true },
  7: { share: 0.98, metal: GOLD, wings: true, crown: true, glow: true },
  8: { share: 1, metal: GOLD, wings: true, crown: true, rays: true, glow: true },
};
/** Lowest level at which a gem is painted as a cut stone. Gems of lower levels are dull and rough. */
const FIRST_CUT = 2;

/**
 * Paints a gem. Each kind has a shape of its own, so that it is recognisable without its colour. The metal and
 * ornaments around it show its level.
 */
export function gem(cut: keyof typeof cuts, tones: Tones, level: GemLevel = 3): IconPainter {
  const { share, metal, wings, crown, rays, glow } = settings[level];
  return thing(
    (context) => {
      if (rays) sun(context);
      if (wings) pair(context, wing);
      if (metal) clasp(context, metal);
      context.save();
      const size = metal && !wings ? 0.84 : 1;
      context.scale(size, size);
      if (level < FIRST_CUT) splinter(context, tones);
      else stone(context, cuts[cut], tones);
      context.restore();
      if (crown) coronet(context, tones);
    },
    glow ? tones[0] : undefined,
    share,
  );
}

function stone(context: Context, [corners, width, turn]: Cut, tones: Tones): void {
  const [shine, middle, shade] = tones;
  const at = (index: number, radius: number) => {
    const angle = (index / corners) * 2 * Math.PI + turn - Math.PI / 2;
    const [x, y] = [Math.cos(angle) * radius * width, Math.sin(angle) * radius];
    return `${x.toFixed(1)} ${y.toFixed(1)}`;
  };
  const ring = (radius: number) =>
    `M${Array.from({ length: corners }, (_, index) => at(index, radius)).join('L')}Z`;
  solid(context, ring(46), tones);
  for (let index = 0; index < corners; index++) {
    const angle = ((index + 0.5) / corners) * 2 * Math.PI + turn - Math.PI / 2;
    // The light comes from the upper left.
    const light = Math.cos(angle + (3 * Math.PI) / 4);
    context.globalAlpha = Math.abs(light) * 0.8;
    context.fillStyle = light > 0 ? shine : shade;
    context.beginPath();
    for (const corner of [at(index, 46), at(index + 1, 46), at(index + 1, 26), at(index, 26)]) {
      const [x, y] = corner.split(' ').map(Number);
      context.lineTo(x!, y!);
    }
    context.fill();
  }
  context.globalAlpha = 1;
  const table = ring(26);
  solid(context, table, [shine, middle, middle]);
  groove(context, table, 'rgba(255,255,255,0.85)', 2);
  groove(context, 'M-10 -4L4 -14', '#ffffff', 5);
}

/** Paints an uncut gem in its rock. */
function splinter(context: Context, [shine, middle, shade]: Tones): void {
  solid(context, 'M-46 22L-34 -2L-8 -8L26 2L46 20L36 44L-30 46Z', ROCK);
  solid(context, 'M-30 16L-26 -18L-12 -30L-2 -8L0 18Z', [middle, middle, shade]);
  solid(context, 'M-8 20L-6 -26L10 -46L26 -24L22 22Z', [shine, middle, shade]);
  groove(context, 'M10 -44L8 20', shine, 3);
  groove(context, 'M-36 30L-16 34M14 34L32 28', ROCK[2], 3);
}

/** Paints a metal ring with four claws, which hold a gem. */
function clasp(context: Context, metal: Tones): void {
  solid(context, circle(50), metal);
  solid(context, circle(40), [metal[2], metal[2], '#2a1830']);
  for (let index = 0; index < 4; index++) {
    context.save();
    context.rotate(((index + 0.5) * Math.PI) / 2);
    solid(context, 'M-9 -60L9 -60L6 -36L-6 -36Z', metal);
    context.restore();
  }
}

function wing(context: Context): void {
  solid(context, 'M36 -12L72 -44L66 -14L78 -12L62 8L68 16L38 28Z', GOLD);
  groove(context, 'M42 -4L64 -26M44 8L64 -4', GOLD[2], 3);
}

function coronet(context: Context, tones: Tones): void {
  solid(context, 'M-26 -46L-30 -72L-12 -60L0 -80L12 -60L30 -72L26 -46Z', GOLD);
  jewel(context, 0, -56, 7, tones);
}

function sun(context: Context): void {
  for (let index = 0; index < 12; index++) {
    context.save();
    context.rotate((index * Math.PI) / 6);
    solid(context, 'M-11 -40L0 -78L11 -40Z', index % 2 ? RED : GOLD);
    context.restore();
  }
}

/** Returns a circle as a path of curves. */
function circle(radius: number): string {
  const bend = (radius * 0.552).toFixed(1);
  return `M0 -${radius}C${bend} -${radius} ${radius} -${bend} ${radius} 0C${radius} ${bend} ${bend} ${radius} 0 ${radius}C-${bend} ${radius} -${radius} ${bend} -${radius} 0C-${radius} -${bend} -${bend} -${radius} 0 -${radius}Z`;
}

const ROCK: Tones = ['#b8b0a8', '#7c7470', '#423c40'];
