import { UBB } from '#framework/text/UBB';

/** On paper. */
const GREEN = 0x2f7d32;
const RED = 0xbd1f1f;

export const green = (text: string): string => UBB.color(text, GREEN);
export const red = (text: string): string => UBB.color(text, RED);

/** "(3/5)", red until it is done. What goes beyond the goal doesn't show. */
export function progress(value: number, goal: number): string {
  const text = `(${Math.min(value, goal)}/${goal})`;
  return value >= goal ? green(text) : red(text);
}
