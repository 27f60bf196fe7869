/*
 * Starts the services, logs the player in and reports the course of the game, so that a page deals
 * with one object. Starting comes first, because events of the game are dropped until it has
 * finished. A login spreads its result to the services, the handlers, the response object and the
 * caller. An update of user data that arrives before the login is kept and run once the login has
 * succeeded.
 */
import { clock } from '../clock';
import { callEach, guard } from '../faults';
import type { ShareController } from '../platform/HostAdapter';
import type { PlatformService } from '../service/PlatformService';
import { type ServiceName, serviceAddress } from '../settings';
import type {
  AccountRecord,
  Failure,
  ResponseObject,
  ServerConfig,
  ShareConfigEntry,
  SystemInfo,
  UserUpdate,
} from '../types';
import { PlatformRewards } from './PlatformRewards';

export interface InitOptions {
  channelid: number | string;
  gameid: number | string;
  isoffical: boolean;
  response?: ResponseObject;
  env?: string;
  adparam?: unknown;
  cfgsuccesscb?: (config: ServerConfig) => void;
  cfgfailcb?: Failure;
  /** Whether to use the developer environment of the services. */
  vqdev?: boolean;
  appid?: unknown;
}

export interface LoginOptions {
  success?: (account: AccountRecord) => void;
  fail?: Failure;
  ex_param?: unknown;
  cfgsuccess?: (list: ShareConfigEntry[]) => void;
  cfgfail?: Failure;
}

type WaitingUpdate = [
  info: UserUpdate | undefined,
  success?: (reply: unknown) => void,
  failure?: Failure,
];

const LOCAL_ID_KEY = 'vq_game_localuuid';
const STORE_AGAIN_MS = 5000;
/** Achievement that a player gets for inviting another one. */
const INVITED_ACHIEVEMENT = [[1001, 100]];

/** Entry point of the framework, which the page knows as the global `vq`. */
export class PlatformFacade extends PlatformRewards {
  logined = false;
  /**
   * Set as the last step of `start`, so events of the game that a handler reports from within
   * `onVQInit` are still dropped.
   */
  private initialised = false;
  private logining = false;
  private userUpdating = false;
  private waitingUpdate?: WaitingUpdate;
  /**
   * Both callbacks outlive the login: a later `loginUser` without its own `success` or `fail` uses
   * these again.
   */
  private loginSuccess?: (account: AccountRecord) => void;
  private loginFailure?: Failure;

  /**
   * Starts the framework. Further calls only replace the distribution channel and the object that is notified of
   * results.
   */
  init(options: InitOptions): void {
    this.channelID = toInteger(options.channelid);
    this.rsp = options.response ?? this.rsp;
    // A repeated call passes its configuration callbacks on here, while its `gameid`, `isoffical`,
    // `env`, `adparam` and `appid` have no effect.
    if (this.initialised) this.initGlobalConfig(options.cfgsuccesscb, options.cfgfailcb);
    else this.start(options);
  }

  /**
   * The order matters: a new local id is generated by `gamelog`, and the launch and the system
   * info are reported to it, so the services start before these steps. Notifications are heard
   * first, so that handlers can join early.
   */
  private start(options: InitOptions): void {
    this.gameID = toInteger(options.gameid);
    this.isOffical = options.isoffical;
    this.listenForHandlers();
    this.startServices(options);
    this.loadLocalID();
    guard(() => this.readLaunch());
    guard(() => this.readSystemInfo());
    this.initGlobalConfig(options.cfgsuccesscb, options.cfgfailcb);
    callEach(this.handlers, 'onVQInit', this.channelID, this.gameID, this.isOffical);
    this.initialised = true;
  }

  private startServices({ isoffical, vqdev, env, adparam, appid }: InitOptions): void {
    const start = (service: PlatformService, name: ServiceName, developer = vqdev): void => {
      const address = serviceAddress(name, isoffical, developer);
      // Each service starts behind its own guard, so one that throws doesn't keep the next from
      // starting.
      guard(() => service.init(this.channelID, this.gameID, isoffical, this, address));
    };
    this.plat.init(this, this.channelID, appid);
    start(this.gamelog, 'gamelog');
    start(this.cloud, 'cloud');
    this.login.env = env;
    start(this.login, 'login');
    start(this.share, 'share');
    guard(() => this.ad.init(this, adparam));
    start(this.stat, 'stat');
    start(this.notify, 'notify');
    start(this.mail, 'mail');
    start(this.recharge, 'recharge');
    // The explicit `false` replaces the default `vqdev`, so the address of these two services is
    // made without the developer flag even if `vqdev` is true.
    start(this.rank, 'games', false);
    start(this.goods, 'games', false);
    this.adshare.init(this);
    this.cclog.init(isoffical);
    this.ccstorage.init(this, isoffical, this.cloud);
  }

  // Data about the device and the launch

