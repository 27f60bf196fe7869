/**
 * Handler of errors that must not stop the game. All code that runs callbacks (frame functions, listeners, timers,
 * message handlers) catches errors and passes them on here. The page's error log replaces `report`.
 */
export const faults = {
  report(error: unknown): void {
    console.error(error);
  },
};

const reported = new WeakSet<object>();

/** Reports the error of an object that runs every frame, but only its first one. */
export function reportOnce(source: object, error: unknown): void {
  if (reported.has(source)) return;
  reported.add(source);
  faults.report(error);
}

const nothing: readonly unknown[] = [];

/** Calls a callback. An error in it is reported, and the calling loop continues. */
export function guard(
  callback: Function,
  receiver: unknown,
  args: ArrayLike<unknown> = nothing,
): unknown {
  try {
    return Reflect.apply(callback, receiver, args);
  } catch (error) {
    faults.report(error);
    return undefined;
  }
}
