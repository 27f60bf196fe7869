/** Returns the hero's magic treasures and spirit pets. Their features replace these functions at the start. */
export const holdings = {
  /** Returns the advance level of a magic treasure, or undefined if the hero lacks it. */
  treasureLevel(_id: number): number | undefined {
    return undefined;
  },
  /** Returns the stage of a kind of spirit pets, or undefined if the hero lacks it. */
  spiritStage(_kind: number): number | undefined {
    return undefined;
  },
};
