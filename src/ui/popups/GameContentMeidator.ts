import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.GAME_CONTENT]: GameContentMeidator;
  }
}

/** Popup with the operator's message to the players. */
export class GameContentMeidator extends screen('gamecontent', 'GameContent', {
  hasMaskShape: true,
}) {
  updateContent(text: string): void {
    const { m_content } = this.skin;
    m_content.itemRenderer = (_, row) => {
      row.m_txtContent.text = text;
    };
    m_content.count = 1;
    m_content.scrollTo(0);
  }
}
