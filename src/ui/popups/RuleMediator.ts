import { facade } from '#framework/core/Facade';
import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.RULE]: RuleMediator;
  }
}

/** Popup with the help text of a screen. */
export class RuleMediator extends screen('rule', 'Rule', {
  hasMaskShape: true,
  hideByClieckOutSelf: true,
}) {
  showHelp(moduleId: number, page: number): void {
    const text = facade.mm?.getCfg(moduleId)?.descArr[page] ?? '';
    const { m_desc } = this.skin;
    m_desc.itemRenderer = (_, row) => {
      row.m_txtRule.text = text;
    };
    m_desc.count = 1;
    m_desc.scrollTo(0);
  }
}
