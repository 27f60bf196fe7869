/**
 * Draws an element of a pool with a probability proportional to its weight. `chance` is a random number from 0 to below
 * 1.
 */
export function drawFrom<T extends { weight: number }>(pool: readonly T[], chance: number): T {
  let rest = chance * pool.reduce((sum, { weight }) => sum + weight, 0);
  return pool.find(({ weight }) => (rest -= weight) < 0) ?? pool.at(-1)!;
}
