export const DEG_TO_RAD = Math.PI / 180;
export const RAD_TO_DEG = 180 / Math.PI;
export const PI2 = Math.PI * 2;
export const PI_1_2 = Math.PI / 2;

/** Returns whether a value is in a range, including both ends. */
export function between(value: number, low: number, high: number): boolean {
  return low <= value && value <= high;
}

/** Limits a value to a range. If `low` is greater than `high`, returns `high`. */
export function clamp(value: number, low: number, high: number): number {
  return Math.min(Math.max(value, low), high);
}

/** Returns a random number from `a` to below `b`. */
export function random2(a: number, b: number): number {
  return a + Math.random() * (b - a);
}
