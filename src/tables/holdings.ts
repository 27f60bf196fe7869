/** What the hero holds. Treasures and spirits fill this in at start; until then the hero holds nothing. */
export const holdings = {
  /** The advance level of an owned magic treasure; absent for one that the hero lacks. */
  treasureLevel(_id: number): number | undefined {
    return undefined;
  },
  /** The stage of a kind of spirit pets; absent for one that the hero lacks. */
  spiritStage(_kind: number): number | undefined {
    return undefined;
  },
};
