/** Horizontal positions of the chests on the bar of the daily score, in pixels. */
const PLACES = [96, 255, 401, 556] as const;

/**
 * Returns the filled width of the bar for a daily score. The chests are evenly spread on the bar, not in proportion to
 * their scores.
 */
export function scoreWidth(score: number, thresholds: readonly number[]): number {
  const next = thresholds.findIndex((threshold) => score < threshold);
  if (next < 0) return PLACES.at(-1)!;
  const [from, place] = next > 0 ? [thresholds[next - 1]!, PLACES[next - 1]!] : [0, 0];
  const share = (score - from) / (thresholds[next]! - from);
  return place + Math.floor(share * (PLACES[next]! - place));
}
