/** Rounds the required number of a goal to two significant digits. */
export function roundOff(count: number): number {
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(count)) - 1);
  return Math.round(count / unit) * unit;
}
