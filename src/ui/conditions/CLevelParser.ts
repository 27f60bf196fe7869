import { TaskStateParser } from '#framework/conditions/TaskStateParser';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';

/** Condition: the hero has reached a level. */
export class CLevelParser extends TaskStateParser {
  @d_interest(Events.HERO_LEVEL_CHANGED)
  update(): void {
    this.model.updateCheck(this.type, Core.hero!.level);
  }

  parser(_row: unknown, level: number): boolean {
    return Core.hero!.level >= level;
  }

  getCompleteDesc({ value }: { value: unknown }): string {
    return `功能${value}级开启`;
  }
}
