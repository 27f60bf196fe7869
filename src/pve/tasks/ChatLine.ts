import { escapeMarkup } from '#engine/text/markup';
import type { TextLine } from '#engine/text/TextLayout';
import type { Live } from '#engine/ui/ui';
import { singleton } from '#framework/core/singleton';
import type { ChatDTO } from '#framework/net/messages.generated';
import { UBB } from '#framework/text/UBB';
import { Channel, ChatProxy } from '#social/chat/ChatProxy';
import { emoticon, writeWords } from '#social/chat/writeWords';

const NAME_COLOUR = '#47C0F3';
const LINES = 2;
const RED_ENVELOPE = 69;
/** Space in place of an emoticon that the game doesn't have. */
const GAP = '   ';

/** Shows the latest chat message or notice on the main screen, in two lines. Two short messages are shown together. */
export class ChatLine {
  /** The previous message, if it was short. */
  private last: { text: string; channel: number } | undefined;

  constructor(private readonly skin: Live<'mainui', 'MainTask'>) {}

  showMessage(): void {
    const { lastMsgType: channel = Channel.PRIVATE, chatMsgs } = singleton(ChatProxy);
    const message = chatMsgs.get(channel)?.at(-1);
    if (message && channel !== Channel.PRIVATE) this.show(write(message), channel);
  }

  showNotice(): void {
    const notice = singleton(ChatProxy).noticeMsgs.at(-1);
    if (notice) this.show(notice.notice, Channel.NOTICES);
  }

  private show(text: string, channel: number): void {
    const { m_txtContent, m_txtContent1, m_channelIcon1, m_channelIcon2 } = this.skin;
    m_txtContent1.text = text;
    const lines = m_txtContent1.lines.slice(0, LINES).map(toMarkup);
    const isShort = lines.length === 1;
    const before = isShort ? this.last : undefined;
    m_txtContent.text = [...(before ? [before.text] : []), ...lines].join('\n');
    m_channelIcon1.url = signOf(before?.channel ?? channel);
    m_channelIcon2.url = before ? signOf(channel) : '';
    this.last = isShort ? { text: lines[0]!, channel } : undefined;
  }
}

function write({ name, msg, hongbaoID = 0 }: ChatDTO): string {
  const sender = UBB.color(`${escapeMarkup(name)}：`, NAME_COLOUR);
  const envelope = hongbaoID > 0 ? emoticon(RED_ENVELOPE) : '';
  return sender + envelope + writeWords(msg, () => GAP);
}

const signOf = (channel: number): string => `ui://mainui/channel${channel}`;

const toMarkup = ({ runs }: Readonly<TextLine>): string =>
  runs
    .map(
      ({ image, text, color }) =>
        (image ? UBB.img(image) : '') + UBB.color(escapeMarkup(text), color),
    )
    .join('');
