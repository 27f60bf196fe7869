import { TaskStateParser } from '#framework/conditions/TaskStateParser';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { upperLayers } from '#framework/upperLayers';

const WON = 1;

/** Condition: the hero has finished a stage. */
export class CCustomParser extends TaskStateParser {
  @d_interest(Events.NEXT_STAGE_UPDATED)
  update(): void {
    const cleared = clearedStage();
    if (cleared !== undefined) this.model.updateCheck(this.type, cleared);
  }

  parser(_row: unknown, stage: number): boolean {
    const cleared = clearedStage();
    return cleared !== undefined && cleared >= stage;
  }

  getCompleteDesc({ value }: { value: unknown }): string {
    return `完成第${value}关卡开启`;
  }
}

/**
 * Returns the id of the last stage that the hero has won. After the final stage of the game no next one follows, so the
 * server keeps sending the final stage as the next one, marked as won.
 */
function clearedStage(): number | undefined {
  const next = upperLayers.getNextStage();
  return next && (next.state === WON ? next.id : next.id - 1);
}
