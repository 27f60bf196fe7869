import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { masteryTexts } from './masteryTexts';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.MASTER]: MasterMediator;
  }
}

/** Dialogue of a mastery, a bonus for raising all gear. Shows its current tier, and the condition of the next one. */
export class MasterMediator extends screen('master', 'Master', {
  hasMaskShape: true,
  hideByClieckOutSelf: true,
}) {
  showMaster(type: number, level: number, title: string): void {
    const { m_txtTitle, m_txtNow, m_txtNext } = this.skin;
    m_txtTitle.text = title;
    const { now, next } = masteryTexts(type, level);
    m_txtNow.text = now;
    m_txtNext.text = next;
  }
}
