import type { ChatDTO } from '#framework/net/messages.generated';

/** Who hears a line. */
export const Channel = { CROSS_SERVER: 1, SERVER: 2, CAMP: 3, NOTICES: 4, PRIVATE: 5 } as const;

/** How many characters somebody may write at once. */
export const LONGEST_LINE = 60;
/** The same for a wish, which has to find room on a lantern or on an envelope. */
export const LONGEST_WISH = 24;
/** How many entries each list keeps. */
const MOST = 50;

/** Something that the server has announced. */
export interface NoticeVO {
  /** Its row in the table, or 0 when the server has written the text itself. */
  id: number;
  noticeArr?: readonly string[];
  /** The finished text with markup. */
  notice: string;
}

/** What others have written and the server has announced, the newest last. */
export class ChatProxy {
  /** By channel. */
  readonly chatMsgs = new Map<number, ChatDTO[]>();
  readonly noticeMsgs: NoticeVO[] = [];
  /** How often the player has written today, by channel. */
  chatCountData: Partial<Record<number, number>> = {};
  /** The channel of what has come last. */
  lastMsgType: number | undefined;
  /** What the player has not seen yet. */
  newMsgCount = 0;

  updateSteak(): boolean {
    return this.newMsgCount > 0;
  }

  linesOf(channel: number): readonly ChatDTO[] {
    return this.chatMsgs.get(channel) ?? [];
  }

  addLine(channel: number, line: ChatDTO): void {
    const lines = this.chatMsgs.get(channel) ?? [];
    this.chatMsgs.set(channel, lines);
    this.lastMsgType = channel;
    append(lines, line);
  }

  addNotice(notice: NoticeVO): void {
    this.lastMsgType = Channel.NOTICES;
    append(this.noticeMsgs, notice);
  }
}

function append<T>(entries: T[], entry: T): void {
  if (entries.length >= MOST) entries.shift();
  entries.push(entry);
}
