/** Conditions of titles, in the column `limit`. */
export const TitleAsks = {
  PLACE: 1,
  LEVEL: 2,
  TASK: 3,
  ITEM: 4,
  OFFICE: 5,
  REBIRTH: 6,
  /** Required progress with an action of `TaskEvent` */
  DEED: 7,
} as const;
