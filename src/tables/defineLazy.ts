/** Defines a property whose value is computed when it is first read. */
export function defineLazy<T>(target: object, key: string, compute: () => T): void {
  const set = (value: T) => {
    Object.defineProperty(target, key, { value, writable: true, ...visible });
  };
  const get = () => {
    const value = compute();
    set(value);
    return value;
  };
  Object.defineProperty(target, key, { get, set, ...visible });
}

const visible = { enumerable: true, configurable: true };
