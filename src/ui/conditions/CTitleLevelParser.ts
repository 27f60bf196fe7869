import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { type TitleCondition, TitleParser } from './TitleParser';

/** Condition of a title: the hero has reached a level. */
export class CTitleLevelParser extends TitleParser {
  @d_interest(Events.HERO_LEVEL_CHANGED)
  update(): void {
    this.model.updateCheck(this.type, Core.hero!.level);
  }

  parser(_row: TitleCondition, level: number): boolean {
    return Core.hero!.level >= level;
  }

  override getCompleteDesc({ titleActivate }: TitleCondition): string {
    return CodeUtil.getMsg(titleActivate, Core.hero!.level);
  }
}
