/** Hours for which each item protects the hero's fragments from capture. */
export const protections: Readonly<Record<string, number>> = { 11321: 2, 11331: 8 };
