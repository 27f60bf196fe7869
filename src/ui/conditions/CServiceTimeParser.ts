import { TaskStateParser } from '#framework/conditions/TaskStateParser';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';

/** Condition: the server has been open for a number of days. */
export class CServiceTimeParser extends TaskStateParser {
  @d_interest(Events.DAILY_REFRESH)
  update(): void {
    this.model.updateCheck(this.type, Core.serverInfoVO!.getKaifuDay());
  }

  parser(_row: unknown, day: number): boolean {
    return Core.serverInfoVO!.getKaifuDay() >= day;
  }

  getCompleteDesc({ value }: { value: unknown }): string {
    return `开服第${value}天开启`;
  }
}
