import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ModuleState } from '#framework/modules/ModuleState';
import type { ItemVO } from '#tables/items/ItemVO';
import type { TenTimesRewardMediator } from './TenTimesRewardMediator';
import type { TianjigeResultMediator } from './TianjigeResultMediator';

const results = [ScreenId.TEN_TIMES_REWARD, ScreenId.TIANJIGE_RESULT];

/**
 * Returns whether the screen with the last result is still loading. Another draw would replace the result before the
 * player has seen it.
 */
export const isResultComing = (): boolean =>
  results.some((id) => facade.mm?.getCfg(id)?.showState === ModuleState.OPENING);

export function showDrawn(items: readonly ItemVO[], again: () => void): void {
  facade.getMediatorShow(ScreenId.TEN_TIMES_REWARD, (result: TenTimesRewardMediator) =>
    result.setData(items, again),
  );
}

export function showGods(items: readonly ItemVO[]): void {
  facade.getMediatorShow(ScreenId.TIANJIGE_RESULT, (result: TianjigeResultMediator) =>
    result.setData(items),
  );
}
