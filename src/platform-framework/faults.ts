/** Prints errors to the console without stopping the code that follows, such as the next step of a login. */
export const faults = {
  report(error: unknown): void {
    console.error(error);
  },
};

export function guard(run: () => void): void {
  try {
    run();
  } catch (error) {
    faults.report(error);
  }
}

export type ArgumentsOf<T> = T extends (...args: infer A) => unknown ? A : never;

/** Calls a method of all targets that have it. An error in one does not stop the next. */
export function callEach<T extends object, K extends keyof T>(
  targets: readonly T[],
  operation: K,
  ...args: ArgumentsOf<NonNullable<T[K]>>
): void {
  for (const target of [...targets]) {
    const method = target[operation];
    if (typeof method === 'function') guard(() => method.apply(target, args));
  }
}
