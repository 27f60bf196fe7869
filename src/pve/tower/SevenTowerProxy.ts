import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { getResetPrice, TOP_FLOOR } from '#tables/dungeon/sevenTower';
import { TowerDB } from '#tables/dungeon/TowerDB';
import { purse } from '#tables/purse';

/** The tab of the screen of challenges. */
const TAB = 0;

/** A tower of seven floors that suits the hero's rebirths. It may be climbed again after a reset. */
export class SevenTowerProxy {
  /** The highest floor cleared in this run; 0 for none. */
  sevenTowerID = 0;
  /** How many resets the hero has used today. */
  reset = 0;
  /** How often it has taken a top prize. */
  rewardNum = 0;
  /** 0 while this run's top prize is not yet taken. */
  state = 0;

  get floorsCleared(): number {
    return $DD.SevenTreasuresTower[this.sevenTowerID]?.cardnumbe ?? 0;
  }

  get hasPrize(): boolean {
    return this.floorsCleared >= TOP_FLOOR && this.state === 0;
  }

  /** The floor that the hero may fight next. */
  get nextFloor(): number | undefined {
    return this.sevenTowerID > 0 ? this.sevenTowerID + 1 : this.getFubenID();
  }

  /** The first floor of the tower for the hero's rebirths. */
  getFubenID(): number | undefined {
    const { sevenTowerList } = singleton(TowerDB);
    return sevenTowerList.findLast(({ rebirth }) => Core.hero!.xiuxianTitle >= rebirth)?.id;
  }

  // ---- resets

  get hasResetsLeft(): boolean {
    const vip = $DD.VIP[Core.hero!.vipLevel];
    return !vip || this.reset < vip.sevenTreasuresTowerCount;
  }

  /** The first one of a day is free. */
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
