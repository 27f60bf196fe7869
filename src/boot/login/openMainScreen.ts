import { FrameSteps } from '#framework/clock/FrameSteps';
import { toggle } from '#framework/core/Facade';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { isShown } from '#framework/modules/isShown';

/** Parts of the main screen, in the order in which they open. */
const mainScreen = [
  ScreenId.MAIN_TASK,
  ScreenId.QUIT_BTN_VIEW,
  ScreenId.MINI_HERO,
  ScreenId.ACTIVITY,
  ScreenId.CENTER,
];
/** Layers of the map, the main screen, and the welcome over it. */
const gameLayers = [
  LayerId.FAR_WORLD,
  LayerId.NEAR_WORLD,
  LayerId.MAIN_SCREEN,
  LayerId.OVER_PANELS,
];

/**
 * Opens the parts of the main screen one per frame, because all at once would block a slow phone. The game becomes
 * visible when the last one is open.
 */
export function openMainScreen(): void {
  const { isWebKFO, isDev, isTovexgame } = platformFlags();
  const hasIcons = isWebKFO || isDev || isTovexgame;
  const parts = hasIcons ? [...mainScreen, ScreenId.WEB_KFO_ICONS] : mainScreen;
  // Hide the game until all parts are open. If the player has only chosen the server again, they still are.
  if (!parts.some(isShown)) setGameAlpha(0);
  new FrameSteps().start([...parts.map((id) => () => toggle(id, 1)), () => setGameAlpha(1)]);
}

/** Returns whether `openMainScreen` has not opened all parts yet. */
export const isMainScreenBuilding = (): boolean =>
  layerTree.getLayer(LayerId.MAIN_SCREEN)!.alpha === 0;

function setGameAlpha(alpha: number): void {
  for (const id of gameLayers) layerTree.getLayer(id)!.alpha = alpha;
}
