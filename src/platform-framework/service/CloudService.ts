/*
 * Reads public, private and share configuration from the server and implements key-value storage
 * on it. Each configuration read goes through a `ReadOnce`, fills the matching field and then
 * passes that field to the caller. Storage methods for one key delegate to those for several keys,
 * which send their request through `askStorage`; only `setStorages` posts a body of its own.
 * Answers of an unexpected form reach the failure callback with code 0 and detail -1.
 */
import { type Answer, readAnswer } from '../common/answer';
import { parseJson } from '../common/json';
import type { KeyValueStorage, StorageEntry, ValueCallback } from '../common/KeyValueStorage';
import type { AccountRecord, Failure, ServerConfig, ShareConfigEntry, UserProfile } from '../types';
import { PlatformService } from './PlatformService';
import { ReadOnce } from './ReadOnce';

/** Keys of the public configuration that have another name in the game. */
const renamed = new Map([
  ['reborn', '_reborntype'],
  ['share_reward', '_getrewardtype'],
  ['exchange_reward', '_exchange_rewardtype'],
  ['navigate', '_navigateflag'],
  ['version', '_serverversion'],
  ['ggl', '_gglFlag'],
  ['festival', '_festivalFlag'],
]);

type EntriesCallback = (entries: StorageEntry[]) => void;

/** Reads configuration lists from the operator's server, and stores data for each account there. */
export class CloudService extends PlatformService implements KeyValueStorage {
  /**
   * The values are -1 until a read replaces them. The object is filled in place, so references to
   * it stay valid, and keys absent from an answer keep their previous value.
   */
  readonly cfg: ServerConfig = {
    _reborntype: -1,
    _getrewardtype: -1,
    _exchange_rewardtype: -1,
    _navigateflag: -1,
    _serverversion: -1,
    _gglFlag: -1,
  };
  readonly pvcfg: Record<string, unknown> = {};
  /**
   * Replaced by a new array with each successful read, so read the field again instead of keeping
   * a reference.
   */
  shcfglst: ShareConfigEntry[] = [];
  sex?: number = 0;
  province?: string = '';
  city?: string = '';
  private readonly token = '';

  private readonly publicConfig = new ReadOnce<ServerConfig>((success, failure) =>
    this.readConfig('read', failure, (entries) => {
      // "version" is stored as `_serverversion`; a key without an entry in `renamed` keeps its own
      // name.
      for (const { key, value } of entries) this.cfg[renamed.get(key) ?? key] = value;
      success(this.cfg);
    }),
  );
  private readonly privateConfig = new ReadOnce<Record<string, unknown>>((success, failure) =>
    this.readConfig('readPrivate', failure, (entries) => {
      // Private keys are stored under the names that the server uses, without renaming.
      for (const { key, value } of entries) this.pvcfg[key] = value;
      success(this.pvcfg);
    }),
  );
  private readonly shareConfig = new ReadOnce<ShareConfigEntry[]>((success, failure) =>
    this.readShareConfig(success, failure),
  );

  override setAccountID(accountId: string, sessionId: string, account?: AccountRecord): void {
    super.setAccountID(accountId, sessionId);
    // Without an account, the profile from an earlier call stays in place.
    if (account) this.setUserInfo(account);
  }

  /**
   * Overwrites all three fields, so one that is missing from the argument becomes undefined rather
   * than keeping its old value.
   */
  setUserInfo({ sex, province, city }: Partial<UserProfile>): void {
    this.sex = sex;
    this.province = province;
    this.city = city;
  }

  /** Reads the public configuration. Returns 1, without calling the callbacks, while another read is running. */
  getServerConfig(
    success?: (config: ServerConfig) => void,
    failure?: Failure,
    force?: boolean,
  ): 0 | 1 {
    return this.publicConfig.get(success, failure, force);
  }

  getPrivateConfig(
    success?: (config: Record<string, unknown>) => void,
    failure?: Failure,
    force?: boolean,
  ): 0 | 1 {
    return this.privateConfig.get(success, failure, force);
  }

  initShareConfig(
    success?: (list: ShareConfigEntry[]) => void,
    failure?: Failure,
    force?: boolean,
  ): 0 | 1 {
    return this.shareConfig.get(success, failure, force);
  }

  private readConfig(action: string, failure: Failure, success: EntriesCallback): void {
    const fields = { ...this.ids, gameid: this.gameid, channel: this.channelid };
    // `KVList` is expected as JSON text here, whereas `getStorages` expects an array. If it is
    // missing, the read succeeds with no entries and changes nothing.
    const read = ({ KVList = '[]' }: Answer): void => {
      const entries = parseJson(KVList);
      if (Array.isArray(entries)) success(entries);
      else failure(0, -1, entries === undefined ? 'kvlist is not obj' : '');
    };
    this.ask('Config', action, fields, read, failure);
  }

