import type { Button } from '#engine/ui/Button';
import type { TextInput } from '#engine/ui/TextInput';
import type { Live } from '#engine/ui/ui';
import { LONGEST_LINE } from './ChatProxy';

const EMOTICONS = 69;
const PER_PAGE = 27;
const PER_ROW = 9;

const codeOf = (id: number): string => `#${String(id).padStart(2, '0')}`;

/** Inserts emoticons into the text that the player is writing. */
export class EmoticonPicker {
  constructor(
    private readonly skin: Live<'chat', 'ChatExpression'>,
    button: Button,
    private readonly input: TextInput,
  ) {
    const { m_expressionList, m_pageList } = skin;
    m_expressionList.itemRenderer = (index, item) => {
      item.icon = `ui://mainui/0${100 + index}`;
    };
    m_expressionList.scrollItemToViewOnClick = false;
    m_expressionList.onItemTap((index) => this.pick(index));
    m_expressionList.pane.on('scroll', this.markPage, this);
    m_expressionList.count = EMOTICONS;
    m_pageList.onItemTap((page) => m_expressionList.scrollTo(page * PER_PAGE, true, true));
    m_pageList.count = Math.ceil(EMOTICONS / PER_PAGE);
    button.onClick(() => this.toggle(!skin.visible));
  }

  toggle(isOpen: boolean): void {
    this.skin.visible = isOpen;
    if (isOpen) this.markPage();
  }

  private pick(id: number): void {
    const { input } = this;
    const text = input.text + codeOf(id);
    // A longer text would be cut off in the middle of an emoticon's code.
    if (text.length <= LONGEST_LINE) input.text = text;
    this.toggle(false);
  }

  private markPage(): void {
    const { m_expressionList, m_pageList } = this.skin;
    const { pane, grid } = m_expressionList;
    const firstRow = Math.round(-pane.offset / grid.step);
    m_pageList.selectedIndex = Math.floor((firstRow * PER_ROW) / PER_PAGE);
  }
}
