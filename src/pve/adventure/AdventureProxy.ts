import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import type { ItemDTO } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import type { AdventureCfg } from '#tables/dungeon/AdventureCfg';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';

/** State of the current encounter. */
export class AdventureProxy {
  /** Id of the current encounter, or 0 without one. */
  adventureID = 0;
  /** Reward of the encounter. If the player has chosen an answer, the reward for this answer. */
  rewardList: readonly ItemDTO[] = [];
  rechargeYb = 0;

  get encounter(): AdventureCfg | undefined {
    return $DD.Adventure[this.adventureID];
  }

  @d_interest(Events.MAP_ENTERED)
  checkIsShowTips(): void {
    toggle(ScreenId.ADVENTURE_TIPS, this.isHintDue ? 1 : -1);
  }

  /** Shows the hint on the main screen, unless it is already visible. */
  showTips(): void {
    if (this.isHintDue) toggle(ScreenId.ADVENTURE_TIPS, 1);
  }

  private get isHintDue(): boolean {
    return (
      this.adventureID > 0 &&
      MapManager.mapType === MapType.FIELD &&
      upperLayers.checkModuleOpenByPanelID(ScreenId.ADVENTURE_TIPS)
    );
  }

  /** Ends the encounter after the player has received its rewards. */
  finish(): void {
    this.adventureID = 0;
    toggle(ScreenId.ADVENTURE_TIPS, -1);
  }
}
