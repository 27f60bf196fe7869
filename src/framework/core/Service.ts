import { escapeMarkup } from '#engine/markup';
import { trace } from '../log/log';
import type { Code, Messages, Replies, Requests } from '../net/messages.generated';
import { NetBase } from '../net/NetBase';
import type { NetData } from '../net/NetData';
import type { MessageHandler } from '../net/NetRouter';
import { showServerTips } from '../tips/SystemTips';
import { Proxy } from './Proxy';
import { platformFlags } from './platform';

const REQUEST_LIMIT_MS = 150;
/** Fights and walks would fill the development log. */
const ignoreCmds = [1301, 1302, 1202, 1211, 1204, 1205, 1911];

type RequestOf<C> = C extends keyof Requests ? Messages[Requests[C] & keyof Messages] : object;
type ReplyOf<C> = C extends keyof Replies ? Messages[Replies[C] & keyof Messages] : object;

/** The base of the network services: sends a feature's requests and hears its replies. */
export class Service extends Proxy {
  protected _ns!: NetBase;

  override onRegister(): void {
    this._ns = NetBase.getInstance();
  }

  protected override _startSync(): void {
    this.selfReady();
  }

  /** The handler gets every message of this command, decoded as the command's reply record. */
  protected onReply<C extends number>(
    cmd: C,
    type: C extends keyof Replies ? Replies[C] : string,
    handler: (message: NetData<ReplyOf<C>>) => unknown,
  ): void {
    this.regMsg(type, cmd);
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

  /** Drops a repeat of the command within the limit without notice. */
  send<C extends number>(
    cmd: C,
    record?: RequestOf<C> | null,
    type: (C extends keyof Requests ? Requests[C] : string) | '' = '',
    limit = REQUEST_LIMIT_MS,
  ): boolean {
    if (platformFlags().isDev && !ignoreCmds.includes(cmd)) {
      trace(`[net] send cmd: ${cmd}, msgType: ${type}, data: ${JSON.stringify(record)}`);
    }
    return this._ns.send(cmd, record, type, limit);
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
