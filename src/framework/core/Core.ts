import { device } from '#engine/device';
import type { WSNet } from '../net/WSNet';
import { DateUtils } from '../time/DateUtils';
import { toggle } from './Facade';
import { platformFlags } from './platform';

/** What the framework reads of the hero. */
export interface HeroRecord {
  id: number;
  level: number;
  vipLevel: number;
  /** The camp's id, "0" without one. */
  camp: string;
  xiuxianTitle: number;
  /** The spouse, while the hero is married. */
  dto?: object;
}

export interface ServerEntry {
  id: number;
  name: string;
  ip: string;
  port: number;
}

/** What the page and the server list tell of the player's account. */
export interface ExternalParams {
  uid: string;
  pid: string;
  domain: string;
  wssHost?: string;
  gm?: number;
  newPlayer?: number;
  [name: string]: unknown;
}

const FIRST_CHARGE = 203;
const TOP_UP = 354;
/** Older systems stutter when effects play. */
const OLDEST_IOS = 10;
const OLDEST_ANDROID = 7;

/** The state that the whole client shares. Each value has one owner who writes it; everybody reads. */
class ProcessState {
  mapId = 1;
  protocol: 'ws' | 'wss' = 'ws';
  /** Development switch: draws how far skills reach. */
  skillHelp = false;
  /** Whether combat numbers show. */
  isActivity = true;
  isLogin = false;
  /** The next login follows a reconnect that was given up. */
  isReopenedServerLogin = false;
  /** A scene that the client runs alone: no skill, save or login messages go out. */
  isPveScene = false;
  isFirstBossPodun = false;
  isNewPlayer = false;
  isCurServerNewPlayer = false;
  /** The next map change is the entry after the login. */
  isLoginEnterMap = true;
  /** 0 until the player has bought something. */
  firstChargeState = 1;
  firstOneCharge = 1;
  isSettingReady = false;
  isLoadCompleteMiniMap = false;
  heroGameLastTime = 0;
  isWxAutoCreate = false;
  isAutoSelectServer = false;
  /** The scale of unit and effect sheets. */
  imgScale = 1;
  isPlayEffect = true;
  /** The folder of the hero's body, whose pictures stay loaded. */
  mainRoleUseRes = '';

  hero: HeroRecord | undefined;
  serverVO: ServerEntry | undefined;
  socket: WSNet | undefined;
  externalParams: ExternalParams | undefined;
  /** The root of the game's resources. */
  domain = '';
  wxgameVersion = '';
  wxgameReviewVersion = '';
  isMatching = false;
  guildId = 0;

  get getServerDate(): Date {
    return DateUtils.serverDate;
  }

  get isPlayEffectByDeviceOs(): boolean {
    const { iswx, isqq, isWxIOS } = platformFlags();
    const agent = globalThis.navigator?.userAgent ?? '';
    if (iswx || isqq) {
      return isWxIOS
        ? version(agent, 'iOS ') >= OLDEST_IOS
        : version(agent, 'Android ') >= OLDEST_ANDROID;
    }
    if (device.os === 'iOS') return version(agent, 'iPhone OS ') >= OLDEST_IOS;
    return device.os !== 'Android' || version(agent, 'Android ') >= OLDEST_ANDROID;
  }

  /** Opens the top-up screen, or the first top-up's offer while the player has never bought anything. */
  charge(argument?: number): void {
    if (platformFlags().isWxIOS) return;
    if (this.firstChargeState === 0) toggle(FIRST_CHARGE);
    else toggle(TOP_UP, 1, true, undefined, argument);
  }
}

/** The major version behind a marker; a system without one counts as new. */
function version(text: string, marker: string): number {
  const at = text.indexOf(marker);
  return at < 0 ? 99 : Number.parseInt(text.slice(at + marker.length), 10) || 99;
}

export const Core = new ProcessState();
