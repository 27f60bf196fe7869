import type { UITextField } from '#engine/ui/UITextField';
import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { MapType } from '#tables/map/MapType';
import type { MarryInstanceCfg } from '#tables/marriage/MarryInstanceCfg';
import { Fights } from '#ui/instance/Fights';
import { RobotFight } from '#ui/instance/RobotFight';

/** Fight in which a copy of the absent spouse fights beside the hero. */
export class CoupleFight extends RobotFight {
  readonly mapType = MapType.COUPLE_DUNGEON;
  readonly panels = [ScreenId.BOSS_DAMAGE_2];
  private overTimer = 0;

  constructor(private readonly dungeon: MarryInstanceCfg) {
    super(dungeon);
  }

  begin(): void {
    this.overTimer = DateUtils.serverTime + 1000 * this.dungeon.mapTime;
    singleton(Fights).showPanel(ScreenId.BOSS_DAMAGE_2, this);
  }

  exit(): void {
    getProxySync(ServiceId.MARRIAGE)?.marriageExit_C2S();
  }

  fubenTick(label: UITextField): boolean {
    const left = Math.max(0, this.overTimer - DateUtils.serverTime);
    label.text = formatCountDownTime(left);
    if (left > 0) getProxySync(ServiceId.MARRIAGE)?.marriageRoleDamage_C2S();
    return left > 0;
  }

  /** Revives the copy of the spouse free of charge. */
  protected reviveUnit(guid: number, isPaid: boolean): void {
    const yb = isPaid && guid === Core.hero!.id;
    getProxySync(ServiceId.MARRIAGE)?.marriageRevive_C2S({ guid, yb });
  }
}
