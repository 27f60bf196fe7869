/** How a try has ended, in the order of the layouts that tell it. */
export const CaptureResult = { LOST: 0, CONSOLED: 1, WON: 2, SWEPT_IN_VAIN: 3, SWEPT: 4 } as const;
