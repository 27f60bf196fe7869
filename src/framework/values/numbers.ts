export const DEG_TO_RAD = Math.PI / 180;
export const RAD_TO_DEG = 180 / Math.PI;
export const PI2 = Math.PI * 2;
export const PI_1_2 = Math.PI / 2;

/** Whether the value lies in the range, both ends included. */
export function between(value: number, low: number, high: number): boolean {
  return low <= value && value <= high;
}

/** The value moved into the range; of a range turned round, the upper end. */
export function clamp(value: number, low: number, high: number): number {
  return Math.min(Math.max(value, low), high);
}

/** A random real number from `a` up to, but not including, `b`. */
export function random2(a: number, b: number): number {
  return a + Math.random() * (b - a);
}
