import { escapeMarkup } from '#engine/text/markup';
import type { Code, Messages, Replies, Requests } from '../net/messages.generated';
import { NetBase } from '../net/NetBase';
import type { NetData } from '../net/NetData';
import type { MessageHandler } from '../net/NetRouter';
import { replyType, requestType } from '../net/PBMsgDict';
import { showServerTips } from '../tips/SystemTips';
import { startListening, stopListening } from './interests';
import { Proxy } from './Proxy';

const REQUEST_LIMIT_MS = 150;

type RequestOf<C extends keyof Requests> = Messages[Requests[C] & keyof Messages];
type ReplyOf<C extends keyof Replies> = Messages[Replies[C] & keyof Messages];
/** Only a request without fields may come without a record. */
type SendArgs<Request> = keyof Request extends never
  ? [record?: null, limit?: number]
  : [record: Request, limit?: number];

/** The base of the network services: sends a feature's requests and hears its replies. */
export class Service extends Proxy {
  protected _ns!: NetBase;

  override onRegister(): void {
    this._ns = NetBase.getInstance();
    startListening(this);
  }

  override onRemove(): void {
    stopListening(this);
  }

  protected override _startSync(): void {
    this.selfReady();
  }

  /**
   * The handler gets every message of this command, decoded as the command's reply record. Some also come unasked, to tell
   * of what somebody else has done, or of a gift: `isAnswer` says which answer a request, for only these let the hero `ask`
   * for the same again.
   */
  protected onReply<C extends keyof Replies>(
    cmd: C,
    handler: (message: NetData<ReplyOf<C>>) => unknown,
    isAnswer?: (reply: ReplyOf<C>, request: RequestOf<C & keyof Requests>) => boolean,
  ): void {
    this.regMsg(replyType(cmd), cmd);
    if (isAnswer) this._ns.tellAnswers(cmd, isAnswer);
    this.regHandler(handler.bind(this), cmd);
  }

  regMsg(type: string, cmd: number): void {
    this._ns.regRecieveMSGRef(cmd, type);
  }

  regHandler(handler: MessageHandler, cmd: number): void {
    this._ns.register(cmd, handler);
  }

  removeHandler(cmd: number, handler: MessageHandler): void {
    this._ns.remove(cmd, handler);
  }

  /** `send(1702, { mailIds })`. A repeat of the command within the limit is dropped without notice. */
  send<C extends keyof Requests>(
    cmd: C,
    ...[record, limit = REQUEST_LIMIT_MS]: SendArgs<RequestOf<C>>
  ): boolean {
    return this._ns.send(cmd, record, requestType(cmd), limit);
  }

  /**
   * For all that costs or brings something: what pays, claims, uses or enters. Like `send`, but the same request waits: it is
   * false until the reply to the last one has come, a refusal included, or the line is lost. Another one of the same command,
   * such as the next gift of a list, goes out at once.
   */
  ask<C extends keyof Requests & keyof Replies>(
    cmd: C,
    ...[record]: SendArgs<RequestOf<C>>
  ): boolean {
    return this._ns.ask(cmd, record, requestType(cmd), 0, JSON.stringify(record));
  }

  /** Like `ask`, but also returns true while the same request is waiting, because its reply is still to come. */
  protected askOrAwait<C extends keyof Requests & keyof Replies>(
    cmd: C,
    ...args: SendArgs<RequestOf<C>>
  ): boolean {
    return this.ask(cmd, ...args) || this.isWaitingFor(cmd);
  }

  /** Like `ask`, where one request rules out all others of its command, such as an answer the other one. */
  askOnce<C extends keyof Requests & keyof Replies>(cmd: C, record: RequestOf<C>): boolean {
    return this._ns.ask(cmd, record, requestType(cmd), 0);
  }

  /** Whether a reply to `ask` may still come, whatever it was for. */
  protected isWaitingFor(cmd: keyof Replies): boolean {
    return this._ns.isWaitingFor(cmd);
  }

  /** The handler of replies after which nothing is left to do. */
  protected tellRefusal({ data }: NetData<{ code?: Code }>): void {
    this.checkSuccess(data);
  }

  /** Whether the server did what was asked. Shows its reason when it did not. */
  checkSuccess(reply: { code?: Code | number } | null | undefined, showTip = true): boolean {
    if (!reply) return false;
    const { code } = reply;
    if (typeof code !== 'object' || code === null || code.ok) return true;
    if (code.code && showTip) showServerTips(code.code, ...(code.param ?? []).map(escapeMarkup));
    return false;
  }
}
