import type { Failure } from '../types';

export interface StorageEntry {
  key: string;
  value: unknown;
  time_origin?: number;
  time_val?: number;
}

/** Called with a value, and with its remaining lifetime in seconds if it has one. */
export type ValueCallback = (value: any, remaining?: number, key?: string) => void;

/** Storage on the device or on the operator's server. The callbacks may be called later. */
export interface KeyValueStorage {
  /** Saves a value. `kind` and `amount` (seconds) limit its lifetime, as defined by `expiredSeconds`. */
  setStorage(
    key: string,
    value: unknown,
    success?: () => void,
    failure?: Failure,
    kind?: number,
    amount?: number,
  ): void;
  setStorages(entries: StorageEntry[], success?: () => void, failure?: Failure): void;
  getStorage(key: string, callback: ValueCallback, failure?: Failure): void;
  getStorages(keys: string[], callback: (entries: StorageEntry[]) => void, failure?: Failure): void;
}
