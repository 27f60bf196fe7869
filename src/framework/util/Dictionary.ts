/** A map in the order of insertion. Keys with the value null count as missing. */
export class Dictionary<K, V> {
  private readonly entries = new Map<K, V>();

  get size(): number {
    return this.entries.size;
  }

  /** Returns the values in order, as a new list. */
  get list(): V[] {
    return [...this.entries.values()];
  }

  set(key: K, value: V): this {
    this.entries.set(key, value);
    return this;
  }

  get(key: K): V | null {
    return this.entries.get(key) ?? null;
  }

  has(key: K): boolean {
    return this.get(key) !== null;
  }

  delete(key: K): boolean {
    return this.entries.delete(key);
  }

  forEach<E>(callback: (value: V, key: K, extra: E) => void, extra?: E): void {
    for (const [key, value] of this.entries) callback(value, key, extra as E);
  }

  clear(): void {
    this.entries.clear();
  }
}