  private readShareConfig(success: (list: ShareConfigEntry[]) => void, failure: Failure): void {
    const { sex, province, city } = this;
    // Game and channel form one field here: game 12 on channel 3 becomes "12_3". `readConfig`
    // sends them separately.
    const fields = { ...this.ids, gameid: `${this.gameid}_${this.channelid}`, sex, province, city };
    const read = ({ share_info }: Answer): void => {
      // Checked before the old list is touched, so a bad answer leaves the current configuration
      // usable.
      if (!Array.isArray(share_info)) {
        failure(0, -1, '');
        return;
      }
      // Empty the old list before it is replaced, because other code may still use it.
      this.shcfglst.length = 0;
      this.shcfglst = share_info;
      success(share_info);
    };
    this.ask('Config', 'share', fields, read, failure);
  }

  getStorage(key: string, callback: ValueCallback, failure?: Failure): void {
    // An empty answer is not a failure: the callback receives null and a lifetime of -1. It gets
    // the requested key, not the one in the entry.
    const first = ([entry]: any[]): void =>
      entry ? callback(entry.value, entry.ttl_seconds, key) : callback(null, -1, key);
    this.getStorages([key], first, failure);
  }

  getStorages(keys: string[], callback: EntriesCallback, failure?: Failure): void {
    const read = ({ KVList }: Answer): void => {
      if (Array.isArray(KVList)) callback(KVList);
      else failure?.(0, -1, 'kvlist is not obj');
    };
    // The keys "a" and "b" are sent as "a,b", so a comma within a key could not be told from the
    // separator.
    this.askStorage('getStorage', { keys: keys.join() }, read, failure);
  }

  setStorage(
    key: string,
    value: unknown,
    success?: () => void,
    failure?: Failure,
    timeOrigin?: number,
    timeVal?: number,
  ): void {
    // A lifetime is sent only if both numbers are given and not 0. With `timeOrigin` 1 and no
    // `timeVal`, the entry is stored without either field.
    const lifetime = timeOrigin && timeVal ? { time_origin: timeOrigin, time_val: timeVal } : {};
    this.setStorages([{ key, value, ...lifetime }], success, failure);
  }

  setStorages(entries: StorageEntry[], success?: () => void, failure?: Failure): void {
    // The body is the JSON array of entries, so the account fields have to go into the address.
    // This is why `askStorage` is not used. Errors of the request itself are reported with detail
    // 0.
    this.owner.httpClient.httpPost(
      this.address('CloudStorage', 'setStorage', this.storageIds),
      JSON.stringify(entries),
      (text) => readAnswer(text, () => success?.(), failure),
      (code, text) => failure?.(code, 0, text),
    );
  }

  delStorage(key: string, success?: () => void, failure?: Failure): void {
    this.delStorages([key], success, failure);
  }

  delStorages(keys: string[], success?: () => void, failure?: Failure): void {
    this.askStorage('delKeys', { keys: keys.join() }, () => success?.(), failure);
  }

  clearStorage(success?: () => void, failure?: Failure): void {
    // No keys are sent, so the account fields alone determine whose storage is meant.
    this.askStorage('clearStorage', {}, () => success?.(), failure);
  }

  setExpireTime(
    key: string,
    timeOrigin: number,
    timeVal: number,
    success?: () => void,
    failure?: Failure,
  ): void {
    this.setExpireTimes([key], timeOrigin, timeVal, success, failure);
  }

  setExpireTimes(
    keys: string[],
    timeOrigin: number,
    timeVal: number,
    success?: () => void,
    failure?: Failure,
  ): void {
    // One lifetime applies to all keys of the request.
    const fields = { keys: keys.join(), time_origin: timeOrigin, time_val: timeVal };
    this.askStorage('expire', fields, () => success?.(), failure);
  }

  getExpireTime(
    key: string,
    success: (seconds: number, key: string) => void,
    failure?: Failure,
  ): void {
    // Fetches the value as well and drops it. For a key without an entry, `success` receives -1
    // seconds.
    this.getStorage(key, (_value, seconds) => success(seconds!, key), failure);
  }

  getExpireTimes(keys: string[], success: EntriesCallback, failure?: Failure): void {
    // The entries are passed on whole, with their values; `__getExpireTime` requests lifetimes
    // alone.
    this.getStorages(keys, success, failure);
  }

  /** Reads only the remaining lifetimes of stored values, not the values themselves. */
  __getExpireTime(keys: string[], success: (list: unknown) => void, failure?: Failure): void {
    const read = ({ KTList }: Answer): void => {
      // The list arrives as JSON text. Anything that parses is passed on without a check of its
      // form, so `success` has to expect any JSON value.
      const list = parseJson(KTList);
      if (list === undefined) failure?.(0, -1, 'kvlist is not obj');
      else success(list);
    };
    this.askStorage('ttl', { keys: keys.join() }, read, failure);
  }

  /**
   * A getter, so that each request uses the ids that are current when it is sent.
   */
  private get storageIds(): Record<string, unknown> {
    return { ...this.ids, access_token: this.token };
  }

  private askStorage(
    action: string,
    fields: Record<string, unknown>,
    success: (answer: Answer) => void,
    failure?: Failure,
  ): void {
    // `fields` comes last, so an entry there would replace an account field of the same name.
    this.ask('CloudStorage', action, { ...this.storageIds, ...fields }, success, failure);
  }
}
