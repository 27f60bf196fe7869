import { clock, type Stop } from '../clock';
import type { Answer } from '../common/answer';
import { looseEquals } from '../loose';
import type { AccountRecord } from '../types';
import { PlatformService } from './PlatformService';

/** A notice. Times are in seconds. */
export interface Notice {
  id: string | number;
  type: unknown;
  content: string;
  name: string;
  sendtime: number;
  expiretime: number;
}

const STORE_KEY = 'vq_notify_msg';
const POLL_MS = 600_000;
const RETRY_MS = 10_000;
const DAY_SECONDS = 86_400;
/** Smallest number that must be a time in milliseconds instead of seconds. */
const FIRST_MILLISECONDS = 100_000_000_000;

/** Short messages from the operator to players. They are requested regularly and shown in turn. */
export class NotifyService extends PlatformService {
  msglist: Notice[] = [];
  private _lastidx = 0;
  /** Number of the latest request. Replies to earlier ones are ignored. */
  private newestPoll = 0;
  private stopWaiting?: Stop;

  override init(...setup: Parameters<PlatformService['init']>): void {
    super.init(...setup);
    this.initMsglist();
  }

  override setAccountID(accountId: string, sessionId: string, account?: AccountRecord): void {
    super.setAccountID(accountId, sessionId, account);
    this.getMsglist();
  }

  initMsglist(): void {
    const saved = this.owner.storage.getjson(STORE_KEY);
    this.msglist = Array.isArray(saved) ? saved : [];
    this._lastidx = 0;
  }

  resetMsglist(): void {
    this.owner.storage.remove(STORE_KEY);
    this.msglist = [];
    this.getMsglist();
  }

  /** Requests the notices, and repeats the request at intervals. Replaces earlier requests. */
  getMsglist(): void {
    const poll = ++this.newestPoll;
    this.stopWaiting?.();
    const answered = (waitMs: number, msglist: any[] = []): void => {
      if (poll !== this.newestPoll) return;
      this.stopWaiting = clock.after(waitMs, () => this.getMsglist());
      this.merge(msglist);
    };
    const failed = (): void => answered(RETRY_MS);
    const read = ({ msglist }: Answer): void =>
      Array.isArray(msglist) ? answered(POLL_MS, msglist) : failed();
    this.ask('MsgQueue', 'getMsgList', this.player, read, failed);
  }

  __markMsgs(ids: string | number | (string | number)[]): void {
    this.ask('MsgQueue', 'markMsg', { ...this.player, msg_ids: [ids].flat().join() });
  }

  /** Returns the text of the next notice, or an empty text without notices. */
  getOneMsg(): string {
    if (this._lastidx >= this.msglist.length) this._lastidx = 0;
    const notice = this.msglist[this._lastidx];
    if (!notice) return '';
    this._lastidx++;
    return notice.content;
  }

  private get player(): Record<string, unknown> {
    const { sid, wid, ptid } = this;
    return { ...this.session, sid, wid, ptid };
  }

  private merge(entries: any[]): void {
    if (entries.length === 0) return;
    for (const entry of entries) {
      const notice = toNotice(entry);
      const known = this.msglist.find(({ id }) => looseEquals(id, notice.id));
      if (known) Object.assign(known, notice);
      else this.msglist.push(notice);
    }
    this._checkMsglist();
  }

  private _checkMsglist(): void {
    const now = this.owner.getServerNowTime();
    this.msglist = this.msglist
      .filter(({ expiretime }) => expiretime >= now)
      .sort((a, b) => a.sendtime - b.sendtime);
    this.owner._handleNotifyMsgs(this.msglist, this);
    this.owner.storage.setjson(STORE_KEY, this.msglist);
  }
}

function toNotice(entry: any): Notice {
  const sendtime = toSeconds(entry.sendtime);
  return {
    id: entry.msg_id,
    type: entry.msg_type,
    content: entry.content,
    name: entry.msg_name,
    sendtime,
    expiretime: toSeconds(entry.expiretime) || sendtime + DAY_SECONDS,
  };
}

/** Converts a time to seconds, because the service sends some in milliseconds. */
function toSeconds(time: unknown): number {
  const value = Number(time) || 0;
  return value >= FIRST_MILLISECONDS ? value / 1000 : value;
}
