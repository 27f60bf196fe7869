import { Core } from '#framework/core/Core';
import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { FubenMaterialsDB } from '#tables/dungeon/FubenMaterialsDB';
import type { ItemVO } from '#tables/items/ItemVO';
import { purse } from '#tables/purse';

const TAB = 2;

/** State of the treasure palace. */
export class FubenPalaceModel {
  /** End of the current visit, or 0. */
  endTime = 0;
  /** Number of bosses killed during the visit. */
  bossNum = 0;

  showGains(items: readonly ItemVO[]): void {
    mediatorExec(ScreenId.FUBEN_REWARD, false, 'setData', true, items, '');
  }

  checkPalaceSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.FUBEN_MATERIALS, TAB)) return false;
    if (this.endTime) return true;
    const row = singleton(FubenMaterialsDB).palace[Core.hero?.xiuxianTitle ?? 0];
    return row !== undefined && purse.canPay(row.cost);
  }
}
