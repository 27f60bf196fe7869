import { ticker } from '#engine/time/ticker';
import { Global } from '../clock/Global';
import { recyclable } from '../core/recyclable';
import { traceRelease } from '../log/log';
import { frame } from './frames';
import type { messageLine } from './messageLine';
import { NetData } from './NetData';
import { type MessageHandler, NetRouter } from './NetRouter';
import { readFrom, writeTo } from './PB';
import { RequestLimit } from './RequestLimit';

/** If more received messages than this are waiting, they are handled at once instead of at the end of the frame. */
const QUEUE_LIMIT = 16;
/**
 * Maximum time to wait for a reply. A slow connection may still deliver it until the heartbeat detects that the
 * connection is lost.
 */
const MAX_REPLY_MS = 60_000;

interface Owed {
  request: object | null | undefined;
  /** Time until which the client waits for the reply. */
  until: number;
}

/** Limits and encodes sent messages, and queues received ones. */
export abstract class NetBase {
  private static instance: NetBase | undefined;
  /** Called with every message, for developers. */
  static watch: ((...message: Parameters<typeof messageLine>) => void) | undefined;

  private readonly router = new NetRouter();
  private readonly _recieveMSG = new Map<number, string>();
  /**
   * Requests that still wait for their reply: by command, then by `thing` (see `ask`), in the order in which they were
   * sent.
   */
  private readonly owed = new Map<number, Map<string, Owed>>();
  /** For each command, returns which of its messages answer a request. Others are notifications. */
  private readonly answers = new Map<number, (record: any, request: any) => boolean>();
  private _tmpList: NetData[] = [];
  private _willDispatch = false;
  /**
   * Whether a call that handles the queue is already scheduled for the end of the frame. Without this flag, hundreds of
   * calls would pile up while the page is hidden and has no frames.
   */
  private awaitsFrameEnd = false;

  constructor() {
    NetBase.instance = this;
  }

  static getInstance(): NetBase {
    return NetBase.instance!;
  }

  /** Sends bytes. Returns whether the connection accepted them. */
  protected abstract write(framed: Uint8Array): boolean;

  regRecieveMSGRef(cmd: number, type: string): void {
    this._recieveMSG.set(cmd, type);
  }

  tellAnswers(cmd: number, isAnswer: (record: any, request: any) => boolean): void {
    this.answers.set(cmd, isAnswer);
  }

  register(cmd: number, handler: MessageHandler, priority = 0): true {
    this.router.register(cmd, handler, priority);
    return true;
  }

  regOnce(cmd: number, handler: MessageHandler, priority = 0): true {
    this.router.register(cmd, handler, priority, true);
    return true;
  }

  remove(cmd: number, handler: MessageHandler): void {
    this.router.remove(cmd, handler);
  }

  /**
   * Sends a request. Returns false, and forgets the request, if it repeats another one too early or the connection is
   * closed.
   */
  send(cmd: number, record?: object | null, type = '', limit?: number): boolean {
    if (!RequestLimit.check(cmd, limit)) return false;
    NetBase.watch?.('sent', cmd, type, record);
    const data = writeTo(record, type);
    const isSent = this.write(frame(writeTo({ cmd, data }, 'GameMsg')!));
    // A request that was not sent can be repeated at once.
    if (!isSent) RequestLimit.remove(cmd);
    return isSent;
  }

  /**
   * Like `send`, but sends nothing and returns false while an earlier request with the same command and `thing`, such
   * as the id of a mail, waits for its reply.
   */
  ask(cmd: number, record?: object | null, type?: string, limit?: number, thing = ''): boolean {
    const replies = this.owed.get(cmd) ?? new Map<string, Owed>();
    if (Global.now < (replies.get(thing)?.until ?? 0)) return false;
    replies.delete(thing);
    replies.set(thing, { request: record, until: Global.now + MAX_REPLY_MS });
    this.owed.set(cmd, replies);
    const isSent = this.send(cmd, record, type, limit);
    if (!isSent) replies.delete(thing);
    return isSent;
  }

  /** Returns whether any request of this command that was sent with `ask` still waits for its reply. */
  isWaitingFor(cmd: number): boolean {
    return [...(this.owed.get(cmd)?.values() ?? [])].some(({ until }) => Global.now < until);
  }

  /** Forgets all requests after the connection was lost, because they will get no reply. */
  protected forgetReplies(): void {
    this.owed.clear();
  }

  /** Handles a message from the socket. A damaged one is dropped without closing the connection. */
  decodeBytes(bytes: Uint8Array): void {
    let cmd = 0;
    try {
      const envelope = readFrom('GameMsg', bytes);
      cmd = envelope.cmd;
      const type = this._recieveMSG.get(cmd) ?? '';
      const record = type ? readFrom(type, envelope.data ?? new Uint8Array()) : undefined;
      NetBase.watch?.('received', cmd, type, record);
      this.queue(cmd, record, type);
    } catch (error) {
      traceRelease(`message ${cmd} dropped: ${(error as Error).message}`);
      return;
    }
    if (this._willDispatch && this._tmpList.length > QUEUE_LIMIT) this.dispatchData();
    else this.scheduleDispatch();
  }

  /** Passes a message created by the client to the handlers of its command. */
  route(cmd: number, data?: unknown): void {
    this.queue(cmd, data, '');
    this.scheduleDispatch();
  }

  dispatchData(): void {
    if (!this._willDispatch) return;
    const messages = this._tmpList;
    this._tmpList = [];
    for (const message of messages) {
      this.settle(message);
      this.router.dispatch(message);
      message.recycle();
    }
    this._willDispatch = false;
    if (this._tmpList.length > 0) this.scheduleDispatch();
  }

  /**
   * Removes the request that a message answers. It is the oldest one that matches, because replies come in the order of
   * the requests.
   */
  private settle({ cmd, data }: NetData): void {
    const isAnswer = this.answers.get(cmd);
    for (const [thing, { request }] of this.owed.get(cmd) ?? []) {
      if (isAnswer && !isAnswer(data, request)) continue;
      this.owed.get(cmd)!.delete(thing);
      return;
    }
  }

  private queue(cmd: number, data: unknown, type: string): void {
    const message = recyclable(NetData);
    message.cmd = cmd;
    message.data = data;
    message.type = type;
    this._tmpList.push(message);
  }

  private scheduleDispatch(): void {
    this._willDispatch = true;
    if (this.awaitsFrameEnd) return;
    this.awaitsFrameEnd = true;
    ticker.callAtFrameEnd(this.frameEnded, this);
  }

  private frameEnded(): void {
    this.awaitsFrameEnd = false;
    this.dispatchData();
  }
}
