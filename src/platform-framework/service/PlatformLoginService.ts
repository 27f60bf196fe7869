/*
 * Exchanges a token for an account, then brings two copies of the user's profile into line. The
 * operator's own accounts first get a token through `askToken` and then use the same `login` as a
 * token from the app. The answer to the login and the call of `updatePTInfo` can come in either
 * order: each sets its flag and calls `checkProfile`, which acts once both are present. That is
 * why the callbacks of `updatePTInfo` are stored, to be called by whichever step ends the
 * comparison.
 */
import { channels } from '../channels';
import { clock } from '../clock';
import type { Answer, AnswerRules } from '../common/answer';
import { looseEquals } from '../loose';
import type { AccountRecord, Failure, HostUser, TokenInfo, UserProfile } from '../types';
import { PlatformService } from './PlatformService';

/** Login data from the app around the page, with the callbacks that wait for the account. */
export interface LoginRequest {
  token: string;
  openid?: string;
  isGuest?: number;
  anonymousToaken?: string;
  pkgName?: string;
  polySdkChannel?: string;
  polySdkSubchannel?: string;
  successcb?(account: AccountRecord): void;
  failcb?: Failure;
}

/** An account of the operator: an id with a password, a phone number with an SMS code, or a guest. */
export interface OwnAccount {
  isanonymous?: unknown;
  isnew?: unknown;
  id?: string;
  pwd?: string;
  phone?: string;
  sms?: string;
}

type AccountCallback = (account: AccountRecord) => void;
type TokenCallback = (token: string) => void;

/**
 * Supplies the default values and also the list of profile fields. A field added here is also
 * copied from the login answer, compared, uploaded and filled in.
 */
const emptyProfile: UserProfile = {
  nickname: '',
  city: '',
  province: '',
  avatar_url: '',
  country: '',
  sex: 0,
  birthday: '',
  phone: '',
  location: '',
};
const profileFields = Object.keys(emptyProfile) as (keyof UserProfile)[];

/**
 * Logs in to an account of the operator with a token from the app around the page, and keeps the account's profile up
 * to date.
 */
export class PlatformLoginService extends PlatformService {
  override accountid = '';
  override sessionid = '';
  openid = '';
  env?: string;
  /**
   * Set by a successful login. `clear` doesn't reset it.
   */
  logined = false;
  actived = false;
  /** Duration of the login in milliseconds, including the request for the user's token. */
  login_costtime = 0;
  /** The user's profile as the app around the page knows it, and as the login service knows it. */
  userinfo: Partial<UserProfile> & TokenInfo = {};
  /**
   * Replaced by each login, and changed by `mergeProfiles` before the upload, which sends this
   * object.
   */
  svuserinfo: Partial<UserProfile> = {};
  private _loginstarttime = 0;
  private _localinfoloaded = false;
  private _svinfoloaded = false;
  /**
   * Callbacks of the latest `updatePTInfo`. They stay set after use, so a comparison after another
   * login can call them again.
   */
  private _activesuccess?: (reply: unknown) => void;
  private _activefail?: Failure;

  loginPT(success: AccountCallback, failure: Failure, exParam?: unknown): void {
    this._loginstarttime = clock.now();
    this.owner.plat.PTLogin(exParam, success, failure);
  }

  login(request: LoginRequest): void {
    // An empty text counts as not given and becomes undefined. `is_guest` is 0 unless the request
    // sets it.
    const fields = {
      gameid: this.gameid,
      channel: this.channelid,
      token: request.token,
      openid: request.openid || undefined,
      anonymous_token: request.anonymousToaken || undefined,
      pkg_name: request.pkgName || undefined,
      poly_sdk_channel: request.polySdkChannel || undefined,
      poly_sdk_subchannel: request.polySdkSubchannel || undefined,
      env: this.env || undefined,
      is_guest: request.isGuest ?? 0,
    };
    this.ask('Login', 'auth', fields, (answer) => this.loggedIn(answer, request), request.failcb);
  }

  private loggedIn(answer: Answer, { successcb }: LoginRequest): void {
    const account = answer as AccountRecord;
    this.setAccountID(account.account_id, account.session_id);
    this.openid = account.openid;
    // Must be known before `checkProfile`, which uses it to choose between activation and upload.
    this.actived = looseEquals(account.activated, 1);
    this.logined = true;
    this.login_costtime = clock.now() - this._loginstarttime;
    // Keeps just the profile fields of the answer, which also holds the account and session data.
    this.svuserinfo = Object.fromEntries(profileFields.map((field) => [field, account[field]]));
    this._svinfoloaded = true;
    this.checkProfile();
    // Called after the account is stored and the comparison has begun, but without waiting for an
    // upload.
    successcb?.(account);
  }

