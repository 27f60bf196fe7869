import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { upperLayers } from '#framework/upperLayers';
import { type TitleCondition, TitleParser } from './TitleParser';

/** Condition: the hero belongs to a certain camp and holds a certain office in it. */
export class CClanParser extends TitleParser {
  @d_interest(Events.CAMP_INFO_CHANGED)
  @d_interest(Events.CAMP_LEADERS_CHANGED)
  update(): void {
    const position = upperLayers.getCampPosition();
    if (position !== undefined) this.model.updateCheck(this.type, position);
  }

  parser(_row: TitleCondition, camp: number, position: number): boolean {
    return Number(Core.hero!.camp) === camp && upperLayers.getCampPosition() === position;
  }
}
