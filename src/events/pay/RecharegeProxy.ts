export class RecharegeProxy {
  /** Ids of the top-ups that the player has bought before. They give no first-time bonus any more. */
  chargeId: readonly number[] = [];
}
