/** Wraps an action for buttons: calls are ignored while an earlier one is still running. */
export function oneAtATime(action: () => Promise<unknown>): () => Promise<void> {
  let isRunning = false;
  return async () => {
    if (isRunning) return;
    isRunning = true;
    try {
      await action();
    } finally {
      isRunning = false;
    }
  };
}
