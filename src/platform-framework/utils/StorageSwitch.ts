import type { KeyValueStorage, StorageEntry, ValueCallback } from '../common/KeyValueStorage';
import type { PlatformFacade } from '../facade/PlatformFacade';
import type { Failure } from '../types';
import { Expiry } from './PlatformDateUtils';

/** Keeps values at the operator's on official builds, on the device everywhere else. */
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
   * A value with a lifetime ends that many days and hours after its UTC day began. The hours often come
   * straight from the server's configuration, where anything may stand.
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
