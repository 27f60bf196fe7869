import { startListening, stopListening } from './interests';

type Class<T> = new () => T;

const instances = new Map<Function, unknown>();

/**
 * Returns the single instance of a class, which is created on first use. Call it where the instance is used, never
 * while a module loads. The event handlers of the instance are active, and its `init` runs right after the constructor,
 * when the fields of subclasses are set. If `init` fails, the next call tries again.
 */
export function singleton<T>(type: Class<T>): T {
  return (instances.get(type) as T | undefined) ?? create(type);
}

function create<T>(type: Class<T>): T {
  const instance = new type() as T & object & { init?(): void };
  instances.set(type, instance);
  startListening(instance);
  try {
    instance.init?.();
  } catch (error) {
    stopListening(instance);
    instances.delete(type);
    throw error;
  }
  return instance;
}

/** Deletes all instances, so that tests don't influence each other. */
export function forgetSingletons(): void {
  instances.clear();
}
