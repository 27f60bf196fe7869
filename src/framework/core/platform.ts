import type { GamePlatform } from '#boot/adapter/GamePlatform';
import type { GamePlatformOther } from '#boot/adapter/GamePlatformOther';
import type { WebRewards } from '#boot/welcome/WebRewards';

/**
 * Functions and settings of the channel (the app store or website) on which the game runs. Some exist only in some
 * channels.
 */
export interface PlatformAdapter extends GamePlatform {
  readonly other: GamePlatformOther & Partial<WebRewards>;
  /** Whether the channel rewards players who follow the game's account there. Set once the channel has checked it. */
  showSubscribe?: boolean;
  showInvite?: boolean;
  /** Whether the player already follows the game's account on the channel. */
  hasSubscribed?: boolean;
  /** Whether files are loaded from the page's own server instead of the remote address. */
  isLocal?: boolean;
  /** Reloads the game. Only exists in channels where reloading the page is not enough. */
  gameRefresh?(): void;
  /** Switches to an environment that a developer has chosen. */
  updateEnv?(env: string): void;
}

declare global {
  var platform: PlatformAdapter | undefined;
  /** Address for error reports. If undefined, they are only logged. */
  var crashUrl: string | undefined;
}

const host = (name: string): boolean => name in globalThis;

/** Flags for the channel on which the game runs. All code for single channels depends on them. */
export class PlatformFlags {
  readonly isqq: boolean;
  readonly isBaidu: boolean;
  readonly iswx: boolean;
  readonly istt: boolean;
  readonly isQgGame: boolean;
  readonly isOppo: boolean;
  readonly isVivo: boolean;
  readonly isWeb: boolean;
  readonly isWebKFO: boolean;
  readonly isHuawei: boolean;
  readonly isTovexgame: boolean;
  readonly isOmsa: boolean;
  readonly isZalik: boolean;
  readonly isH5: boolean;
  readonly isIqiyi: boolean;
  readonly isDev: boolean;
  readonly isBricks = false;
  readonly isAndroidMicro = true;
  readonly isIOSMicro = false;
  readonly isAndroidNative = false;
  /** Whether the system is iOS. Set once a host for mini-games has reported its system. */
  isWxIOS = false;
  isWxAndroid = false;
  readonly needReportCreate: boolean;
  readonly needReportLogin: boolean;
  readonly needReportChange: boolean;
  readonly showInvite: boolean;
  readonly showFollow: boolean;
  /** Whether the operator provides its own customer support. */
  readonly hasOwnSupport: boolean;
  readonly hasSub: boolean;

  constructor(adapter: Pick<PlatformAdapter, 'name' | 'isDev'>) {
    const named = (...names: string[]): boolean => names.includes(adapter.name);
    this.isqq = host('qq') && named('qq');
    this.isBaidu = named('baidu', 'baidugame');
    this.iswx = host('wx') && named('wxgame', 'tt');
    this.istt = host('wx') && named('tt');
    this.isQgGame = named('xiaomi', '6010', '7106');
    this.isOppo = host('qg') && named('oppo');
    this.isVivo = host('qg') && named('vivo');
    this.isWeb = named('web');
    this.isWebKFO = named('web_kfo');
    this.isHuawei = named('huawei');
    this.isTovexgame = named('tovex_game');
    this.isOmsa = named('omsa');
    this.isZalik = named('7016', '7017', '7021', '7022', '7023', '7024', '7025', 'zalik');
    this.isH5 = named('7011', '7012', '7013', '7014');
    this.isIqiyi = named('7011');
    this.isDev = adapter.isDev;
    this.needReportCreate =
      this.isTovexgame || this.isOmsa || this.isZalik || this.isH5 || this.isAndroidMicro;
    this.needReportLogin = named('omsa', '7014', '7012') || this.isAndroidMicro;
    this.needReportChange = this.isZalik || named('7012');
    this.showInvite = this.isTovexgame || this.isOmsa;
    this.showFollow = this.showInvite;
    this.hasOwnSupport = named('7014');
    this.hasSub =
      named('6010', '7106') ||
      this.isVivo ||
      this.isBaidu ||
      this.isHuawei ||
      this.iswx ||
      this.isqq;
  }
}

let flags: PlatformFlags | undefined;

/** Returns the flags of the channel. They are read from the adapter on first use. */
export function platformFlags(): PlatformFlags {
  flags ??= new PlatformFlags(globalThis.platform ?? { name: 'native', isDev: false });
  return flags;
}

/** Reads the adapter again, after a test or the page has replaced it. */
export function resetPlatformFlags(): void {
  flags = undefined;
}
