import { Core } from '#framework/core/Core';
import { getProxySync, mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { FubenMaterialsDB } from '#tables/dungeon/FubenMaterialsDB';
import type { ItemVO } from '#tables/items/ItemVO';
import { purse } from '#tables/purse';
import type { InstanceController } from '#ui/instance/InstanceController';

const TAB = 2;

/** The treasure hunt in the palace. */
export class FubenPalaceModel implements InstanceController {
  readonly verdict = 'over';
  /** When the present run ends; 0 while there is none. */
  endTime = 0;
  /** How many bosses have fallen in it. */
  bossNum = 0;

  exit(): void {
    getProxySync(ServiceId.MATERIALS)?.exitPalace_C2S();
  }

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
