import { clock } from '../clock';
import { readAnswer } from '../common/answer';
import { looseEquals } from '../loose';
import { PlatformService } from './PlatformService';

/** Types of reports, with the two numbers by which the statistics classify them. */
const kinds = {
  lauch: [1, 1],
  entermain: [1, 2],
  showhide: [1, 3],
  jumpapp: [1, 4],
  loginFailed: [1, 5],
  launchsysteminfo: [1, 6],
  logined: [11, 1],
  authed: [11, 2],
  authfail: [11, 3],
  startgame: [11, 4],
  gameover: [11, 6],
  productitem: [11, 8],
  useitem: [11, 9],
  share: [11, 10],
  inviter: [11, 11],
  systeminfo: [11, 20],
  advinfo: [11, 21],
  vslogin: [11, 24],
  vsreconnect: [11, 25],
  vsroomcreate: [11, 26],
  vsroomjoin: [11, 27],
  vsroomleave: [11, 28],
  vsroomsetstate: [11, 29],
  business: [11, 30],
  buttonclick: [11, 31],
  msgevent: [11, 32],
  msgstatistical: [51, 300],
} as const;

export type Kind = keyof typeof kinds;
export type Body = Record<string, unknown>;

/** States of the app in reports about showing and hiding it. */
const HIDDEN = 1;
const SHOWN = 2;
const FLAG_KEY = 'vq_online_flags';
const RESEND_MS = 5000;

interface WaitingReport {
  u: string;
  v: string;
  /** Reported state of the app, or -1 for reports about something else. */
  ext: number;
}

/** Sends reports to the operator's statistics. Without a network, they wait and are sent again. */
export abstract class ReportService extends PlatformService {
  override accountid = '';
  override sessionid = '';
  token = '';
  adchannel = '';
  showflag?: number;
  readonly cachemsg: WaitingReport[] = [];
  protected _launchtime = 0;
  private resending = false;

  override init(...setup: Parameters<PlatformService['init']>): void {
    super.init(...setup);
    this.queueUnendedShow();
    clock.every(RESEND_MS, () => this.resend());
  }

  setToken(token: string): void {
    this.token = token;
  }

  /**
   * Reports that the app is visible, unless the last report said so. A forced report is always sent, but not
   * remembered.
   */
  logShow(force = false): void {
    if (!force && this.showflag === SHOWN) return;
    this.reportAppState(SHOWN, force);
  }

  logHide(force = false): void {
    if (!force && this.showflag !== SHOWN) return;
    this.reportAppState(HIDDEN, force);
  }

  private reportAppState(state: number, force: boolean): void {
    if (!force) this.showflag = state;
    const body = { ...this.player, num1: state, num2: this.sinceLaunch };
    this._report('showhide', body, () => {
      if (!force) this.owner.storage.set(FLAG_KEY, this.showflag);
    });
  }

  /** Adds a report about the previous run of the app, if that run ended without reporting that the app was hidden. */
  private queueUnendedShow(): void {
    const stored = this.owner.storage.get(FLAG_KEY);
    if (!looseEquals(stored, SHOWN)) return;
    const body = JSON.stringify({ ...this.player, num1: stored, num2: -1 });
    this.cachemsg.push({ u: this.reportAddress('showhide'), v: body, ext: SHOWN });
  }

  protected get player(): Body {
    const { localid, fromid, accountid, nickname } = this;
    return { str1: localid, str2: fromid, str3: accountid, str4: nickname };
  }

  protected get sinceLaunch(): number {
    return clock.now() - this._launchtime;
  }

  protected get source(): Record<string, unknown> {
    const { gameid, channelid, token } = this;
    return { gameid, channel: channelid, ...this.ids, access_token: token };
  }

  private reportAddress(kind: Kind): string {
    const { wid, sid, ptid } = this;
    const [logclass1, logclass2] = kinds[kind];
    return this.address('GameLog', 'reportLog', {
      ...this.source,
      wid,
      sid,
      ptid,
      logclass1,
      logclass2,
      localuuid: this.localid,
      from_appid: this.fromid,
      ad_channel: this.adchannel,
    });
  }

  /** Sends a report, unless the game runs without the framework having been started. */
  protected _report(kind: Kind, body: Body, success?: () => void): void {
    if (!this.urlbd) return;
    const state = kind === 'showhide' ? Number(body.num1) : -1;
    this.post(this.reportAddress(kind), body, state, success);
  }

  protected post(url: string, body: Body, ext: number, success?: () => void): void {
    const text = JSON.stringify(body);
    this.owner.httpClient.httpPost(
      url,
      text,
      (answer) => readAnswer(answer, success),
      () => this.cachemsg.push({ u: url, v: text, ext }),
    );
  }

  /** Sends waiting reports again, one at a time, because each has retries of its own that take longer than a tick. */
  private resend(): void {
    const [oldest] = this.cachemsg;
    if (!oldest || this.resending) return;
    this.resending = true;
    this.owner.httpClient.httpPost(
      oldest.u,
      oldest.v,
      () => {
        this.resending = false;
        this.cachemsg.shift();
        this.delivered(oldest);
      },
      () => {
        this.resending = false;
      },
    );
  }

  private delivered({ ext }: WaitingReport): void {
    if (ext < 0) return;
    this.showflag = ext;
    this.owner.storage.set(FLAG_KEY, ext);
  }
}
