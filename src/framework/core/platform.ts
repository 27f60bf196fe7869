import type { GamePlatform } from '#boot/adapter/GamePlatform';
import type { GamePlatformOther } from '#boot/adapter/GamePlatformOther';
import type { WebRewards } from '#boot/welcome/WebRewards';

/** The channel's own script, with what some channels have besides. */
export interface PlatformAdapter extends GamePlatform {
  readonly other: GamePlatformOther & Partial<WebRewards>;
  /** Whether there are rewards for following the game and for sharing it, known after the checks. */
  showSubscribe?: boolean;
  showInvite?: boolean;
  /** The player follows already. */
  hasSubscribed?: boolean;
  /** Files come from beside the page instead of the remote root. */
  isLocal?: boolean;
  /** Reloads the game on channels that do it their own way. */
  gameRefresh?(): void;
  /** Takes the environment that a developer has chosen. */
  updateEnv?(env: string): void;
}

declare global {
  var platform: PlatformAdapter | undefined;
  /** Where fault reports are posted; without it they stay in the log. */
  var crashUrl: string | undefined;
}

const host = (name: string): boolean => name in globalThis;

/** Which channel the game runs on. The branches for other channels ask these flags. */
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
  /** Known only once a mini-game host has told its system. */
  isWxIOS = false;
  isWxAndroid = false;
  readonly needReportCreate: boolean;
  readonly needReportLogin: boolean;
  readonly needReportChange: boolean;
  readonly showInvite: boolean;
  readonly showFollow: boolean;
  /** The operator helps its players itself. */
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

/** The flags of this run, read from the adapter on first use. */
export function platformFlags(): PlatformFlags {
  flags ??= new PlatformFlags(globalThis.platform ?? { name: 'native', isDev: false });
  return flags;
}

/** Reads the adapter anew, after a test or the page has put another one in place. */
export function resetPlatformFlags(): void {
  flags = undefined;
}
