/** Dark colour of all outlines, and gold of all ornaments. */
export const INK = '#241b3a';
export const GOLD = '#f6cf6b';

/** Mixes two colours, written "#rrggbb". */
export function mix(from: string, to: string, share: number): string {
  const end = channels(to);
  const mixed = channels(from).map((value, index) => value + (end[index]! - value) * share);
  return `#${mixed.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`;
}

/** Returns a colour written "#rrggbb" with the given opacity, from 0 to 1. */
export function fade(colour: string, opacity: number): string {
  return `rgba(${channels(colour).join(',')},${opacity})`;
}

function channels(colour: string): number[] {
  return [1, 3, 5].map((start) => Number.parseInt(colour.slice(start, start + 2), 16));
}