  /** Sends the user's profile from the app around the page to the login service. */
  updatePTInfo(
    user: HostUser,
    token: TokenInfo,
    success: (reply: unknown) => void,
    failure: Failure,
  ): void {
    this.owner.plat.setUserInfo(this.userinfo, user);
    this.owner.plat.setTokenInfo(this.userinfo, token);
    this._localinfoloaded = true;
    // Stored before the comparison, which may call them immediately when both profiles are equal.
    this._activesuccess = success;
    this._activefail = failure;
    this.checkProfile();
    if (this.userinfo.nickname) this.owner.setNickName(this.userinfo.nickname);
  }

  /** Compares both profiles when they have loaded, and uploads missing data. */
  private checkProfile(): void {
    // Whichever profile arrives first stops here, and the second one starts the comparison. Until
    // a login succeeds, the callbacks of `updatePTInfo` wait.
    if (!this._localinfoloaded || !this._svinfoloaded) return;
    // A WeChat user who isn't activated yet is activated with the raw data, and nothing is merged
    // in that round. The success callback gets a different value in each case: the activation's
    // answer, the upload's answer with the profile added, or the local profile when nothing
    // differs.
    if (this.userinfo.rawData && this.channelid === channels.WECHAT && !this.actived) {
      this.activate(this.userinfo);
    } else if (this.mergeProfiles()) {
      this.uploadProfile();
    } else {
      this._activesuccess?.(this.userinfo);
    }
  }

  private activate({ rawData, signature, encryptedData, iv }: TokenInfo): void {
    const fields = {
      gameid: this.gameid,
      ...this.ids,
      rawdata: rawData,
      signature,
      encrypted_data: encryptedData,
      iv,
    };
    // From here on, later comparisons go on to merging instead of activating again.
    const activated = (answer: Answer): void => {
      this.actived = true;
      this._activesuccess?.(answer);
    };
    this.ask('Login', 'activateWeiXinUser', fields, activated, this._activefail, {
      unreadable: (text) => text || 'restext is nullstring!',
    });
  }

  /**
   * Copies local values that are filled and differ, and tells whether there were any. With the
   * local fields nickname 'B', city '' and sex 0 against 'A', 'X' and 1, only the nickname is
   * copied, because empty values and 0 never replace known data. A second call with the same data
   * returns false.
   */
  private mergeProfiles(): boolean {
    const newer = profileFields.filter(
      (field) => this.userinfo[field] && !looseEquals(this.userinfo[field], this.svuserinfo[field]),
    );
    for (const field of newer) Object.assign(this.svuserinfo, { [field]: this.userinfo[field] });
    return newer.length > 0;
  }

  private uploadProfile(): void {
    // A login in the meantime replaces the field, but the callback still receives the object that
    // belongs to this request.
    const profile = this.svuserinfo;
    this.ask(
      'Login',
      'updateUserInfo',
      { ...this.ids, ...profile },
      (answer) => this._activesuccess?.({ ...answer, userInfo: profile }),
      this._activefail,
    );
  }

  /** Fills the missing fields of a profile, and adds the data from the app around the page. */
  appendUserInfo(target: Partial<UserProfile> | undefined, user?: HostUser | null): boolean {
    if (!target) return false;
    // Changes the target itself. Only null and undefined are filled in, so an empty text or a 0
    // stays.
    for (const field of profileFields) {
      Object.assign(target, { [field]: target[field] ?? emptyProfile[field] });
    }
    if (user) this.owner.plat.setUserInfo(target, user);
    return true;
  }

  /** Forgets both profiles, so that they are loaded again before the next comparison. */
  clear(): void {
    // The profile data and `actived` remain. Both a login and a call of `updatePTInfo` are needed
    // before profiles are compared again.
    this._localinfoloaded = false;
    this._svinfoloaded = false;
  }

  isActived(): boolean {
    return this.actived;
  }

  AccountID(suffix: string): string {
    // Before a login, the id is made up from the parts: channel 5, game 12 and suffix 'x' give
    // '5_12_x'.
    return this.accountid || [this.channelid, this.gameid, suffix].join('_');
  }

  /** Logs in with an account of the operator, in the way that fits the given fields. */
  loginVQ(
    info: { userinfo?: OwnAccount } | undefined,
    success: AccountCallback,
    failure: Failure,
  ): void {
    if (!info) {
      failure(0, -1000, 'info is null!');
      return;
    }
    const own = info.userinfo;
    if (!own) {
      failure(0, -2000, 'userinfo is null!');
      return;
    }
    // Registration, SMS code and password only yield a token, so each of them continues with this
    // second step. The first matching case wins: a new account is registered even if it has a
    // phone number and a code, and a phone number without a code leads to the password login.
    const login: TokenCallback = (token) => this.loginWithToken({ token }, success, failure);
    if (own.isanonymous) this.loginAnonymous(success, failure);
    else if (own.isnew) this.registerVQ(info, login, failure);
    else if (own.phone && own.sms) this.loginBySMS(own, login, failure);
    else this.loginByPassword(own, login, failure);
  }

