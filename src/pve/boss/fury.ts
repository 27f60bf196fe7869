/**
 * Returns the indexes of the thresholds that a boss's health has fallen below. `marks` contains the thresholds in
 * falling order, and `ratio` the present health, both as shares of the full health.
 */
export const passedMarks = (marks: readonly number[], ratio: number): string[] =>
  marks.flatMap((mark, index) => (Number(mark) >= ratio ? [String(index)] : []));

/**
 * Returns how full the bar of a boss's fury is, from 0 to 1. It fills up from each threshold of the boss's health to
 * the next one, and after the last threshold until the boss dies.
 */
export function furyOf(marks: readonly number[], passed: number, ratio: number): number {
  const next = Number(marks[passed] ?? 0);
  const last = passed > 0 ? Number(marks[passed - 1]) : 1;
  return 1 - (ratio - next) / (last - next);
}
