/**
 * Calls a callback with the arguments, or without any if it declares no parameters. Optional and rest parameters don't
 * count as declared, so a callback that needs its argument has to name it plainly.
 */
export function callBackByParams(
  callback: Function | null | undefined,
  receiver?: unknown,
  ...args: unknown[]
): unknown {
  if (!callback) return undefined;
  return callback.length === 0 ? callback.call(receiver) : callback.apply(receiver, args);
}
