/** How far the hero is with a main task. */
export const TaskState = {
  /** The hero may not accept it yet. */
  WAITING: 0,
  RUNNING: 1,
  /** To be handed in. */
  DONE: 2,
  /** The last one is handed in. */
  END: 3,
} as const;