  loginAnonymous(success: AccountCallback, failure: Failure): void {
    const login: TokenCallback = (token) =>
      this.loginWithToken({ token, openid: '', isGuest: 1 }, success, failure);
    this.askToken('guestLogin', {}, failure, login, { unreadable: () => '' });
  }

  /** Registers an account, without logging in. The callback receives a token for the login. */
  registerVQ(
    info: { userinfo?: OwnAccount } | undefined,
    success: TokenCallback,
    failure: Failure,
  ): void {
    // Checked here as well, because callers can register without going through `loginVQ`.
    const own = info?.userinfo;
    if (!own) {
      failure(0, -1000, 'userinfo is null!');
      return;
    }
    const fields = { account: own.id, passwd: own.pwd, phone: own.phone, sms_auth_code: own.sms };
    this.askToken('registerAccount', fields, failure, success);
  }

  private loginBySMS({ phone, sms }: OwnAccount, success: TokenCallback, failure: Failure): void {
    this.askToken('smsLogin', { phone, sms_auth_code: sms }, failure, success);
  }

  private loginByPassword({ id, pwd }: OwnAccount, success: TokenCallback, failure: Failure): void {
    this.askToken('login', { account: id, passwd: pwd }, failure, success);
  }

  /**
   * Common path of the requests that yield a token. Note the order of the callbacks: the failure
   * comes before the success.
   */
  private askToken(
    action: string,
    fields: Record<string, unknown>,
    failure: Failure,
    success: TokenCallback,
    rules?: AnswerRules,
  ): void {
    this.ask('SelfSdk', action, fields, ({ token }) => success(token), failure, rules);
  }

  private loginWithToken(request: LoginRequest, success: AccountCallback, failure: Failure): void {
    const { token, isGuest } = request;
    // Adds the token, and the mark of a guest, to the account before the caller sees it, because
    // the caller never receives the token separately.
    const successcb: AccountCallback = (account) => {
      account.token = token;
      if (isGuest) account.isGuest = true;
      success(account);
    };
    // The callbacks follow the spread, so they replace any that the request already has.
    this.login({ ...request, successcb, failcb: failure });
  }

  sendSMSForLogin(phone: string, success?: () => void, failure?: Failure): void {
    this.sendSMSCode(phone, 1, success, failure);
  }

  sendSMSForRegister(phone: string, success?: () => void, failure?: Failure): void {
    this.sendSMSCode(phone, 2, success, failure);
  }

  /**
   * The type tells the service what the code is for: 1 for a login, 2 for a registration.
   */
  private sendSMSCode(phone: string, type: number, success?: () => void, failure?: Failure): void {
    const fields = { phone, code_type: type };
    this.ask('SelfSdk', 'sendSmsCode', fields, () => success?.(), failure);
  }

  getSignature(params: string, success?: (answer: Answer) => void, failure?: Failure): void {
    this.ask('Login', 'signature', { ...this.ids, params }, success, failure);
  }

  getToken(scene: string, success?: (answer: Answer) => void, failure?: Failure): void {
    this.ask('Login', 'getAccessToken', { ...this.ids, scene }, success, failure);
  }

  getAnnouncement(success?: (answer: Answer) => void, failure?: Failure): void {
    const fields = { gameid: this.gameid, channel: this.channelid };
    this.ask('Annc', 'getAnnouncement', fields, success, failure);
  }

  getServerList(success?: (list: unknown) => void, failure?: Failure): void {
    const fields = { gameid: this.gameid, channel: this.channelid, env: this.env || undefined };
    this.ask('SrvList', 'getSrvList', fields, (answer) => success?.(answer.server_list), failure);
  }

  /** Logs the role in to the secondary account service. */
  loginPeldo(roleId: string, nickname: string, success?: TokenCallback, failure?: Failure): void {
    const fields = { ...this.ids, nickname, role_id: roleId };
    this.ask('Peldo', 'login', fields, ({ token }) => success?.(token), failure);
  }

  /**
   * Hands over just the `token` of the answer, not the whole answer.
   */
  getIPInfo(success?: TokenCallback, failure?: Failure): void {
    this.ask('Login', 'getIpInfo', {}, ({ token }) => success?.(token), failure);
  }
}
