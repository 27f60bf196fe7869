/*
 * Draws closed treasure chests, one look per rarity, and one open chest. A closed chest shares its
 * geometry across rarities; the table varies only tones, gem, lid ornament and glow. The ornament
 * is painted first and box, lid, bands and lock follow, so the lid hides its base.
 */
import type { Context } from '../../common/canvas';
import type { IconPainter, Rarity } from '../painters';
import { BLUE, GOLD, GREEN, INKY, IRON, RED, STEEL, VIOLET, WOOD } from './dyes';
import { groove, jewel, pair, solid, type Tones, thing } from './solid';

/**
 * Without a gem the lock shows a keyhole, without a top the lid stays bare, and without a glow
 * thing receives undefined.
 */
interface Chest {
  box: Tones;
  bands: Tones;
  gem?: Tones;
  /** Ornament on the lid. */
  top?: (context: Context, chest: Chest) => void;
  glow?: string;
}

/**
 * The Record type demands an entry for every rarity. The ornament functions can be named here
 * because function declarations are hoisted.
 */
const chests: Record<Rarity, Chest> = {
  1: { box: WOOD, bands: IRON },
  2: { box: ['#8ab0a0', '#3c6a60', '#16322c'], bands: STEEL, top: studs },
  3: { box: WOOD, bands: ['#ffd8a8', '#c87a3c', '#6a3414'], gem: GREEN },
  4: { box: ['#a8d4ff', '#3a6ac0', '#182c70'], bands: STEEL, gem: BLUE, top: studs },
  5: { box: ['#ffb090', '#b8382c', '#5a1018'], bands: GOLD, gem: RED, top: horns },
  6: { box: VIOLET, bands: GOLD, gem: BLUE, top: horns, glow: '#b070ff' },
  7: {
    box: GOLD,
    bands: ['#ffc8b0', '#d83a34', '#7a1020'],
    gem: BLUE,
    top: crownOfLid,
    glow: '#ffd040',
  },
};

export function chest(rarity: Rarity): IconPainter {
  const looks = chests[rarity];
  const { box, bands, gem, top, glow } = looks;
  return thing((context) => {
    // The ornament receives the whole entry, so it can choose bands, box or gem for its colours.
    top?.(context, looks);
    solid(context, 'M-44 -4L44 -4L40 38L-40 38Z', box);
    groove(context, 'M-24 12L24 12M-24 24L24 24', 'rgba(20,10,30,0.35)', 2);
    solid(context, 'M-46 -6C-46 -40 -30 -42 0 -42C30 -42 46 -40 46 -6Z', box);
    pair(context, (side) => {
      solid(side, 'M24 -41C38 -39 47 -32 47 -6L34 -6C34 -28 32 -36 24 -41Z', bands);
      solid(side, 'M33 -2L46 -2L42 40L31 40Z', bands);
    });
    // This band covers y -10 to 2 and with it the gap between the lid, which ends at -6, and the
    // box, which starts at -4.
    solid(context, 'M-48 -10L48 -10L47 2L-47 2Z', bands);
    solid(context, 'M-12 -18L12 -18L13 8L0 18L-13 8Z', bands);
    if (gem) jewel(context, 0, -3, 7.5, gem);
    else groove(context, 'M0 -6L0 4', '#1d1230', 6);
  }, glow);
}

/** A small open chest with visible contents. */
export const openChest: IconPainter = thing(
  (context) => {
    // Order gives the depth here: raised lid, dark interior, treasure, and finally the front of
    // the box.
    solid(context, 'M-44 -14C-46 -46 -30 -56 0 -56C30 -56 46 -46 44 -14Z', WOOD);
    solid(context, 'M-34 -14C-36 -38 -24 -46 0 -46C24 -46 36 -38 34 -14Z', INKY);
    pair(context, (side) =>
      solid(side, 'M32 -14L44 -14C46 -32 42 -46 30 -52L22 -46C32 -40 34 -28 32 -14Z', GOLD),
    );
    jewel(context, -20, -14, 14, GOLD);
    jewel(context, 19, -13, 14, GOLD);
    jewel(context, 0, -24, 16, BLUE);
    jewel(context, -2, -6, 12, GOLD);
    // The front starts at y -4 and hides the lower part of the treasure, which then seems to lie
    // inside.
    solid(context, 'M-46 -4L46 -4L41 42L-41 42Z', WOOD);
    pair(context, (side) => solid(side, 'M32 -4L46 -4L41 42L29 42Z', GOLD));
    solid(context, 'M-48 -8L48 -8L47 6L-47 6Z', GOLD);
    solid(context, 'M-12 -6L12 -6L12 14L0 22L-12 14Z', GOLD);
    groove(context, 'M0 2L0 10', '#1d1230', 6);
  },
  undefined,
  0.9,
);

function studs(context: Context, { bands }: Chest): void {
  // The studs are centred at y -44, just above the lid's top at -42, so the lid covers their lower
  // part.
  for (const x of [-20, 0, 20]) jewel(context, x, -44, 6, bands);
}

function horns(context: Context, { bands }: Chest): void {
  pair(context, (side) => solid(side, 'M22 -34C34 -38 40 -46 40 -58C52 -48 54 -34 44 -22Z', bands));
}

function crownOfLid(context: Context, { box, gem }: Chest): void {
  solid(context, 'M-30 -38L-34 -60L-14 -50L0 -68L14 -50L34 -60L30 -38Z', box);
  // An entry with this ornament must have a gem, as the assertion skips the check. Only rarity 7
  // uses it, and it has one.
  jewel(context, 0, -50, 6, gem!);
}
