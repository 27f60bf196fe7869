/** Returns the thresholds that a boss has reached, as indexes. `marks` are falling shares of its hit points. */
export const passedMarks = (marks: readonly number[], ratio: number): string[] =>
  marks.flatMap((mark, index) => (Number(mark) >= ratio ? [String(index)] : []));

/**
 * Returns how full the bar of a boss's fury is. It fills between two thresholds, and after the last one until the boss
 * dies.
 */
export function furyOf(marks: readonly number[], passed: number, ratio: number): number {
  const next = Number(marks[passed] ?? 0);
  const last = passed > 0 ? Number(marks[passed - 1]) : 1;
  return 1 - (ratio - next) / (last - next);
}
