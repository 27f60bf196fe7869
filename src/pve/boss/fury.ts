/** The shares of a boss's hit points at which it raises its shield, falling, by place: those that it has come down to. */
export const passedMarks = (marks: readonly number[], ratio: number): string[] =>
  marks.flatMap((mark, index) => (Number(mark) >= ratio ? [String(index)] : []));

/** How full the bar of a boss's fury is: it fills from one mark to the next, and after the last one until the boss falls. */
export function furyOf(marks: readonly number[], passed: number, ratio: number): number {
  const next = Number(marks[passed] ?? 0);
  const last = passed > 0 ? Number(marks[passed - 1]) : 1;
  return 1 - (ratio - next) / (last - next);
}
