/** Slots of the pet's gear. */
export const petSlots: readonly number[] = [1, 2, 3, 4];

/** Number of pieces of pet gear for one slot, by tier */
export type Pieces = Partial<Record<number, number>>;

/** Number of pieces of pet gear that merge into one of the next tier */
export const PIECES_FOR_NEXT = 3;

/** Returns the number of pieces of a tier after merging all pieces of lower tiers, including the worn one. */
export function piecesAt(tier: number, pieces: Pieces, worn: number): number {
  if (tier < 1) return 0;
  const composed = Math.floor(piecesAt(tier - 1, pieces, worn) / PIECES_FOR_NEXT);
  return (pieces[tier] ?? 0) + composed + Number(tier === worn);
}

/**
 * Returns the highest tier of pet gear of which the bag contains a piece, or enough pieces to merge into one. The worn
 * piece, whose tier is `worn` (0 without one), can be merged, too. Pieces of tier 1 don't count while another one is
 * worn.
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
 * Returns the pieces to take from the bag for one piece of a tier that `reachedTier` has found: as few as possible,
 * from the highest tier down. The worn piece is merged, too, where it fits.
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
