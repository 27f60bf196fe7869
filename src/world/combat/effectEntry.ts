/** A skill's effect as its row names it: which, how many or where, and how often. */
export interface EffectEntry {
  name: string;
  /** How many; for effects on a unit, the place. */
  count: number;
  loop: number;
}

/** Nothing for an empty entry. */
export function efDecode(entry: readonly unknown[] | undefined): EffectEntry | undefined {
  if (!entry?.[0]) return undefined;
  return { name: String(entry[0]), count: toInt(entry[1]), loop: toInt(entry[2]) || 1 };
}

export function efDecodeMulti(entries: readonly (readonly unknown[])[]): EffectEntry[] {
  return entries.map(efDecode).filter((effect) => effect !== undefined);
}

/** Rows hold numbers, texts of numbers, or nothing. */
export const toInt = (value: unknown): number => Math.trunc(Number(value)) || 0;
