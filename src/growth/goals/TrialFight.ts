import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { MapType } from '#tables/map/MapType';
import { type TransmigrateGoalsCfg, TrialKind } from '#tables/task/TransmigrateGoalsCfg';
import type { Fight } from '#ui/instance/Fight';
import { ControlState } from '#world/units/control/UnitEntity';
import { Domain } from '#world/units/Domain';
import { FightController } from '#world/units/FightController';

/** Trial of a breakthrough: the hero fights, or has to survive while lightning strikes it. */
export class TrialFight implements Fight {
  readonly mapType = MapType.BREAKTHROUGH;
  readonly panels = [ScreenId.VITALITY_SUCCESS];
  /** Title of the countdown, which only the thunder trial has. */
  readonly aim = '雷劫降临，坚持到最后！';
  readonly timeLimit: number;
  private readonly isThunder: boolean;

  constructor(trial: TransmigrateGoalsCfg | undefined) {
    this.isThunder = trial !== undefined && trial.type !== TrialKind.FIGHT;
    this.timeLimit = this.isThunder ? 1000 * trial!.time : 0;
  }

  begin(): void {
    if (!this.isThunder) return;
    Core.unitEntity?.changeState(ControlState.WAIT);
    this.hideStrikers();
  }

  exit(): void {
    getProxySync(ServiceId.ACHIEVE_GOALS)?.transmigrateOut_C2S();
  }

  /**
   * In the thunder trial, hides all monsters, so that only their lightning is visible. They may arrive before or after
   * the beginning of the trial.
   */
  @d_interest(Events.MONSTERS_ENTERED)
  protected hideStrikers(): void {
    if (!this.isThunder) return;
    for (const striker of singleton(FightController).getDomain(Domain.MONSTER).values()) {
      striker.setBodyVisible(false);
      striker.setTitleVisible(false);
    }
  }
}
