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
/** Arguments of `send` after the command. Only requests without fields can omit the record. */
type SendArgs<Request> = keyof Request extends never
  ? [record?: null, limit?: number]
  : [record: Request, limit?: number];

/** Base class of the network services, which send a feature's requests and handle the replies. */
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
   * Registers the handler for all messages of a command, decoded as its reply record. Some commands are also sent
   * unrequested, for example after an action of another player. `isAnswer` returns which messages answer a request,
   * because only these allow `ask` to send it again.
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

  /**
   * Sends a request, such as `send(1702, { mailIds })`. Does nothing if the same command was sent less than `limit`
   * milliseconds before.
   */
  send<C extends keyof Requests>(
    cmd: C,
    ...[record, limit = REQUEST_LIMIT_MS]: SendArgs<RequestOf<C>>
  ): boolean {
    return this._ns.send(cmd, record, requestType(cmd), limit);
  }

  /**
   * Sends a request that costs or grants something. Returns false, and sends nothing, while an identical request is
   * waiting for its reply. Other requests of the same command, such as the next reward of a list, are sent at once.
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

  /**
   * Like `ask`, but sends nothing while any request of the same command is waiting. For requests that exclude each
   * other.
   */
  askOnce<C extends keyof Requests & keyof Replies>(cmd: C, record: RequestOf<C>): boolean {
    return this._ns.ask(cmd, record, requestType(cmd), 0);
  }

  /** Returns whether any request sent with `ask` is still waiting for a reply of this command. */
  protected isWaitingFor(cmd: keyof Replies): boolean {
    return this._ns.isWaitingFor(cmd);
  }

  /** Shows a message if the server has refused the request. For replies that need no other handling. */
  protected tellRefusal({ data }: NetData<{ code?: Code }>): void {
    this.checkSuccess(data);
  }

  /** Returns whether a request succeeded. Shows the reason if it didn't. */
  checkSuccess(reply: { code?: Code | number } | null | undefined, showTip = true): boolean {
    if (!reply) return false;
    const { code } = reply;
    if (typeof code !== 'object' || code === null || code.ok) return true;
    if (code.code && showTip) showServerTips(code.code, ...(code.param ?? []).map(escapeMarkup));
    return false;
  }
}
