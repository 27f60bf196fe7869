/** Number of fragments of a rune, by its rarity. */
export const runePieces = { 2: 3, 3: 3, 4: 4, 5: 4, 6: 5 } as const;
