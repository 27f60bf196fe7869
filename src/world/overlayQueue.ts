import { Global } from '#framework/clock/Global';
import { facade, getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { LayerId } from '#framework/layers/LayerId';
import { ModuleState } from '#framework/modules/ModuleState';
import { MapType } from '#tables/map/MapType';
import type { FunctionCfg } from '#tables/screens/FunctionCfg';
import { MapManager } from './map/MapManager';

/** Interval at which waiting overlays are checked */
const CHECK_MS = 300;
/**
 * Pause in milliseconds after an overlay, in which it can load. Only then is the next one considered, because an
 * overlay that is still loading doesn't count as open.
 */
const LOADING_MS = 1000;
/** Time after which a screen that is still loading counts as failed, and nothing waits for it any longer. */
export const MAX_LOADING_MS = 10_000;

interface Overlay {
  show: () => void;
  mayShow: () => boolean;
  /** Result of the previous check of `mayShow` */
  mightShow: boolean;
}

const waiting: Overlay[] = [];
let isChecking = false;

/** Returns the id of the screen that the player has opened over the main screen. */
export const getOpenPage = (): number | undefined =>
  facade.mm?.shown?.find(({ containerID }) => containerID === LayerId.MODAL_PANELS)?.id;

export const isPageOpen = (): boolean => getOpenPage() !== undefined;

/** Closes all screens over the main screen, including those that are still loading. */
export function closePages(): void {
  for (const { id, containerID } of facade.mm?.open ?? []) {
    if (containerID === LayerId.MODAL_PANELS) toggle(id, -1);
  }
}

/** Scenes that cover the view but are no screens, such as stories. Each is in the set while it runs. */
export const coveringScenes = new Set<object>();

const CENTRE_LAYERS = [LayerId.MODAL_PANELS, LayerId.OVER_PANELS, LayerId.TOP];

/**
 * Returns whether a screen, dialogue, card or story covers the centre of the view, or will do so once it has loaded.
 */
export const isViewCovered = (): boolean =>
  coveringScenes.size > 0 || hasScreenOn(facade.mm?.open?.filter(isOpenSoon), CENTRE_LAYERS);

const isOpenSoon = ({ showState, askedAt = 0 }: FunctionCfg): boolean =>
  showState === ModuleState.SHOWN || Global.now < askedAt + MAX_LOADING_MS;

/**
 * Returns whether the player is busy with a screen over the main screen, or will be once it has loaded. The strip with
 * new items doesn't count, because it appears and disappears by itself.
 */
export const isScreenInUse = (): boolean =>
  hasScreenOn(
    facade.mm?.open?.filter((screen) => isOpenSoon(screen) && screen.id !== ScreenId.GET_REWARDS),
    CENTRE_LAYERS,
  );

/**
 * Returns whether one of the screens is on one of the layers. Ignores the brief banner about combat power, which covers
 * nothing for long.
 */
const hasScreenOn = (screens: readonly FunctionCfg[] = [], layers: readonly number[]): boolean =>
  screens.some(({ id, containerID }) => id !== ScreenId.ZDL_UP && layers.includes(containerID));

/**
 * Returns whether a popup may open over the main screen. Fights hide the main screen and end with a popup of their own,
 * so it isn't free then, nor on the way to a fight.
 */
export const isMainScreenFree = (): boolean =>
  (MapManager.mapType ?? MapType.FIELD) <= MapType.FIELD && !isBetweenMaps() && !isViewCovered();

const isBetweenMaps = (): boolean =>
  getProxySync(ServiceId.MAP)?.isChangeMapEffectCompleted === false;

/**
 * Shows an overlay that opens by itself and would cover something: at once, or when the player has nothing else open.
 * Overlays are shown one at a time, in the order of the calls.
 */
export function queueOverlay(show: () => void, mayShow = isMainScreenFree): void {
  waiting.push({ show, mayShow, mightShow: mayShow() });
  if (!isChecking) showNext();
}

function showNext(): void {
  const [overlay] = waiting.filter(isDue);
  if (overlay) waiting.splice(waiting.indexOf(overlay), 1);
  isChecking = overlay !== undefined || waiting.length > 0;
  if (isChecking) Global.callLater(showNext, overlay ? LOADING_MS : CHECK_MS);
  overlay?.show();
}

/**
 * Returns whether the overlay may be shown now, and could be at the previous check. One check is not enough, because
 * screens also close when the hero leaves for a fight.
 */
function isDue(overlay: Overlay): boolean {
  const { mightShow } = overlay;
  overlay.mightShow = overlay.mayShow();
  return mightShow && overlay.mightShow;
}
