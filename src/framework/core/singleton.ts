type Class<T> = new () => T;

const instances = new Map<Function, unknown>();

/**
 * The one instance of a class, made on first use. Fetch it where it is used, never while a module loads.
 * An `init` method runs right after the constructor, when the subclass's own fields are in place.
 */
export function singleton<T>(type: Class<T>): T {
  let instance = instances.get(type) as (T & { init?(): void }) | undefined;
  if (!instance) {
    instance = new type() as T & { init?(): void };
    instances.set(type, instance);
    instance.init?.();
  }
  return instance;
}

/** Forgets every instance, so that a test starts afresh. */
export function forgetSingletons(): void {
  instances.clear();
}
