import type { MaterialsCfg } from './MaterialsCfg';

/** What the next try of a day costs. After the last one that the table names, prices stay. */
export const priceOfTry = ({ cost }: MaterialsCfg, bought: number): number =>
  (cost[bought] ?? cost.at(-1))?.[1] ?? 0;
