/** Results of an attempt to capture a fragment. The popup with the result has a variant for each, in the same order. */
export const CaptureResult = { LOST: 0, CONSOLED: 1, WON: 2, SWEPT_IN_VAIN: 3, SWEPT: 4 } as const;
