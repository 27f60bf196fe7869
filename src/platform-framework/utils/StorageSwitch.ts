import type { KeyValueStorage, StorageEntry, ValueCallback } from '../common/KeyValueStorage';
import type { PlatformFacade } from '../facade/PlatformFacade';
import type { Failure } from '../types';
import { Expiry } from './PlatformDateUtils';

/** Stores values on the operator's server in official builds, and on the device in all others. */
export class StorageSwitch {
  private owner!: PlatformFacade;
  private cloud?: KeyValueStorage;
  private official = false;
  private cloudFlag = false;

  init(owner: PlatformFacade, official: boolean, cloud?: KeyValueStorage): void {
    this.owner = owner;
    this.official = official;
    this.cloudFlag = official;
    this.cloud = cloud;
  }

  setCloud(cloud: KeyValueStorage | undefined): void {
    this.cloud = cloud;
  }

  setCloudFlag(flag: boolean): void {
    this.cloudFlag = flag;
  }

  getCloudFlag(): boolean {
    return this.cloudFlag;
  }

  /**
   * Saves a value. A lifetime in days and hours is counted from the start of the day in universal time. The hours may
   * come from the server's configuration, which may contain any value.
   */
  setStorage(
    key: string,
    value: unknown,
    success?: () => void,
    failure?: Failure,
    days = 0,
    hours?: unknown,
  ): void {
    const kind = days ? Expiry.FROM_UTC_DAY : 0;
    const lateHours = days && typeof hours === 'number' ? hours : 0;
    const amount = 86_400 * days + 3600 * lateHours;
    this.store.setStorage(key, value, success, failure, kind, amount);
  }

  setStorages(entries: StorageEntry[], success?: () => void, failure?: Failure): void {
    this.store.setStorages(entries, success, failure);
  }

  getStorage(key: string, callback: ValueCallback, failure?: Failure): void {
    this.store.getStorage(key, callback, failure);
  }

  getStorages(
    keys: string[],
    callback: (entries: StorageEntry[]) => void,
    failure?: Failure,
  ): void {
    this.store.getStorages(keys, callback, failure);
  }

  private get store(): KeyValueStorage {
    return this.official && this.cloudFlag && this.cloud ? this.cloud : this.owner.storage;
  }
}
