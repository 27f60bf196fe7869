import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { type TitleCondition, TitleParser } from './TitleParser';

/** Condition: the hero has reached a VIP level. */
export class CZDLParser extends TitleParser {
  @d_interest(Events.VIP_CHANGED)
  update(): void {
    this.model.updateCheck(this.type, Core.hero!.vipLevel);
  }

  parser(_row: TitleCondition, level: number): boolean {
    return Core.hero!.vipLevel >= level;
  }
}
