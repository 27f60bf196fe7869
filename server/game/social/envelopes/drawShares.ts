import { clamp } from '#framework/values/numbers';

/** Divides an amount at random. Each share is at least 1, and at most twice the average. */
export function drawShares(amount: number, count: number, random: () => number): number[] {
  const most = Math.floor((2 * amount) / count);
  let left = amount;
  return Array.from({ length: count }, (_, index) => {
    const others = count - index - 1;
    const wish = Math.ceil((random() * 2 * left) / (others + 1));
    const share = clamp(wish, Math.max(1, left - others * most), Math.min(most, left - others));
    left -= share;
    return share;
  });
}
