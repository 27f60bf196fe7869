/** For how many hours each item keeps the hero's fragments from being captured. */
export const protections: Readonly<Record<string, number>> = { 11321: 2, 11331: 8 };
