import { UBB } from '#framework/text/UBB';

/** Colour of a finished goal, readable on paper. */
const GREEN = 0x2f7d32;
const RED = 0xbd1f1f;

export const green = (text: string): string => UBB.color(text, GREEN);
export const red = (text: string): string => UBB.color(text, RED);

/** Returns progress such as "(3/5)", red until the goal is reached. Shows a value above the goal as the goal. */
export function progress(value: number, goal: number): string {
  const text = `(${Math.min(value, goal)}/${goal})`;
  return value >= goal ? green(text) : red(text);
}
