/** Kinds of encounters, in the column `pretype`. */
export const EncounterKind = {
  QUESTION: 1,
  FIGHT: 2,
  PURCHASE: 3,
  GIFT: 4,
  /** Gifts for players who have topped up at least once. The two kinds have different texts. */
  PATRON_GIFT: 5,
  PATRON_GIFT_2: 6,
  /** Gift that can be doubled for a price. */
  DOUBLED_GIFT: 7,
} as const;

export const isForPatrons = (kind: number | undefined): boolean =>
  kind === EncounterKind.PATRON_GIFT || kind === EncounterKind.PATRON_GIFT_2;
