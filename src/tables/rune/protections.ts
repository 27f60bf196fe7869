/** Hours for which each item protects the hero's rune fragments from capture by other players. */
export const protections: Readonly<Record<string, number>> = { 11321: 2, 11331: 8 };
