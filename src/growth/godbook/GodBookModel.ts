import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { GodBookDB } from '#tables/godbook/GodBookDB';

/** Checks whether gods can be awakened or upgraded. The state of each god is in its table row. */
export class GodBookModel {
  checkGodSteak(godId: number): boolean {
    return $DD.Godbook[godId]?.canLevelUp ?? false;
  }

  updateAllSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.GOD_BOOK)) return false;
    return singleton(GodBookDB).godsArr.some(({ canLevelUp }) => canLevelUp);
  }
}
