export class RecharegeProxy {
  /** The rows of the top-up screen that the player has bought before: they bring no bonus any more. */
  chargeId: readonly number[] = [];
}
