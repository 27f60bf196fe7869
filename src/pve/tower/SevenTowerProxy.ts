import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { getResetPrice, TOP_FLOOR } from '#tables/dungeon/sevenTower';
import { TowerDB } from '#tables/dungeon/TowerDB';
import { purse } from '#tables/purse';

/** Index of this tower's tab on the screen of challenges. */
const TAB = 0;

/**
 * State of the tower of seven treasures. The hero's breakthroughs decide which floors the tower has. After a reset the
 * hero can climb it again.
 */
export class SevenTowerProxy {
  /** Highest cleared floor of the current run, or 0. */
  sevenTowerID = 0;
  /** Number of resets used today. */
  reset = 0;
  /** Number of times that the hero has received the prize for the whole tower. */
  rewardNum = 0;
  /** 0 until the hero has claimed the prize for the whole tower since the last reset. */
  state = 0;

  get floorsCleared(): number {
    return $DD.SevenTreasuresTower[this.sevenTowerID]?.cardnumbe ?? 0;
  }

  get hasPrize(): boolean {
    return this.floorsCleared >= TOP_FLOOR && this.state === 0;
  }

  /** Id of the next floor, or undefined after the last one. */
  get nextFloor(): number | undefined {
    return this.sevenTowerID > 0 ? this.sevenTowerID + 1 : this.getFubenID();
  }

  /** Returns the first floor of the tower for the hero's breakthroughs. */
  getFubenID(): number | undefined {
    const { sevenTowerList } = singleton(TowerDB);
    return sevenTowerList.findLast(({ rebirth }) => Core.hero!.xiuxianTitle >= rebirth)?.id;
  }

  // ---- resets

  get hasResetsLeft(): boolean {
    const vip = $DD.VIP[Core.hero!.vipLevel];
    return !vip || this.reset < vip.sevenTreasuresTowerCount;
  }

  /** Whether the hero can pay for a reset. The first one of a day is free. */
  get canPayReset(): boolean {
    return this.reset === 0 || purse.canPay(getResetPrice());
  }

  get canReset(): boolean {
    return this.floorsCleared > 0 && this.hasResetsLeft && this.canPayReset;
  }

  hasBadge(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.CHALLENGE_FUBEN, TAB)) return false;
    return this.floorsCleared < TOP_FLOOR || this.hasPrize || this.canReset;
  }
}
