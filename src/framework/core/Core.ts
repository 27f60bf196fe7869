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

/** Oldest major version of iOS that shows all effects. Older systems stutter. */
const OLDEST_IOS = 10;
const OLDEST_ANDROID = 7;

/** State shared by the whole client. Each value is written by one owner, and read by all. */
class ProcessState {
  mapId = 1;
  protocol: 'ws' | 'wss' = 'ws';
  /** Whether to draw the range of skills, for developers. */
  skillHelp = false;
  /** Whether effects of skills and buffs are shown. */
  isActivity = true;
  isLogin = false;
  /** Whether the next login follows a reconnection that was given up. */
  isReopenedServerLogin = false;
  /**
   * Whether the hero is in an opening scene that runs without the server. The client then sends no skills and saves no
   * settings.
   */
  isPveScene = false;
  isNewPlayer = false;
  isCurServerNewPlayer = false;
  /** Whether the next map change is the entry after the login. */
  isLoginEnterMap = true;
  /** 0 until the player's first purchase. */
  firstChargeState = 1;
  firstOneCharge = 1;
  isSettingReady = false;
  isLoadCompleteMiniMap = false;
  heroGameLastTime = 0;
  isAutoSelectServer = false;
  /** Factor by which the pictures of units and effects are enlarged when drawn, because their files are smaller. */
  imgScale = 1;
  isPlayEffect = true;
  /** Folder of the hero's body, whose pictures stay loaded. */
  mainRoleUseRes = '';

  hero: HeroVO | undefined;
  /** The game server that the player has chosen. */
  serverVO: ServerVO | undefined;
  serverInfoVO: ServerInfoVO | undefined;
  socket: WSNet | undefined;
  externalParams: ExternalParams | undefined;
  /** Base address of the game's resources. */
  domain = '';
  wxgameVersion = '';
  wxgameReviewVersion = '';
  /** Whether the hero is waiting for its spouse to join the couple's dungeon. */
  isMatching = false;

  /** Size, walkable cells and other data of the map that the hero is on. */
  currentMap: MapInfo | undefined;
  /** Controllers of the hero and of its followers on the map: pet, spirit pet and magic treasure. */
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
   * Opens the top-up screen, or the offer for the first top-up until the player has bought anything. The back button
   * leads to the screen `from`.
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

/**
 * Returns the major version of a system, which follows a marker such as "iOS " in the text. Without the marker, the
 * system counts as new.
 */
function version(text: string, marker: string): number {
  const at = text.indexOf(marker);
  return at < 0 ? 99 : Number.parseInt(text.slice(at + marker.length), 10) || 99;
}

export const Core = new ProcessState();
