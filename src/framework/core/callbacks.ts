/**
 * Calls a callback with the arguments, or without any when it declares none. Default and rest parameters
 * are not counted as declared, so a callback that wants its argument must name it plainly.
 */
export function callBackByParams(
  callback: Function | null | undefined,
  receiver?: unknown,
  ...args: unknown[]
): unknown {
  if (!callback) return undefined;
  return callback.length === 0 ? callback.call(receiver) : callback.apply(receiver, args);
}
