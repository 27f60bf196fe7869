type Class<T> = new () => T;

interface PoolHooks {
  /** Called each time an instance is taken from the pool. */
  onSpawn?(): void;
  /** Called each time an instance returns to the pool. It has to drop its references. */
  onRecycle?(): void;
}

/** Unused instances of a class. The one released last is used first. */
export class RecyclablePool<T extends object> {
  private readonly _pool: T[] = [];
  private readonly spares = new Set<T>();

  constructor(
    private readonly _TCreator: Class<T>,
    private readonly _max = 100,
  ) {}

  get(): T {
    const instance = this._pool.pop() ?? new this._TCreator();
    this.spares.delete(instance);
    (instance as PoolHooks).onSpawn?.();
    return instance;
  }

  recycle(instance: T): void {
    if (this.spares.has(instance)) return;
    (instance as PoolHooks).onRecycle?.();
    if (this._pool.length >= this._max) return;
    this._pool.push(instance);
    this.spares.add(instance);
  }
}

const pools = new Map<Function, RecyclablePool<object>>();
/** `recycle` methods created by this module. Subclasses don't inherit them. */
const given = new WeakSet<Function>();

/** Returns an instance from the pool of its class. Call its `recycle` to return it. */
export function recyclable<T extends object>(type: Class<T>): T {
  let pool = pools.get(type) as RecyclablePool<T> | undefined;
  if (!pool) {
    pool = new RecyclablePool(type);
    pools.set(type, pool as unknown as RecyclablePool<object>);
    giveRecycle(type, pool);
  }
  return pool.get();
}

function giveRecycle<T extends object>(type: Class<T>, pool: RecyclablePool<T>): void {
  const written = type.prototype.recycle;
  if (written && !given.has(written)) return;
  const recycle = function (this: T) {
    pool.recycle(this);
  };
  given.add(recycle);
  Object.defineProperty(type.prototype, 'recycle', { value: recycle, configurable: true });
}
