import type { ChatDTO } from '#framework/net/messages.generated';

/** What others have written and the server has announced, the newest last. */
export class ChatProxy {
  /** By channel. */
  readonly chatMsgs = new Map<number, ChatDTO[]>();
  /** Finished texts with markup. */
  readonly noticeMsgs: { notice: string }[] = [];
  /** The channel of what has come last. */
  lastMsgType: number | undefined;
  /** What the player has not seen yet. */
  newMsgCount = 0;
}
