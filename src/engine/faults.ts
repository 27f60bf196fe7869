/**
 * Where faults go that must not stop the game. Every runner of foreign callbacks (frame functions,
 * listeners, timers, message handlers) catches and hands over here; the page's error log replaces `report`.
 */
export const faults = {
  report(error: unknown): void {
    console.error(error);
  },
};

const reported = new WeakSet<object>();

/** Reports a fault of something that runs every frame only the first time. */
export function reportOnce(source: object, error: unknown): void {
  if (reported.has(source)) return;
  reported.add(source);
  faults.report(error);
}

const nothing: readonly unknown[] = [];

/** Calls a foreign callback; a fault in it ends neither the loop nor the frame around it. */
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
