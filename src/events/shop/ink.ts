/** Returns the text colour for a number: dark if it is high enough, else red. */
export const inkFor = (isEnough: boolean): number => (isEnough ? 0x1a1a1f : 0xec2121);
