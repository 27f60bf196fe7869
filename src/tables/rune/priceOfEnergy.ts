/** What energy for captures costs after so many purchases of a day. In "20:1|50:3" each price holds from its number on. */
export function priceOfEnergy(prices: string, bought: number): number {
  const steps = prices.split('|').map((step) => step.split(':').map(Number));
  return steps.findLast(([, first = 0]) => first <= bought + 1)?.[0] ?? 0;
}
