/** What the hero holds. Bag and treasures fill this in at start; until then the hero holds nothing. */
export const holdings = {
  itemCount(_id: string): number {
    return 0;
  },
  /** The advance level of an owned magic treasure; absent for one that the hero lacks. */
  treasureLevel(_id: number): number | undefined {
    return undefined;
  },
};
