export class RecharegeProxy {
  /** Ids of the top-ups that were bought before and bring no bonus any more. */
  chargeId: readonly number[] = [];
}
