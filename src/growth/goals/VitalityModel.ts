import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { isOnField } from '#world/map/isOnField';
import { AchieveGoalsModel } from './AchieveGoalsModel';

/** What the button of the goals has to tell. */
export class VitalityModel {
  /** The points of the day. */
  activity = 0;

  /** Only on fields, where the player has the time for it. */
  getAllSteak(): boolean {
    const goals = singleton(AchieveGoalsModel);
    const hasTime = isOnField() && !Core.isPveScene;
    return hasTime && (goals.updateSteak() || goals.updateJuyuanSteak());
  }
}
