/** Where the chests stand on the bar. */
const PLACES = [96, 255, 401, 556] as const;

/** How far the day's score fills the bar, on which chests are as far apart as they look best, not as their scores are. */
export function scoreWidth(score: number, thresholds: readonly number[]): number {
  const next = thresholds.findIndex((threshold) => score < threshold);
  if (next < 0) return PLACES.at(-1)!;
  const [from, place] = next > 0 ? [thresholds[next - 1]!, PLACES[next - 1]!] : [0, 0];
  const share = (score - from) / (thresholds[next]! - from);
  return place + Math.floor(share * (PLACES[next]! - place));
}
