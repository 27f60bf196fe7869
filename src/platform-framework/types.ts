/**
 * Called after a failure. `net` is the HTTP status, or 0 without a reply. `logic` is the error code in the reply. One
 * of the two is always 0.
 */
export type Failure = (net: number, logic: number, message: string) => void;

export interface UserProfile {
  nickname: string;
  country: string;
  province: string;
  city: string;
  avatar_url: string;
  sex: number;
  birthday: string;
  phone: string;
  location: string;
}

/** Data of an account from the login service. */
export interface AccountRecord extends Partial<UserProfile> {
  account_id: string;
  session_id: string;
  openid: string;
  activated?: number;
  channel?: number;
  /** Time of the server in seconds. */
  server_time?: number;
  wid?: string;
  sid?: string;
  ptid?: string;
  unionid?: string;
  /** Token of the login. Only logins with an account of the operator have one. */
  token?: string;
  isGuest?: boolean;
}

/** User data from the app around the page. Some apps add a signature. */
export interface HostUser {
  nickName?: string;
  nickname?: string;
  country?: string;
  province?: string;
  city?: string;
  avatarUrl?: string;
  gender?: number;
  language?: string;
}

export interface TokenInfo {
  rawData?: string;
  signature?: string;
  encryptedData?: string;
  iv?: string;
}

export interface UserUpdate extends TokenInfo {
  userInfo?: HostUser;
}

export interface SystemInfo {
  brand?: string;
  model?: string;
  language?: string;
  version?: string;
  platform?: string;
  SDKVersion?: string;
  system?: string;
  pixelRatio?: number;
  screenWidth?: number;
  screenHeight?: number;
  windowWidth?: number;
  windowHeight?: number;
  statusBarHeight?: number;
  benchmarkLevel?: number;
}

export interface LaunchInfo {
  scene?: number;
  query?: Record<string, any>;
  referrerInfo?: { appId?: string; extraData?: unknown };
}

/** The share by which somebody has invited the player, if the app was launched through it. */
export interface LaunchShare {
  type: string | number;
  param: string | number;
  id: string;
  inviter: string;
}

/** Configuration as the server has sent it. Its values are not converted, so the text "0" counts as true. */
export interface ServerConfig {
  _serverversion?: string | number;
  openPay?: unknown;
  blackTech?: unknown;
  openAD?: unknown;
  openAdBanner?: unknown;
  openADInsert?: unknown;
  isTestMode?: unknown;
  ext_json_cfg?: string;
  video_count?: unknown;
  wxBannerAdId?: string;
  wxBannerOvertime?: number;
  banner_cfg?: string;
  bannerCfg?: unknown;
  statInvTime?: unknown;
  share_waitsec?: unknown;
  online_award?: { reset_time?: number };
  [key: string]: unknown;
}

/** Pictures and titles for a type of share, and the rule for its reward. */
export interface ShareConfigEntry {
  type: string;
  /** Advertisement units, separated by commas. */
  ad_id?: string;
  ad_cd?: { reg?: string; iscapture?: unknown };
  ad_first?: string | number;
  share_count?: number;
  ad_count?: number;
  images?: string[];
  strs?: string[];
}

/**
 * Methods that notify a service of new data about the player and the device. Each service has only those that it needs.
 */
export interface IdentityListener {
  setAccountID?(accountId: string, sessionId: string, account?: AccountRecord): void;
  setLocalUUID?(uuid: string): void;
  setNickName?(name: string): void;
  setFromAppID?(appId: string): void;
  setSystemInfo?(info: SystemInfo | null): void;
}

/** An object outside the framework that is notified of changes. If it is added late, it first gets the current data. */
export interface GameInfoHandler {
  onVQInit?(channelId: number, gameId: number, isOfficial: boolean): void;
  onVQAccountID?(accountId: string, sessionId: string, account: AccountRecord | undefined): void;
  onVQLocalUUID?(uuid: string): void;
  onVQNickName?(name: string): void;
  onVQUserInfo?(user: UserProfile): void;
  onVQLaunchInfo?(scene: number, fromAppId: string, launchParam: unknown): void;
  onVQServerTime?(serverSeconds: number, localMs: number): void;
  onVQGameStart?(kind: number, param?: unknown): void;
  onVQGameOver?(value: number, flag?: unknown, text?: string): void;
  onVQGameShow?(info: unknown): void;
  onVQGameHide?(): void;
  onVQNotifyMsg?(list: unknown[], service: unknown): void;
}

/**
 * Arguments of a notification about a share. `picture` is the address of its picture, or the captured part of the
 * screen.
 */
export type ShareArguments = [
  title: string,
  picture: unknown,
  type: string,
  param: unknown,
  extra: unknown,
];

/** An object that the page passes to `init`, to be notified of every result. */
export interface ResponseObject {
  onLogin?(account: AccountRecord): void;
  onLoginFail?: Failure;
  onUpdateUser?(reply: unknown): void;
  onUpdateUserFail?: Failure;
  onServerConfig?(config: ServerConfig): void;
  onServerConfigFail?: Failure;
  onShareConfig?(list: ShareConfigEntry[]): void;
  onShareConfigFail?: Failure;
  onPlayerData?(data: unknown): void;
  onPlayerDataFail?: Failure;
  onShare?(...share: ShareArguments): void;
  onShareFail?(...share: ShareArguments): void;
  onADFinish?(name: string): void;
  onADFail?(name: string, error: unknown): void;
}
