import type { Canvas } from '@napi-rs/canvas';
import { GOLDEN, writeWords } from '../../common/brush';
import { paintCanvas } from '../../common/canvas';
import { GOLD, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { crafted } from '../../icons/painters';
import { glow } from '../../maps/shapes';

/** Size of the emblem in pixels, twice as large as on the screen. */
const BADGE = { width: 720, height: 560 };

/** Paints a shield with wings. The game writes a number or a name on it. */
export async function paintBadge(field: string): Promise<Canvas> {
  const [wing, crown, gem] = await Promise.all([
    crafted('feathered-wing', 'gold')(330),
    crafted('queen-crown', 'gold')(170),
    crafted('diamonds', 'silk')(84),
  ]);
  const { width, height } = BADGE;
  return paintCanvas(width, height, (context) => {
    context.translate(width / 2, height / 2 + 20);
    glow(context, [0, 0], 280, [
      [0, 'rgba(255,224,130,.9)'],
      [1, 'rgba(255,200,90,0)'],
    ]);
    for (const [side, turn, size] of [
      [-1, -0.7, 0.8],
      [1, -0.7, 0.8],
      [-1, 0, 1],
      [1, 0, 1],
    ] as const) {
      context.save();
      context.scale(-side * size, size);
      context.rotate(turn);
      context.drawImage(wing, -366, -216);
      context.restore();
    }
    for (const [radius, fill] of [
      [172, '#5a2a10'],
      [166, gradient(context, [-120, -160], [120, 160], '#fffbe0', GOLD, '#b8740a', '#ffe9a0')],
      [140, '#5a2a10'],
      [
        135,
        gradient(
          context,
          [0, -135],
          [0, 135],
          mix(field, '#ffffff', 0.3),
          field,
          mix(field, '#100a26', 0.6),
        ),
      ],
    ] as const) {
      oval(context, { x: 0, y: 0 }, radius, radius, fill);
    }
    oval(context, { x: 0, y: -66 }, 98, 48, 'rgba(255,255,255,.16)');
    context.drawImage(crown, -85, -280);
    context.drawImage(gem, -42, 124);
  });
}

/** A rank that players reach in duels, from bronze to the highest one */
export interface Tier {
  name: string;
  field: string;
}

const tiers: readonly Tier[] = [
  { name: '青铜', field: '#7a5a34' },
  { name: '白银', field: '#7f8fa6' },
  { name: '黄金', field: '#c98a14' },
  { name: '白玉', field: '#9fb8a8' },
  { name: '碧玉', field: '#2f8c6c' },
  { name: '紫晶', field: '#7a3fc0' },
  { name: '赤炎', field: '#c23a22' },
  { name: '星辰', field: '#2a4fb8' },
  { name: '天人', field: '#1f9ab0' },
  { name: '至尊', field: '#a8182e' },
];

/**
 * Emblems of the duels' ranks: `sqbig_N.png` for the hero's own rank, `sqsmall_N.png` for lists, and `sqbig_000.png`
 * for heroes without a rank.
 */
export const tierEmblems: Readonly<Record<string, () => Promise<Canvas>>> = Object.fromEntries([
  ['sqbig_000', () => paintTier({ name: '', field: '#56606e' }, 300)],
  ...tiers.flatMap((tier, index) => [
    [`sqbig_${index + 1}`, () => paintTier(tier, 300)],
    [`sqsmall_${index + 1}`, () => paintTier(tier, 200)],
  ]),
]);

/** Size of the rank's name. It is wider than the shield, so that it is readable in lists. */
const LETTERS = 200;

async function paintTier({ name, field }: Tier, size: number): Promise<Canvas> {
  const badge = await paintBadge(field);
  const { width, height } = BADGE;
  const scale = size / width;
  return paintCanvas(size, size, (context) => {
    context.imageSmoothingQuality = 'high';
    context.scale(scale, scale);
    context.translate(0, (width - height) / 2);
    context.drawImage(badge, 0, 0);
    writeWords(context, name, { x: width / 2, y: height / 2 + 30 }, { size: LETTERS, ...GOLDEN });
  });
}