  private loadLocalID(): void {
    const stored = this.storage.get(LOCAL_ID_KEY);
    // An empty stored text counts as missing. The id is set before it is stored, because
    // `storeLocalID` reads it from `localUUID`.
    this.setLocalUUID(stored || this.makeUUID());
    if (!stored) this.storeLocalID();
  }

  private storeLocalID(): void {
    // A falsy result counts as a failed write and is tried again after 5 seconds, without a limit.
    // Each attempt reads the current id, so one that is pending during `resetLocalID` stores the
    // new id, not the old one.
    if (this.storage.set(LOCAL_ID_KEY, this.localUUID)) return;
    clock.after(STORE_AGAIN_MS, () => this.storeLocalID());
  }

  resetLocalID(): void {
    // Without the removal, `loadLocalID` would find the old id and keep it.
    this.storage.remove(LOCAL_ID_KEY);
    this.loadLocalID();
  }

  private readLaunch(): void {
    this.lauchInfo = this.plat.getLaunchInfo();
    this.gamelog.handlelaunch(
      this.lauchInfo,
      (type, param, id, inviter, fromAppId, scene, launchParam) => {
        this.shareInfo = { type, param, id, inviter };
        this.setFromAppID(fromAppId, scene, launchParam);
      },
    );
  }

  private readSystemInfo(): void {
    const read = (info: SystemInfo | null): void => {
      this.gamelog.logLaunchSystemInfo(info);
      this.setSystemInfo(info);
    };
    // With the asynchronous variant the info may arrive after later steps, even after the login,
    // so `systemInfo` can still be null there.
    if (this.plat.getSystemInfoAsync) this.plat.getSystemInfoAsync(read);
    else read(this.plat.getSystemInfo());
  }

  bindController(controller: ShareController): void {
    this.plat.bindController(controller);
  }

  updateChannel(channelId: number): void {
    this.channelID = channelId;
    this.gamelog.channelid = channelId;
  }

  setResponse(response: ResponseObject): void {
    this.rsp = response;
  }

  // Login

  /**
   * Logs the user in. Returns 1 while a login is running, else 0. Only the latest caller is answered. If the user is
   * already logged in, the callback is called before this method returns.
   */
  loginUser(options: LoginOptions = {}): 0 | 1 {
    this.loginSuccess = options.success ?? this.loginSuccess;
    this.loginFailure = options.fail ?? this.loginFailure;
    this.shareConfig.expect(options.cfgsuccess, options.cfgfail);
    if (this.logined) {
      guard(() => this.loginSuccess?.(this.accountobj!));
      this.afterLogin();
      return 0;
    }
    // The callbacks above have already replaced the earlier ones, so the running login answers
    // this caller.
    if (this.logining) return 1;
    this.logining = true;
    this.login.loginPT(
      (account) => this.loggedIn(account),
      (...reason) => this.loginFailed(...reason),
      options.ex_param,
    );
    return 0;
  }

  loginUserByToken({ success, fail }: LoginOptions): 0 | 1 {
    return this.loginUser({ success, fail });
  }

  /**
   * Runs all steps after the login. An error in one must not stop the others, because the game waits for its callback.
   */
  private loggedIn(account: AccountRecord): void {
    this.logining = false;
    // Already true while the steps run, so an `updateUser` called from a callback isn't postponed.
    this.logined = true;
    // The order matters: the account ids are set first, so handlers and callbacks find them on
    // this object, and the caller hears of the login before `afterLogin` runs a postponed update
    // or turns to the share configuration.
    const steps = [
      () => this.setAccountID(account.account_id, account.session_id, account),
      () => this.rank.setAvatar(account.avatar_url),
      () => this.setNickName(account.nickname ?? ''),
      () => this.setServerTime(account.server_time),
      () => this.gamelog.logLoginSuccess(account, this.login.login_costtime),
      () => this.gamelog.logSystemInfo(this.systemInfo),
      () => this.acceptLaunchInvites(),
      () => this.respond('onLogin', account),
      () => this.loginSuccess?.(account),
      () => this.afterLogin(),
      () => this.adshare.loginOver(),
    ];
    for (const step of steps) guard(step);
  }

  private acceptLaunchInvites(): void {
    const { type, param, id = '', inviter } = this.shareInfo;
    // The daily invite needs a type and a parameter but no inviter, the achievement only the
    // inviter. With type 2, parameter 'a' and no inviter, only the daily invite is accepted.
    if (type && param) this.share.acceptDailyInvite(param, inviter);
    if (!inviter) return;
    this.share.acceptAchivementInvite(INVITED_ACHIEVEMENT, inviter);
    this.gamelog.logShareInvite(inviter, type ?? 0, id, param);
  }

  private loginFailed(...reason: Parameters<Failure>): void {
    // Cleared first, so that a callback below can start another login.
    this.logining = false;
    guard(() => this.gamelog.logLoginFailed(...reason));
    this.respond('onLoginFail', ...reason);
    guard(() => this.loginFailure?.(...reason));
    this.shareConfig.fail(...reason);
  }

