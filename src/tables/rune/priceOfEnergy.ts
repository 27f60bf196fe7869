/**
 * Returns the price of energy for capturing runes after a number of purchases on the same day. "20:1|50:3" means 20
 * from the first purchase on, and 50 from the third.
 */
export function priceOfEnergy(prices: string, bought: number): number {
  const steps = prices.split('|').map((step) => step.split(':').map(Number));
  return steps.findLast(([, first = 0]) => first <= bought + 1)?.[0] ?? 0;
}
