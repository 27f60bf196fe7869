/** What a title asks for: the `limit` column. */
export const TitleAsks = {
  PLACE: 1,
  LEVEL: 2,
  TASK: 3,
  ITEM: 4,
  OFFICE: 5,
  REBIRTH: 6,
  /** A `TaskEvent` so often. */
  DEED: 7,
} as const;
