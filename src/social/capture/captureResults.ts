/** Results of a capture, in the order of the layout's pages. */
export const CaptureResult = { LOST: 0, CONSOLED: 1, WON: 2, SWEPT_IN_VAIN: 3, SWEPT: 4 } as const;
