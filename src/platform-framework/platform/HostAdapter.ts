import type { HostRequest } from '../common/transport';
import type { PlatformFacade } from '../facade/PlatformFacade';
import type { AdRecord, BannerStyle, HostAd, VideoFinish } from '../service/adverts';
import type {
  AccountRecord,
  Failure,
  HostUser,
  LaunchInfo,
  SystemInfo,
  TokenInfo,
  UserProfile,
  UserUpdate,
} from '../types';

export interface PayResult {
  errcode?: unknown;
  errmsg?: string;
  [field: string]: unknown;
}

/** Timer of the game. Shares use it to report their result after a moment. */
export interface ShareController {
  scheduleOnce(callback: () => void, seconds: number): void;
}

export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Called with the text and id of a share, and the time in milliseconds for which the player was away. */
export type ShareSuccess = (shareText: string, shareId: string, elapsed: number) => void;
export type ShareFailure = (
  code: number,
  shareText: string,
  shareId: string,
  elapsed?: number,
) => void;

/**
 * Functions of the host, which is the app or site around the page. Methods with a body are defaults for hosts that lack
 * them. Optional ones are checked before they are called.
 */
export abstract class HostAdapter {
  /** Minimum time in milliseconds that a player has to be away for a successful share. */
  SHARE_TIME = 3000;

  abstract init(owner: PlatformFacade, channelId: number, appId: unknown): void;
  abstract bindController(controller: ShareController): void;
  abstract PTLogin(
    exParam: unknown,
    success: (account: AccountRecord) => void,
    failure: Failure,
  ): void;
  abstract pay(order: object): Promise<PayResult>;
  abstract reportRoleInfo(role: object): Promise<void>;
  abstract PTShowToast(text: string): void;
  abstract PTVibrateShort(): void;
  abstract PTVibrateLong(): void;
  abstract setLocalStorage(key: string, value: string): void;
  abstract getLocalStorage(key: string): string | null;
  abstract removeStorage(key: string): void;

  /** Sends an HTTP request through the app around the page, instead of the page itself. */
  request?: HostRequest;
  commonShare?(
    image: string,
    title: string,
    type: string,
    param: unknown,
    success: ShareSuccess,
    failure: ShareFailure,
    extra?: string,
  ): void;
  captureShare?(
    area: Area,
    title: string,
    type: string,
    param: unknown,
    success: ShareSuccess,
    failure: ShareFailure,
    extra?: string,
  ): void;
  getSystemInfoAsync?(callback: (info: SystemInfo | null) => void): void;
  gameStartRecord?(...args: unknown[]): unknown;
  gameStopRecord?(...args: unknown[]): unknown;
  gameIsRecording?(): boolean;
  /** Returns whether a banner has to be loaded before it is shown. */
  PTBannerNeedLoad?(): boolean;
  PTBannerADMaxWidth?(): number;
  PTADWatch?(
    unitId: string,
    success: () => void,
    failure: (error?: unknown, unavailable?: boolean) => void,
  ): void;

  setUserInfo(target: Partial<UserProfile>, user: HostUser): void {
    target.nickname = user.nickName;
    target.country = user.country;
    target.province = user.province;
    target.city = user.city;
    target.avatar_url = user.avatarUrl;
    target.sex = user.gender;
  }

  setTokenInfo(target: TokenInfo, { rawData, signature, encryptedData, iv }: TokenInfo): void {
    if (rawData) Object.assign(target, { rawData, signature, encryptedData, iv });
  }

  getLaunchInfo(): LaunchInfo | null {
    return null;
  }
  getSystemInfo(): SystemInfo | null {
    return null;
  }
  PTCreateBannerAD(_unitId: string, _style: BannerStyle): HostAd | null {
    return null;
  }
  PTCreateVideoAD(_unitId: string): HostAd | null {
    return null;
  }
  PTCreateInsertAD(_unitId: string): HostAd | null {
    return null;
  }
  PTOpenDataContext(): unknown {
    return null;
  }

  /** Requests the user's data. The callback's `code` is below 0 after a failure, and above 0 with a user record. */
  getUserInfo(
    _param: unknown,
    _callback: (info: UserUpdate, code: number, extra: unknown) => void,
  ): void {}
  destoryAuth(): void {}
  PTInitShare(_share: { imgurl: string; title: string }): void {}
  PTShare(_title: string, _image: string, _shareText: string, done?: () => void): void {
    done?.();
  }
  PTShareCapture(_title: string, _area: Area, _shareText: string, done?: () => void): void {
    done?.();
  }
  PTInitADService(_adParam: unknown): void {}
  PTSetVideoADCallback(_ad: HostAd, _record: AdRecord, _finish: VideoFinish): void {}
  PTGotoApp(
    _appId: string,
    _path: string,
    _extras: Record<string, unknown>,
    _callback: ((code: number) => void) | undefined,
    _gameId: number,
    _env: unknown,
  ): void {}
  PTOpenKF(): void {}
  PTCreateGameClubButton(): void {}
  PTSetClipboardData(): void {}
  PTGetClipboardData(): void {}
  PTPreviewImage(): void {}
  PTPostOpenMsg(): void {}
  saveRankData(): void {}
  showRankData(): void {}
  hideRankData(): void {}
  prevRankPage(): void {}
  nextRankPage(): void {}
}
