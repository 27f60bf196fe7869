import { Core } from '#framework/core/Core';
import { getProxySync, mediatorExec, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { ItemDTO } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import type { SevenTreasuresTowerCfg } from '#tables/dungeon/SevenTreasuresTowerCfg';
import { getResetPrice, TOP_FLOOR } from '#tables/dungeon/sevenTower';
import { TowerDB } from '#tables/dungeon/TowerDB';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { BagProxy } from '#ui/bag/BagProxy';
import type { InstanceController } from '#ui/instance/InstanceController';
import { showOverlay, showResult, whenMapIsLeft } from '#ui/instance/instanceScreens';

/** The tab of the screen of challenges. */
const TAB = 0;

/** A tower of seven floors that suits the hero's rebirths. It may be climbed again after a reset. */
export class SevenTowerProxy implements InstanceController {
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
    return this.reset === 0 || singleton(BagProxy).canPay(getResetPrice());
  }

  get canReset(): boolean {
    return this.floorsCleared > 0 && this.hasResetsLeft && this.canPayReset;
  }

  hasBadge(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.CHALLENGE_FUBEN, TAB)) return false;
    return this.floorsCleared < TOP_FLOOR || this.hasPrize || this.canReset;
  }

  // ---- the fight

  enterScene(): void {
    showOverlay(this);
    const floor = `第${this.rowAfter?.cardnumbe ?? 1}层`;
    mediatorExec(ScreenId.IN_FUBEN_REWARD, false, 'showData', true, {}, '', '', floor, false);
    whenMapIsLeft(this.leaveScene);
  }

  /** Also when the line was cut. */
  readonly leaveScene = (): void => toggle(ScreenId.IN_FUBEN_REWARD, -1);

  exit(): void {
    getProxySync(ServiceId.TOWER)?.sevenTowerExit_C2S();
  }

  next(): void {
    const floor = this.rowAfter;
    if (floor) getProxySync(ServiceId.TOWER)?.sevenTowerChallenge_C2S(floor.id);
    else this.exit();
  }

  private get rowAfter(): SevenTreasuresTowerCfg | undefined {
    return $DD.SevenTreasuresTower[this.sevenTowerID + 1];
  }

  showResult(isWin: boolean, items: readonly ItemDTO[] = []): void {
    const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(items);
    const goesOn = this.floorsCleared > 0 && this.floorsCleared < TOP_FLOOR;
    showResult(isWin, this, rewards, isWin && goesOn);
  }
}
