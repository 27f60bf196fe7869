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

/** Received messages wait for the end of the frame, unless more than this many have piled up. */
const QUEUE_LIMIT = 16;
/** How long a reply is waited for. A line that stalls may still bring it until the heartbeat finds the line dead. */
const PATIENCE_MS = 60_000;

interface Owed {
  request: object | null | undefined;
  /** The reply is waited for until then. */
  until: number;
}

/** Both ends of the message road: the throttle and coding of what goes out, the queue of what comes in. */
export abstract class NetBase {
  private static instance: NetBase | undefined;
  /** Sees every message, for developers. */
  static watch: ((...message: Parameters<typeof messageLine>) => void) | undefined;

  private readonly router = new NetRouter();
  private readonly _recieveMSG = new Map<number, string>();
  /** The replies that are waited for, by command and by what was asked for, in the order in which they come. */
  private readonly owed = new Map<number, Map<string, Owed>>();
  /** By command, which of its messages answer a request. Others are news. */
  private readonly answers = new Map<number, (record: any, request: any) => boolean>();
  private _tmpList: NetData[] = [];
  private _willDispatch = false;
  /** Frames stand still behind other pages: messages that pile up there leave one call, not hundreds. */
  private awaitsFrameEnd = false;

  constructor() {
    NetBase.instance = this;
  }

  static getInstance(): NetBase {
    return NetBase.instance!;
  }

  /** Whether the bytes could be handed to the connection. */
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

  /** False when the throttle drops the request or nobody is connected; nothing is kept for later. */
  send(cmd: number, record?: object | null, type = '', limit?: number): boolean {
    if (!RequestLimit.check(cmd, limit)) return false;
    NetBase.watch?.('sent', cmd, type, record);
    const data = writeTo(record, type);
    const isSent = this.write(frame(writeTo({ cmd, data }, 'GameMsg')!));
    // What nobody has received is no repetition when it is asked for again.
    if (!isSent) RequestLimit.remove(cmd);
    return isSent;
  }

  /** Like `send`, but false while the reply to the last one, for the same thing if one is named, may still come. */
  ask(cmd: number, record?: object | null, type?: string, limit?: number, thing = ''): boolean {
    const replies = this.owed.get(cmd) ?? new Map<string, Owed>();
    if (Global.now < (replies.get(thing)?.until ?? 0)) return false;
    replies.delete(thing);
    replies.set(thing, { request: record, until: Global.now + PATIENCE_MS });
    this.owed.set(cmd, replies);
    const isSent = this.send(cmd, record, type, limit);
    if (!isSent) replies.delete(thing);
    return isSent;
  }

  /** Whether a reply to `ask` may still come, whatever it was for. */
  isWaitingFor(cmd: number): boolean {
    return [...(this.owed.get(cmd)?.values() ?? [])].some(({ until }) => Global.now < until);
  }

  /** What was asked on a line that is lost gets no reply. */
  protected forgetReplies(): void {
    this.owed.clear();
  }

  /** One envelope as it came from the socket. A broken one is dropped; the connection goes on. */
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

  /** Hands a message made on the client to the handlers of its command. */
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

  /** Replies come in the order of the requests. */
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
