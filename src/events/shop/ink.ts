/** Returns the colour of a number that is high enough, or too low. */
export const inkFor = (isEnough: boolean): number => (isEnough ? 0x1a1a1f : 0xec2121);
