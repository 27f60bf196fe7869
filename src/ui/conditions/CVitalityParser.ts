import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { TitleParser } from './TitleParser';

/** Condition of the titles that only the server awards. Never met on the client. */
export class CVitalityParser extends TitleParser {
  @d_interest(Events.XIUXIAN_TITLE_CHANGED)
  update(): void {
    this.model.updateCheck(this.type, Core.hero!.xiuxianTitle);
  }

  parser(): boolean {
    return false;
  }
}
