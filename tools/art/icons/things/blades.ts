/*
 * Draws swords for icons and for a hero's hand from one table of upright drawings. The tier's name
 * picks the outline and the dye its colours. Each drawing starts with the parts furthest back,
 * puts the blade over the hilt and finishes with guard and gems. The blade function tilts the
 * result for an icon, whereas uprightBlade returns the bare drawing for use elsewhere.
 */
import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import type { IconPainter } from '../painters';
import { cord, type Drawing, groove, jewel, pair, solid, thing } from './solid';
import { type Tier, type TierName, tiers } from './tiers';

/** Swords by tier, each with its own outline. They are drawn upright, and the icon rotates them. */
const swords: Record<TierName, (context: Context, tier: Tier) => void> = {
  plain(context, { body, trim, cloth }) {
    hilt(context, cloth, 30);
    twoEdged(context, 'M0 -62L8 -48L8 20L-8 20L-8 -48Z', body);
    solid(context, 'M-20 16L20 16L17 25L-17 25Z', trim);
    jewel(context, 0, 54, 6, trim);
  },
  jade(context, { body, trim, cloth, gem }) {
    // The tassel goes first, so that grip and pommel cover the place where it is tied.
    cord(context, 'M4 54C16 58 8 64 20 64', 4, cloth);
    hilt(context, cloth, 28);
    twoEdged(
      context,
      'M0 -64C13 -48 12 -34 8 -22C5 -8 9 6 11 18L-11 18C-9 6 -5 -8 -8 -22C-12 -34 -13 -48 0 -64Z',
      body,
    );
    pair(context, (side) => solid(side, 'M0 14C10 12 16 6 26 12C28 20 18 22 12 24L0 27Z', trim));
    jewel(context, 0, 20, 6, gem);
    jewel(context, 0, 52, 6, trim);
  },
  gold(context, { body, trim, cloth, gem }) {
    hilt(context, cloth, 30);
    // This sword has a single curved edge, so it does without twoEdged, which splits a blade at x
    // = 0. A paler strip along the back takes the place of the two halves.
    solid(
      context,
      'M-9 20L-11 -18C-12 -38 -6 -52 18 -62C14 -46 19 -38 18 -20C17 -6 14 8 13 20Z',
      body,
    );
    solid(context, 'M-9 20L-11 -18C-12 -34 -8 -46 4 -54C-2 -38 -2 -8 0 20Z', trim);
    groove(context, 'M8 -40C10 -20 8 -2 7 12', fade('#8a4a08', 0.7), 2.4);
    solid(context, 'M-24 14C-10 20 10 20 24 14L22 28L-22 28Z', body);
    jewel(context, 0, 22, 5.5, gem);
    cord(context, 'M0 50C8 50 8 62 0 62C-8 62 -8 50 0 50', 4, body);
  },
  star(context, { body, trim, cloth, gem }) {
    hilt(context, cloth, 30);
    // The barbs precede the blade, which covers their inner ends.
    pair(context, (side) => solid(side, 'M8 10L20 -22L15 -24L24 -44L8 -30Z', trim));
    twoEdged(context, 'M0 -66L11 -44L7 -24L12 0L8 18L-8 18L-12 0L-7 -24L-11 -44Z', body);
    pair(context, (side) => solid(side, 'M0 12L16 12L34 0L26 20L12 28L0 28Z', trim));
    jewel(context, 0, 19, 7.5, gem);
    jewel(context, 0, 54, 6.5, gem);
  },
  flame(context, { body, trim, cloth, gem }) {
    hilt(context, cloth, 32);
    twoEdged(
      context,
      'M2 -68C20 -52 8 -46 20 -34C27 -24 10 -20 20 -8C26 2 14 10 13 20L-13 20C-14 10 -26 2 -20 -8C-10 -20 -27 -24 -18 -36C-8 -46 -14 -54 2 -68Z',
      body,
    );
    solid(
      context,
      'M0 -46C7 -34 0 -26 6 -14C10 -4 4 8 4 18L-4 18C-4 8 -10 -4 -5 -14C1 -26 -6 -34 0 -46Z',
      gem,
    );
    pair(context, (side) => solid(side, 'M0 14C14 20 22 10 36 -4C38 12 30 30 10 31L0 31Z', trim));
    jewel(context, 0, 23, 7, body);
    jewel(context, 0, 56, 7, gem);
  },
  divine(context, { body, trim, cloth, gem }) {
    hilt(context, cloth, 32);
    twoEdged(context, 'M0 -68L14 -50L11 -30L14 18L-14 18L-11 -30L-14 -50Z', body);
    // The inlay has to follow twoEdged, because that paints the full outline and then its right
    // half again.
    solid(context, 'M0 -50L5 -36L4 14L-4 14L-5 -36Z', cloth);
    pair(context, (side) => {
      solid(side, 'M4 22C18 26 32 18 38 -8C30 -2 20 4 4 10Z', trim);
      solid(side, 'M4 24C14 26 26 20 30 6C22 10 14 12 4 14Z', body);
    });
    jewel(context, 0, 21, 8, gem);
    jewel(context, 0, 56, 6.5, trim);
  },
};

/** Paints a sword in the colours of its tier, or in those of another material. */
export const blade = (name: TierName, dye: Tier = tiers[name]): IconPainter =>
  thing((context) => {
    // An eighth of a turn clockwise sends the tip to the upper right: (0, -62) becomes about (43,
    // -43) after scaling.
    context.rotate(Math.PI / 4);
    context.scale(0.98, 0.98);
    swords[name](context, dye);
  }, dye.glow);

/** Draws a sword upright, as a hero's weapon. */
export const uprightBlade =
  (name: TierName, dye: Tier): Drawing =>
  (context) =>
    swords[name](context, dye);

/** Paints a blade with one bright and one dark half, which makes it look sharp. */
function twoEdged(context: Context, outline: string, tones: Tier['body']): void {
  // The whole blade is painted in full tones, then only its right half again with the brightest
  // tone replaced by the middle one. The outline must therefore have its ridge at x = 0 and stay
  // within the clip, which ends at x 60 and at y -80 and 80.
  solid(context, outline, tones);
  context.save();
  context.beginPath();
  context.rect(0, -80, 60, 160);
  context.clip();
  const [, middle, shade] = tones;
  solid(context, outline, [middle, middle, shade]);
  // The clip must end here, or it would cut the left half off the ridge line below and off
  // everything painted later.
  context.restore();
  groove(context, 'M0 -52L0 14', fade('#ffffff', 0.75), 1.8);
}

function hilt(context: Context, tones: Tier['cloth'], length: number): void {
  // The grip starts at y 20 and ends at 20 + length, so a pommel has to be placed to match: length
  // 30 ends at 50.
  solid(context, `M-5 20L5 20L5 ${20 + length}L-5 ${20 + length}Z`, tones);
  // Wraps follow every 7 units and slant by 5. Length 30 gives them at 28, 35 and 42; length 32
  // adds one at 49, whose lower end at 52 just meets the end of the grip.
  for (let wrap = 28; wrap < 18 + length; wrap += 7) {
    groove(context, `M-5 ${wrap + 3}L5 ${wrap - 2}`, tones[0], 1.8);
  }
}
