import { startListening, stopListening } from './interests';

type Class<T> = new () => T;

const instances = new Map<Function, unknown>();

/**
 * The one instance of a class, made on first use. Fetch it where it is used, never while a module loads.
 * It hears the events of its `d_interest` methods, and its `init` runs right after the constructor, when the subclass's
 * own fields are in place. One that fails is forgotten: the next use tries again.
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

/** Forgets every instance, so that a test starts afresh. */
export function forgetSingletons(): void {
  instances.clear();
}
