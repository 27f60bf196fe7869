import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { accMul } from '#framework/values/numberTexts';
import { attributesIn } from '#tables/role/attributesIn';
import type { Property } from '#tables/role/Property';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.SHUXING_INFO]: ShuxingInfoMediator;
  }
}

const INK = 0x1a1a1f;

/** Popup with the attributes of the hero, a mount or another companion, in two columns. */
export class ShuxingInfoMediator extends screen('shuxinginfo', 'ShuxingInfo', {
  hasMaskShape: true,
}) {
  updateShuxing(attributes: Property, title: string): void {
    const { m_shuxingList, m_lineList, m_txtTitle } = this.skin;
    const lines = linesOf(attributes);
    m_txtTitle.text = title;
    m_shuxingList.itemRenderer = (index, item) => {
      item.m_txtShuxing.text = lines[index]!;
    };
    m_shuxingList.count = lines.length;
    m_lineList.count = Math.ceil(lines.length / 2) - 1;
  }
}

function linesOf(attributes: Property): string[] {
  return attributesIn(attributes).map(({ name, describe, show }) => {
    const value = attributes[name]!;
    const text = show ? `${accMul(value, 100)}%` : String(value);
    return `${describe}：${UBB.color(text, INK)}`;
  });
}
