/*
 * Holds what is known about the player, the device and the launch, and spreads changes to two
 * audiences: the services in `listeners` and the handlers that the page adds. The setters store a
 * value before they announce it, so that a callee that reads this object finds the new state.
 * Handlers may also join later, directly or through notifications, and are then brought up to date
 * from the stored fields.
 */
import { clock } from '../clock';
import { callEach } from '../faults';
import type {
  AccountRecord,
  GameInfoHandler,
  LaunchInfo,
  LaunchShare,
  SystemInfo,
  UserProfile,
} from '../types';
import { PlatformServices } from './PlatformServices';

/** Data about the player, the device and the launch. Every change is passed to the services and handlers. */
export abstract class PlatformIdentity extends PlatformServices {
  /** Id of the device, or an empty text until it has loaded. */
  localUUID = '';
  systemInfo: SystemInfo | null = null;
  lauchInfo: LaunchInfo | null = null;
  shareInfo: Partial<LaunchShare> = {};
  accountID = '';
  sessionID = '';
  accountobj?: AccountRecord;
  weakID?: string;
  strongID?: string;
  ptID?: string;
  nickName = '';
  userInfo?: UserProfile;
  fromID = '';
  lastscene = 0;
  lauchparam: unknown;
  /** Server time at the login in seconds, and the device's time at that moment in milliseconds. */
  loginSrvTime = 0;
  loginLocalTime = 0;
  protected readonly handlers: GameInfoHandler[] = [];

  setAccountID(accountId: string, sessionId: string, account?: AccountRecord): void {
    this.accountID = accountId;
    this.sessionID = sessionId;
    this.accountobj = account;
    // An account without one of these ids leaves the earlier value in place.
    this.weakID = account?.wid ?? this.weakID;
    this.strongID = account?.sid ?? this.strongID;
    this.ptID = account?.ptid ?? this.ptID;
    callEach(this.listeners, 'setAccountID', accountId, sessionId, account);
    callEach(this.handlers, 'onVQAccountID', accountId, sessionId, account);
  }

  setLocalUUID(uuid: string): void {
    this.localUUID = uuid;
    callEach(this.listeners, 'setLocalUUID', uuid);
    callEach(this.handlers, 'onVQLocalUUID', uuid);
  }

  setNickName(name: string): void {
    // An empty or unchanged name is not announced, but `rank` below gets every name, including the
    // empty one that a login without a nickname passes.
    if (name && name !== this.nickName) {
      this.nickName = name;
      callEach(this.listeners, 'setNickName', name);
      callEach(this.handlers, 'onVQNickName', name);
    }
    this.rank.setNickName(name);
  }

  setFromAppID(fromAppId: string, scene: number, launchParam?: unknown): void {
    this.lastscene = scene;
    if (launchParam !== undefined) this.lauchparam = launchParam;
    // Without an app id the earlier `fromID` stays, but the handlers still hear of the launch.
    if (fromAppId) {
      this.fromID = fromAppId;
      callEach(this.listeners, 'setFromAppID', fromAppId);
    }
    callEach(this.handlers, 'onVQLaunchInfo', scene, fromAppId, launchParam);
  }

  setSystemInfo(info: SystemInfo | null): void {
    this.systemInfo = info;
    callEach(this.listeners, 'setSystemInfo', info);
  }

  setServerTime(seconds?: number): void {
    if (seconds === undefined) return;
    this.loginSrvTime = seconds;
    this.loginLocalTime = clock.now();
    callEach(this.handlers, 'onVQServerTime', seconds, this.loginLocalTime);
  }

  /** Returns the server's time in seconds, with a fraction. */
  getServerNowTime(): number {
    // Adds the time elapsed on the device since the login: with 1000 s from the server at 50000
    // ms, a clock at 52500 ms gives 1002.5. Until a server time is set, both fields are 0 and the
    // result is the device's own time.
    return this.loginSrvTime + (clock.now() - this.loginLocalTime) / 1000;
  }

  getUserID(): string {
    return this.accountID;
  }

  makeAccountID(suffix: string): string {
    return this.login.AccountID(suffix);
  }

  makeUUID(): string {
    return this.gamelog.generateUUID();
  }

  /** Adds a handler, which is immediately called with the current data. */
  addHandler(handler: GameInfoHandler | undefined): boolean {
    // Called here too, so that notifications work before `init`. A notification handled twice
    // changes nothing, because a known handler isn't added again and an unknown one isn't removed.
    this.listenForHandlers();
    if (!handler) return false;
    if (!this.handlers.includes(handler)) {
      this.handlers.push(handler);
      this.replay(handler);
    }
    return true;
  }

  delHandler(handler: GameInfoHandler | undefined): boolean {
    if (!handler) return false;
    const index = this.handlers.indexOf(handler);
    // For an unknown handler the index is -1, with which `splice` would remove the last one.
    if (index >= 0) this.handlers.splice(index, 1);
    return true;
  }

  /** Lets other scripts add and remove handlers through notifications. */
  protected listenForHandlers(): void {
    this.notification.on('vq_gameinfo_handler_binding', this.handlerBound, this);
    this.notification.on('vq_gameinfo_handler_unbinding', this.handlerUnbound, this);
  }

  _handleNotifyMsgs(notices: unknown[], service: unknown): void {
    callEach(this.handlers, 'onVQNotifyMsg', notices, service);
  }

  private replay(handler: GameInfoHandler): void {
    // A list of one, so that `callEach` informs the newcomer without calling the others again.
    const late = [handler];
    const { accountID, sessionID, fromID, lastscene, lauchparam } = this;
    // Skipped while no game id is set; `start` then announces it to the handlers later.
    if (this.gameID) callEach(late, 'onVQInit', this.channelID, this.gameID, this.isOffical);
    if (accountID && sessionID) {
      callEach(late, 'onVQAccountID', accountID, sessionID, this.accountobj);
    }
    if (this.localUUID) callEach(late, 'onVQLocalUUID', this.localUUID);
    if (this.nickName) callEach(late, 'onVQNickName', this.nickName);
    if (this.userInfo) callEach(late, 'onVQUserInfo', this.userInfo);
    if (fromID) callEach(late, 'onVQLaunchInfo', lastscene, fromID, lauchparam);
  }

  private handlerBound(_event: string, handler: GameInfoHandler): void {
    this.addHandler(handler);
  }

  private handlerUnbound(_event: string, handler: GameInfoHandler): void {
    this.delHandler(handler);
  }
}
