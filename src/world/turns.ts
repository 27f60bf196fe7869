import { Global } from '#framework/clock/Global';
import { facade, getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { LayerId } from '#framework/layers/LayerId';
import { ModuleState } from '#framework/modules/ModuleState';
import { MapType } from '#tables/map/MapType';
import type { FunctionCfg } from '#tables/screens/FunctionCfg';
import { MapManager } from './map/MapManager';

/** How often what waits looks whether its turn has come. */
const LOOK_MS = 300;
/** What shows for the first time has to load, and counts only then. */
const LOADING_MS = 1000;
/** What hasn't loaded by then may never do so, and nothing waits for it any longer. */
export const MOST_LOADING_MS = 10_000;

interface Turn {
  show: () => void;
  mayShow: () => boolean;
  /** What the last look has found. */
  mightShow: boolean;
}

const waiting: Turn[] = [];
let isLooking = false;

/** Whether the player reads or uses a page. */
export const isPageOpen = (): boolean => hasScreenOn(facade.mm?.shown, [LayerId.MODAL_PANELS]);

/** Those that are still loading, too. */
export function closePages(): void {
  for (const { id, containerID } of facade.mm?.open ?? []) {
    if (containerID === LayerId.MODAL_PANELS) toggle(id, -1);
  }
}

/** What covers the stage and is no screen, while it does. */
export const coveringScenes = new Set<object>();

const MIDDLE = [LayerId.MODAL_PANELS, LayerId.OVER_PANELS, LayerId.TOP];

/** Whether a page, a question, a gain or a story takes the middle of the stage, or will do so as soon as it has loaded. */
export const isViewCovered = (): boolean =>
  coveringScenes.size > 0 || hasScreenOn(facade.mm?.open?.filter(isThereSoon), MIDDLE);

const isThereSoon = ({ showState, askedAt = 0 }: FunctionCfg): boolean =>
  showState === ModuleState.SHOWN || Global.now < askedAt + MOST_LOADING_MS;

/** The power banner comes and goes over whatever there is. */
const hasScreenOn = (screens: readonly FunctionCfg[] = [], layers: readonly number[]): boolean =>
  screens.some(({ id, containerID }) => id !== ScreenId.ZDL_UP && layers.includes(containerID));

/** Fights hide the main screen, and end with a popup of their own. On the way to one it is no longer free. */
export const isMainScreenFree = (): boolean =>
  (MapManager.mapType ?? MapType.FIELD) <= MapType.FIELD && !isBetweenMaps() && !isViewCovered();

const isBetweenMaps = (): boolean =>
  getProxySync(ServiceId.MAP)?.isChangeMapEffectCompleted === false;

/**
 * For what comes by itself and would lie over something: shows it at once, or when the player has nothing else before him.
 * One thing at a time, in the order in which they came.
 */
export function queueOverlay(show: () => void, mayShow = isMainScreenFree): void {
  waiting.push({ show, mayShow, mightShow: mayShow() });
  if (!isLooking) look();
}

function look(): void {
  const [turn] = waiting.filter(isDue);
  if (turn) waiting.splice(waiting.indexOf(turn), 1);
  isLooking = turn !== undefined || waiting.length > 0;
  if (isLooking) Global.callLater(look, turn ? LOADING_MS : LOOK_MS);
  turn?.show();
}

/** Pages also close because the hero leaves for a fight, so one look is not enough. */
function isDue(turn: Turn): boolean {
  const { mightShow } = turn;
  turn.mightShow = turn.mayShow();
  return mightShow && turn.mightShow;
}
