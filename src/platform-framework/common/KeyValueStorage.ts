import type { Failure } from '../types';

export interface StorageEntry {
  key: string;
  value: unknown;
  time_origin?: number;
  time_val?: number;
}

/** Gets the seconds that the value has left where it has a lifetime. */
export type ValueCallback = (value: any, remaining?: number, key?: string) => void;

/** A store that may answer later; on the device or at the operator's. */
export interface KeyValueStorage {
  /** `kind` and `amount` (seconds) limit the value's life, as `expiredSeconds` counts it. */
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
