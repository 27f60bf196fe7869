/** Kinds of conditions that unlock features, in the column `limit` of `FunctionOpen`. */
export const UnlockRule = {
  LEVEL: 1,
  MAIN_TASK: 2,
  SERVER_DAY: 3,
  STAGE: 4,
  BREAKTHROUGH: 5,
} as const;
