import { channels } from '../channels';
import type { PlatformFacade } from '../facade/PlatformFacade';
import type { Failure } from '../types';
import { expiredSeconds, getCurrSeconds } from '../utils/PlatformDateUtils';
import { parseJson, parseRecord } from './json';
import type { KeyValueStorage, StorageEntry, ValueCallback } from './KeyValueStorage';

interface Lifetime {
  tm_tp: number;
  tm_val: number;
  tm_now: number;
}

const lifetimeKey = (key: string): string => `${key}_expired`;

/** Storage for texts on the device. The lifetime of a value is saved under a key of its own. */
export class LocalStore implements KeyValueStorage {
  constructor(private readonly owner: Pick<PlatformFacade, 'plat' | 'channelID'>) {}

  set(key: string, value: unknown): boolean {
    try {
      this.owner.plat.setLocalStorage(key, String(value));
      return true;
    } catch {
      return false;
    }
  }

  get(key: string): string | null {
    return this.owner.plat.getLocalStorage(key);
  }

  setjson(key: string, value: unknown): void {
    this.set(key, JSON.stringify(value));
  }

  getjson(key: string): any {
    return parseJson(this.get(key) ?? '') ?? null;
  }

  remove(key: string): void {
    this.owner.plat.removeStorage(key);
  }

  hasItem(key: string): boolean {
    const item = this.get(key);
    return this.owner.channelID === channels.WECHAT ? item !== '' : item !== null;
  }

  /** Saves a value as JSON, in a record that contains it under the same key. */
  setData(key: string, value: unknown): boolean {
    return this.set(key, JSON.stringify({ [key]: value }));
  }

  getStringData(key: string): any {
    const item = parseRecord(this.get(key));
    return item ? item[key] : '0';
  }

  setStorage(
    key: string,
    value: unknown,
    success?: () => void,
    failure?: Failure,
    kind?: number,
    amount?: number,
  ): void {
    const written = this.set(key, value);
    if (kind && amount) {
      const lifetime: Lifetime = { tm_tp: kind, tm_val: amount, tm_now: getCurrSeconds() };
      this.setjson(lifetimeKey(key), lifetime);
    }
    if (written) success?.();
    else failure?.(-1, 0, `storage kev/value failed!k/v:${key}/${value}`);
  }

  setStorages(entries: StorageEntry[], success?: () => void, failure?: Failure): void {
    const written = entries.map(({ key, value }) => this.set(key, value));
    if (written.every(Boolean)) success?.();
    else failure?.(-1, 0, `storage kvlist failed!${JSON.stringify(entries)}`);
  }

  /** Reads a value. An expired one is null, but remains in the storage. */
  getStorage(key: string, callback: ValueCallback): void {
    const value = this.get(key);
    const lifetime: Lifetime | null = this.getjson(lifetimeKey(key));
    if (!lifetime) {
      callback(value);
      return;
    }
    const remaining = expiredSeconds(lifetime.tm_tp, lifetime.tm_val, lifetime.tm_now);
    callback(remaining > 0 ? value : null, remaining, key);
  }

  getStorages(keys: string[], callback: (entries: StorageEntry[]) => void): void {
    callback(keys.map((key) => ({ key, value: this.get(key) })));
  }
}
