/** Conditions of titles, in the column `limit`. */
export const TitleAsks = {
  PLACE: 1,
  LEVEL: 2,
  TASK: 3,
  ITEM: 4,
  OFFICE: 5,
  REBIRTH: 6,
  /** Required progress with one of the tasks in `TaskEvent` */
  DEED: 7,
} as const;
