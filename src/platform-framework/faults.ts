/** Where the faults go that must not stop the road of others, above all that of a login. */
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

/** Calls an operation on each target that has it; a fault in one does not keep it from the next. */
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