  private afterLogin(): void {
    if (this.waitingUpdate) this.updateUser(...this.waitingUpdate);
    else if (this.shareConfig.value) this.shareConfig.deliver();
    else this.initShareConfig();
  }

  /** Forgets the login, so that the next one asks the app around the page again. Data about the account remain. */
  logout(): void {
    this.logined = false;
    this.login.clear();
  }

  // User data from the app around the page

  /**
   * Updates the user's data. Returns 1 while another update is running. Before the login, the update is postponed until
   * then.
   */
  updateUser(...update: WaitingUpdate): 0 | 1 | undefined {
    if (!this.logined) {
      // A second early call replaces the first, whose callbacks are then not called.
      this.waitingUpdate = update;
      return undefined;
    }
    // Cleared before the update runs, so that the next login doesn't repeat it.
    this.waitingUpdate = undefined;
    const [info, success, failure] = update;
    const user = info?.userInfo;
    if (user) this.gamelog.logAuthSuccess(user);
    else this.gamelog.logAuthFail();
    this.setUserInfo(user);
    const failed: Failure = (...reason) => {
      this.respond('onUpdateUserFail', ...reason);
      failure?.(...reason);
    };
    if (!user) {
      failed(0, -10000, 'info is NULL');
      return 0;
    }
    // This call is dropped rather than queued, and neither of its callbacks is called.
    if (this.userUpdating) return 1;
    this.userUpdating = true;
    this.login.updatePTInfo(
      user,
      info,
      (reply) => {
        // Cleared before the callbacks, so that they may start the next update.
        this.userUpdating = false;
        this.respond('onUpdateUser', reply);
        success?.(reply);
      },
      (...reason) => {
        this.userUpdating = false;
        failed(...reason);
      },
    );
    return 0;
  }

  getUserInfo(
    param: unknown,
    success?: (reply: unknown, extra?: unknown) => void,
    failure?: Failure,
  ): void {
    this.plat.getUserInfo(param, (info, code, extra) => {
      // A negative code is an error, a positive one brings data for `updateUser`, and 0 succeeds
      // without an update. Code -3 leads to `failure(0, -3, 'getuserinfo err')`, code 0 to
      // `success(null, extra)`.
      if (code < 0) failure?.(0, code, 'getuserinfo err');
      else if (code > 0) this.updateUser(info, success, failure);
      else success?.(null, extra);
    });
  }

  destoryAuthComponent(): void {
    this.plat.destoryAuth();
  }

  // Events of the game

  /**
   * Reports the start of a game. `kind` is 0 for a new start, 1 for a restart, and 2 for another attempt in the same
   * game.
   */
  gameStart(kind: number, param?: string): void {
    if (!this.initialised) return;
    // Another `kind`, such as 3, writes no log entry but still reaches the handlers.
    if (kind === 0) this.gamelog.logStartGame(param);
    if (kind === 1) this.gamelog.logRestartGame(param);
    if (kind === 2) this.gamelog.logTryAgain(param);
    callEach(this.handlers, 'onVQGameStart', kind, param);
  }

  gameOver(value: number, flag?: unknown, text?: string): void {
    if (!this.initialised) return;
    this.gamelog.logGameover(text, value, flag ? 1 : 0);
    callEach(this.handlers, 'onVQGameOver', value, flag, text);
  }

  gameShow(info?: { scene?: number }): void {
    if (!this.initialised) return;
    this.gamelog.logShow();
    // A missing scene, and also scene 0, keeps the previous one.
    this.lastscene = info?.scene || this.lastscene;
    callEach(this.handlers, 'onVQGameShow', info);
    this.event.emit(this.event.Events.APP_SHOW, info);
  }

  gameHide(): void {
    if (!this.initialised) return;
    this.gamelog.logHide();
    callEach(this.handlers, 'onVQGameHide');
    this.event.emit(this.event.Events.APP_HIDE);
  }

  gameUseItem(a: unknown, b?: unknown, c?: unknown, d?: unknown): void {
    if (this.initialised) this.gamelog.logUseItem(a, b, c, d);
  }

  gameGetItem(a: unknown, b?: unknown, c?: unknown, d?: unknown): void {
    if (this.initialised) this.gamelog.logProductItem(a, b, c, d);
  }

  gameVibrate(): void {
    this.plat.PTVibrateShort();
  }

  gameVibrateLong(): void {
    this.plat.PTVibrateLong();
  }

  gameStartRecord(...args: unknown[]): unknown {
    return this.plat.gameStartRecord?.(...args);
  }

  gameStopRecord(...args: unknown[]): unknown {
    return this.plat.gameStopRecord?.(...args);
  }

  gameIsRecording(): boolean | undefined {
    return this.plat.gameIsRecording?.();
  }
}

/**
 * Reads the leading digits: '12abc' gives 12 and 3.9 gives 3. Text that doesn't start with a
 * number gives NaN.
 */
function toInteger(value: number | string): number {
  return Number.parseInt(String(value), 10);
}
