/** What a feature waits for before it opens: `limit` of its row in `FunctionOpen`. */
export const UnlockRule = {
  LEVEL: 1,
  MAIN_TASK: 2,
  SERVER_DAY: 3,
  STAGE: 4,
  BREAKTHROUGH: 5,
} as const;
