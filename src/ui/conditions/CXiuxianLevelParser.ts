import { TaskStateParser } from '#framework/conditions/TaskStateParser';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { AchieveGoalsDB } from '#tables/task/AchieveGoalsDB';

/** Condition: the hero has made a certain number of breakthroughs, each of which leads to a higher realm. */
export class CXiuxianLevelParser extends TaskStateParser {
  @d_interest(Events.BREAKTHROUGH_CHANGED)
  update(): void {
    this.model.updateCheck(this.type, Core.hero!.xiuxianTitle);
  }

  parser(_row: unknown, level: number): boolean {
    return (upperLayers.getBreakLevel() ?? 0) >= level;
  }

  getCompleteDesc({ value }: { value: unknown }): string {
    return `转生${singleton(AchieveGoalsDB).mainGoals[Number(value)]?.showName}开启`;
  }
}
