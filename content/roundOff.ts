/** Rounds a number to two digits, for the conditions of goals. */
export function roundOff(count: number): number {
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(count)) - 1);
  return Math.round(count / unit) * unit;
}
