/** What a pet wears it wears in these. */
export const petSlots: readonly number[] = [1, 2, 3, 4];

/** How many pieces of pet gear of one slot there are, by tier. */
export type Pieces = Partial<Record<number, number>>;

/** So many pieces of a tier become one of the next. */
export const PIECES_FOR_NEXT = 3;

/** How many pieces of a tier there are when all lower ones are composed, the worn one among them. */
export function piecesAt(tier: number, pieces: Pieces, worn: number): number {
  if (tier < 1) return 0;
  const composed = Math.floor(piecesAt(tier - 1, pieces, worn) / PIECES_FOR_NEXT);
  return (pieces[tier] ?? 0) + composed + Number(tier === worn);
}

/**
 * The highest tier that the bag's pieces of a slot hold or come to when they are composed; the worn one (tier 0: none)
 * helps with those of its own tier. 0 without any piece, and when nothing but pieces of tier 1 are left of them while
 * another one is worn.
 */
export function reachedTier(pieces: Pieces, worn: number, highest: number): number {
  let reached = 0;
  for (let tier = 2; tier <= highest; tier++) {
    if (piecesAt(tier, pieces, worn) > Number(tier === worn)) reached = tier;
  }
  if (reached > 0 || worn > 0) return reached;
  return (pieces[1] ?? 0) > 0 ? 1 : 0;
}

/**
 * What it takes from the bag to have one piece of a tier that can be reached: as few pieces as possible, the highest
 * first. The worn one goes in where it can.
 */
export function piecesFor(
  tier: number,
  pieces: Pieces,
  worn: number,
): { taken: Pieces; usesWorn: boolean } {
  const taken: Pieces = {};
  let usesWorn = false;
  for (let each = tier, needed = 1; needed > 0 && each > 0; each--) {
    if (each === worn) {
      usesWorn = true;
      needed--;
    }
    const held = Math.min(needed, pieces[each] ?? 0);
    if (held > 0) taken[each] = held;
    needed = PIECES_FOR_NEXT * (needed - held);
  }
  return { taken, usesWorn };
}
