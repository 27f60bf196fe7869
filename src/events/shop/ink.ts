/** The colour of a number that suffices, or doesn't. */
export const inkFor = (isEnough: boolean): number => (isEnough ? 0x1a1a1f : 0xec2121);
