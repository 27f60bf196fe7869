import type { ExternalParams } from '#boot/start/ExternalParams';
import { device } from '#engine/device';
import type { HeroVO } from '#world/HeroVO';
import type { MapInfo } from '#world/map/MapInfo';
import type { FabaoUnitEntity } from '#world/units/control/FabaoUnitEntity';
import type { MainUnitEntity } from '#world/units/control/MainUnitEntity';
import type { MiniPetUnitEntity } from '#world/units/control/MiniPetUnitEntity';
import type { PetUnitEntity } from '#world/units/control/PetUnitEntity';
import type { WSNet } from '../net/WSNet';
import { systemInfo } from '../stage/systemInfo';
import { DateUtils } from '../time/DateUtils';
import { upperLayers } from '../upperLayers';
import { facade, toggle } from './Facade';
import { platformFlags } from './platform';
import { ScreenId } from './ScreenId';
import type { ServerInfoVO } from './ServerInfoVO';
import type { ServerVO } from './ServerVO';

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
  isAutoSelectServer = false;
  /** The scale of unit and effect sheets. */
  imgScale = 1;
  isPlayEffect = true;
  /** The folder of the hero's body, whose pictures stay loaded. */
  mainRoleUseRes = '';

  hero: HeroVO | undefined;
  /** The chosen server, and its calendar once the player is logged in there. */
  serverVO: ServerVO | undefined;
  serverInfoVO: ServerInfoVO | undefined;
  socket: WSNet | undefined;
  externalParams: ExternalParams | undefined;
  /** The root of the game's resources. */
  domain = '';
  wxgameVersion = '';
  wxgameReviewVersion = '';
  /** The hero waits for its spouse. */
  isMatching = false;

  /** The ground of the map that the hero is on. */
  currentMap: MapInfo | undefined;
  /** The controllers of the hero and of its followers on the map: its pet, spirit pet and magic treasure. */
  unitEntity: MainUnitEntity | undefined;
  pet: PetUnitEntity | undefined;
  miniPet: MiniPetUnitEntity | undefined;
  fabao: FabaoUnitEntity | undefined;

  get petGuid(): number | undefined {
    return this.pet?.unit?.guid;
  }

  get hasPetFollow(): boolean {
    return this.pet?.unit !== undefined;
  }

  get hasMiniPetFollow(): boolean {
    return this.miniPet?.unit !== undefined;
  }

  get getServerDate(): Date {
    return DateUtils.serverDate;
  }

  get isPlayEffectByDeviceOs(): boolean {
    const { iswx, isqq, isWxIOS } = platformFlags();
    if (iswx || isqq) {
      const { system = '' } = systemInfo(iswx ? 'wx' : 'qq');
      return isWxIOS
        ? version(system, 'iOS ') >= OLDEST_IOS
        : version(system, 'Android ') >= OLDEST_ANDROID;
    }
    const agent = globalThis.navigator?.userAgent ?? '';
    if (device.os === 'iOS') return version(agent, 'iPhone OS ') >= OLDEST_IOS;
    return device.os !== 'Android' || version(agent, 'Android ') >= OLDEST_ANDROID;
  }

  /**
   * Opens the top-up screen, or the first top-up's offer while the player has never bought anything. The way back leads to
   * the screen that is named.
   */
  charge(from?: number): void {
    if (platformFlags().isWxIOS) return;
    const isFirst = this.firstChargeState === 0;
    if (!facade.hasMediator(isFirst ? ScreenId.FIRST_CHARGE : ScreenId.RECHARGE)) {
      upperLayers.tellNotOpen();
    } else if (isFirst) toggle(ScreenId.FIRST_CHARGE);
    else toggle(ScreenId.RECHARGE, 1, true, from);
  }
}

/** The major version behind a marker; a system without one counts as new. */
function version(text: string, marker: string): number {
  const at = text.indexOf(marker);
  return at < 0 ? 99 : Number.parseInt(text.slice(at + marker.length), 10) || 99;
}

export const Core = new ProcessState();
