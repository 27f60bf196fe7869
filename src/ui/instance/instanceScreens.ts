import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { mediatorExec, off, on, once, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { goOnWithout } from '#framework/modules/goOnWithout';
import { $DD } from '#tables/DD';
import type { ItemVO } from '#tables/items/ItemVO';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { isPageOpen, MOST_LOADING_MS, showInTurn } from '#world/turns';
import type { InstanceController } from './InstanceController';

/** Puts the leave button over the fight, and the time if there is a limit in milliseconds. Both go with the map. */
export function showOverlay(controller: InstanceController, timeLimit = 0): void {
  const { mapType } = MapManager;
  mediatorExec(ScreenId.IN_FUBEN, false, 'showData', true, controller, timeLimit);
  whenMapIsLeft(hideOverlay);
  // The player must be able to leave, so the button is asked for until it comes.
  const askAgain = () => {
    if (MapManager.mapType === mapType) showOverlay(controller, timeLimit - MOST_LOADING_MS);
  };
  goOnWithout(ScreenId.IN_FUBEN, askAgain, MOST_LOADING_MS);
}

export function hideOverlay(): void {
  toggle(ScreenId.IN_FUBEN, -1);
}

/** Tells how the fight has ended, as soon as no page is open. Rewards that the tables lack are passed over. The controller then goes on or back, after ten seconds at the latest. */
export function showResult(
  isWin: boolean,
  controller: InstanceController,
  rewards: readonly (ItemVO | undefined)[] = [],
  hasNext = false,
): void {
  if (isMapOpening()) {
    once(Events.MAP_ENTERED, () => showResult(isWin, controller, rewards, hasNext));
    return;
  }
  const known = rewards.filter((item) => item !== undefined);
  const result = [isWin, controller, known, hasNext] as const;
  let isOver = false;
  const goOn = () => {
    if (isOver) return;
    if (isWin && hasNext) controller.next?.();
    else controller.exit();
  };
  const show = () => {
    if (isOver) return;
    mediatorExec(ScreenId.CUSTOMS_RESULT, false, 'showData', true, ...result);
    goOnWithout(ScreenId.CUSTOMS_RESULT, goOn, MOST_LOADING_MS);
  };
  showInTurn(show, () => isOver || !isPageOpen());
  // Else its countdown, which leads out of the fight, would soon lead out of the next one.
  whenMapIsLeft(() => {
    isOver = true;
    toggle(ScreenId.CUSTOMS_RESULT, -1);
  });
}

/** The type of the map to which the hero has been led. It may still be opening. */
const nextMapType = (): number | undefined =>
  $DD.MapLine[Core.mapId]?.mapType ?? MapManager.mapType;

/** Whether the hero takes part in such a fight. Others may win it before the player sees its map. */
export const isInFight = (mapType: number): boolean => nextMapType() === mapType;

function isMapOpening(): boolean {
  const mapType = nextMapType() ?? MapType.FIELD;
  return mapType > MapType.FIELD && mapType !== MapManager.mapType;
}

/**
 * Does something once the hero stands on a map of this type: at once, or when it comes there next. To be called when the
 * server has let it in. If the line is cut before, the next map is another one, and nothing happens. Some fights begin a
 * moment later, if the hero is still there.
 */
export function whenOnMap(mapType: number, action: () => void, delay = 0): void {
  const act = () => {
    if (MapManager.mapType === mapType) action();
  };
  const arrive = () => (delay > 0 ? Global.callLater(act, delay) : act());
  if (MapManager.mapType === mapType) arrive();
  else once(Events.MAP_ENTERED, arrive);
}

/** The same for floors that follow one another: the map on which the hero still stands is not yet the new one. */
export function onNextMap(mapType: number, action: () => void): void {
  once(Events.MAP_ENTERED, () => {
    if (MapManager.mapType === mapType) action();
  });
}

/** What ends with the present fight, by the type of its map. */
const endings = new Map<() => void, number>();

/**
 * Ends what a fight has started (listeners, polls, panels) when the hero comes to a map of another type, whichever way it
 * leaves: also after a cut connection, when no reply says so. An action that waits already does not wait twice.
 */
export function whenMapIsLeft(action: () => void): void {
  if (endings.size === 0) on(Events.MAP_ENTERED, endFights);
  endings.set(action, MapManager.mapType!);
}

function endFights(): void {
  for (const [action, mapType] of endings) {
    if (mapType === MapManager.mapType) continue;
    endings.delete(action);
    action();
  }
  if (endings.size === 0) off(Events.MAP_ENTERED, endFights);
}
