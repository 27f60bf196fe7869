import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ModuleState } from '#framework/modules/ModuleState';
import { showClientTips } from '#framework/tips/SystemTips';
import { queueOverlay } from '#world/overlayQueue';

/**
 * Shows a short message where it doesn't cover the hero's new items. For this, it waits while the strip with these
 * items is still loading.
 */
export function showTipBesideGains(key: number | string): void {
  const isStripPlaced = () =>
    facade.mm?.getCfg(ScreenId.GET_REWARDS)?.showState !== ModuleState.OPENING;
  queueOverlay(() => showClientTips(key), isStripPlaced);
}
