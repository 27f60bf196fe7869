/** Effect of a skill, as its row lists it. */
export interface EffectEntry {
  name: string;
  /** Number of copies of the effect. For an effect that is shown on a unit, its position on the unit instead. */
  count: number;
  loop: number;
}

/** Converts an entry of a skill's list of effects. Returns undefined for an empty one. */
export function efDecode(entry: readonly unknown[] | undefined): EffectEntry | undefined {
  if (!entry?.[0]) return undefined;
  return { name: String(entry[0]), count: toInt(entry[1]), loop: toInt(entry[2]) || 1 };
}

export function efDecodeMulti(entries: readonly (readonly unknown[])[]): EffectEntry[] {
  return entries.map(efDecode).filter((effect) => effect !== undefined);
}

/** Converts a column's value: a number, a number as text, or nothing. */
export const toInt = (value: unknown): number => Math.trunc(Number(value)) || 0;
