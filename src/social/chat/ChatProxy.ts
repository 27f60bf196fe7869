import type { ChatDTO } from '#framework/net/messages.generated';

/** Channels of the chat, by audience. */
export const Channel = { CROSS_SERVER: 1, SERVER: 2, CAMP: 3, NOTICES: 4, PRIVATE: 5 } as const;

/** Maximum number of characters in a chat message. */
export const LONGEST_LINE = 60;
/** Maximum number of characters in a wish, which must fit on a lantern or an envelope. */
export const LONGEST_WISH = 24;
/** Maximum number of messages kept in each channel, and of announcements. */
const MAX_ENTRIES = 50;

/** An announcement of the server. */
export interface NoticeVO {
  /** Id of its table row, or 0 for a text written by the server. */
  id: number;
  noticeArr?: readonly string[];
  /** Text of the announcement with markup. All values are filled in. */
  notice: string;
}

/** Messages and announcements of the chat, the newest last. */
export class ChatProxy {
  /** Messages by channel. */
  readonly chatMsgs = new Map<number, ChatDTO[]>();
  readonly noticeMsgs: NoticeVO[] = [];
  /** Number of messages that the player has written today, by channel. */
  chatCountData: Partial<Record<number, number>> = {};
  /** Channel of the latest chat message. */
  lastMsgType: number | undefined;
  /** Number of unread messages. */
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
  if (entries.length >= MAX_ENTRIES) entries.shift();
  entries.push(entry);
}
