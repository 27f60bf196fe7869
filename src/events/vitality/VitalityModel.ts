import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { AchieveGoalsModel } from '#growth/goals/AchieveGoalsModel';
import { MapLineDB } from '#tables/map/MapLineDB';

/** What the button of the goals has to tell. */
export class VitalityModel {
  /** Only on fields, where the player has the time for it. */
  getAllSteak(): boolean {
    const goals = singleton(AchieveGoalsModel);
    const isOnField = singleton(MapLineDB).isNormal(Core.mapId) && !Core.isPveScene;
    return isOnField && (goals.updateSteak() || goals.updateJuyuanSteak());
  }
}
