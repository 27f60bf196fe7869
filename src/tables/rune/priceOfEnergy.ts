/**
 * Returns the price of energy for captures after a number of purchases on the same day. In "20:1|50:3", each price
 * applies from its number on.
 */
export function priceOfEnergy(prices: string, bought: number): number {
  const steps = prices.split('|').map((step) => step.split(':').map(Number));
  return steps.findLast(([, first = 0]) => first <= bought + 1)?.[0] ?? 0;
}
