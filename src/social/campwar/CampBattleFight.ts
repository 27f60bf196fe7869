import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { AlertParams } from '#framework/upperLayers';
import { getDist } from '#framework/util/geometry';
import { CampBattleDB } from '#tables/camp/CampBattleDB';
import type { TribeBattleCfg } from '#tables/camp/TribeBattleCfg';
import { MapType } from '#tables/map/MapType';
import { hideAlert, showAlert } from '#ui/alert/alert';
import type { Fight } from '#ui/instance/Fight';
import { Fights } from '#ui/instance/Fights';
import { CollectionElementMgr } from '#world/gathering/CollectionElementMgr';
import { isPageOpen } from '#world/overlayQueue';
import { findAttacker } from '#world/units/ai/AIFindTarget';
import { AIManager } from '#world/units/ai/AIManager';
import { AIState } from '#world/units/ai/AIState';
import { findNearest, opponentsIn } from '#world/units/ai/opponents';
import { ControlState } from '#world/units/control/UnitEntity';
import { FightController } from '#world/units/FightController';

const CHOICE_SECONDS = 10;
/** Seconds for which the end of the war is announced before the hero leaves. */
const END_SECONDS = 10;

/**
 * The war of the three camps. The player chooses whether the hero gathers resources on the map or attacks enemies;
 * after ten seconds without a choice, the game decides. When the hero has finished, the player chooses again.
 */
export class CampBattleFight implements Fight {
  readonly mapType = MapType.CAMP_BATTLE;
  readonly delay = 500;
  readonly panels = [ScreenId.IN_CAMP_BATTLE, ScreenId.CAMP_BATTLE_CHOOSE];
  /** Seconds until the game chooses for the player; 0 while there is nothing to choose. */
  automaticTime = 0;
  private isChoosing = false;
  /** Id of the gathering point that the hero has used last. It does not use the same one twice in a row. */
  private lastCollectionGuid: number | undefined;
  private alert: AlertParams | undefined;

  begin(): void {
    if (this.longzhuGuid !== undefined) toggle(ScreenId.BOSS_FACE, 1);
    singleton(Fights).showPanel(ScreenId.IN_CAMP_BATTLE);
    this.offerChoice();
  }

  end(): void {
    if (this.alert) hideAlert(this.alert);
  }

  exit(): void {
    getProxySync(ServiceId.CAMP_BATTLE)?.tribeBattleExit_C2S();
  }

  tick(): void {
    if (!Core.unitEntity?.unit?.hp || this.alert) return;
    if (this.isStrikingBack()) this.clearAutoChoose();
    else if (this.isChoosing) this.countDown();
    else if (!this.hasGoal()) this.offerChoice();
  }

  // ---- choice of the next action

  /** Stops the hero and asks the player for its next action. */
  offerChoice(): void {
    singleton(AIManager).clearThreatList();
    Core.unitEntity!.target = undefined;
    Core.unitEntity!.changeState(ControlState.WAIT);
    this.startAutoChoose();
    this.showChoice();
  }

  /** Shows the popup for the choice. As long as a page is open, which it would cover, the popup waits. */
  private showChoice(): void {
    if (!isPageOpen()) toggle(ScreenId.CAMP_BATTLE_CHOOSE, 1);
  }

  collected(guid: number): void {
    this.lastCollectionGuid = guid;
    this.offerChoice();
  }

  startAutoChoose(): void {
    this.isChoosing = true;
    this.automaticTime = CHOICE_SECONDS;
  }

  @d_interest(Events.HERO_DIED)
  protected fallen(): void {
    this.clearAutoChoose();
    toggle(ScreenId.CAMP_BATTLE_CHOOSE, -1);
  }

  clearAutoChoose(): void {
    this.isChoosing = false;
    this.automaticTime = 0;
  }

  private countDown(): void {
    if (this.automaticTime-- > 0) {
      this.showChoice();
      return;
    }
    if (byChance()) this.goToCollect();
    else this.goToAttack();
  }

  private hasGoal(): boolean {
    const ai = singleton(AIManager);
    if (Core.unitEntity!.state === ControlState.GATHERING) return true;
    if (getProxySync(ServiceId.MAP)?.isCollecting) return true;
    if (ai.goal?.kind !== 'unit') return ai.getGatheringPoint() !== undefined;
    return (singleton(FightController).getEntity(ai.goal.id)?.hp ?? 0) > 0;
  }

  private isStrikingBack(): boolean {
    const isWaiting = Core.unitEntity!.state === ControlState.WAIT;
    return !isWaiting && findAttacker(singleton(AIManager)) !== undefined;
  }

  /** Sends the hero to one of the two nearest gathering points. */
  goToCollect(): void {
    const unit = Core.unitEntity!.unit!;
    const [first, second] = singleton(CollectionElementMgr)
      .all.filter(({ guid }) => guid !== this.lastCollectionGuid)
      .sort((one, other) => getDist(unit, one) - getDist(unit, other));
    const point = second && !byChance() ? second : first;
    if (point) this.send(point.guid);
    else this.attackNearest();
  }

  /** Sends the hero to the boss, or to the nearest enemy once the boss is dead. */
  goToAttack(): void {
    const { longzhuGuid } = this;
    if (longzhuGuid === undefined) this.attackNearest();
    else this.send(longzhuGuid);
  }

  private attackNearest(): void {
    const enemy = findNearest(Core.unitEntity!.unit!, opponentsIn(AIState.ENEMIES), () => true);
    this.send(enemy?.guid);
  }

  private send(guid: number | undefined): void {
    this.clearAutoChoose();
    Core.unitEntity!.target = guid;
    Core.unitEntity!.changeState(ControlState.STANDBY);
    toggle(ScreenId.CAMP_BATTLE_CHOOSE, -1);
  }

  /** Id of the boss in the middle of the map, while it is alive. */
  private get longzhuGuid(): number | undefined {
    for (const unit of singleton(FightController).unitDict.values()) {
      if (unit.isBoss && unit.hp > 0) return unit.guid;
    }
    return undefined;
  }

  // ---- death and end of the war

  offerRevival(): TribeBattleCfg | undefined {
    return this.alert ? undefined : singleton(CampBattleDB).tribeBattleCfg;
  }

  revive(isPaid: boolean): void {
    getProxySync(ServiceId.CAMP_BATTLE)?.tribeBattleRevive_C2S(isPaid);
  }

  tellEnd(): void {
    this.clearAutoChoose();
    toggle(ScreenId.REVIVE_2, -1);
    toggle(ScreenId.CAMP_BATTLE_CHOOSE, -1);
    this.alert = {
      message: '宗门战争已结束',
      showNo: false,
      timer: END_SECONDS,
      callback: this.exit,
      thisObj: this,
    };
    showAlert(this.alert);
  }
}

const byChance = (): boolean => Math.random() < 0.5;
