import { clock, type Stop } from '../clock';
import { guard } from '../faults';
import { parseJson } from './json';
import {
  type HostRequest,
  isSuccess,
  type Outcome,
  type OutgoingRequest,
  type RequestData,
  sendHostRequest,
  sendWebRequest,
} from './transport';

export interface HttpRequest {
  url: string;
  urldata?: RequestData;
  smethod?: 'GET' | 'POST';
  contentType?: string;
  /** How often the request is sent before its failure counts. */
  maxTry?: number;
  /** 'json': `cbRes` gets the parsed reply instead of its text. */
  responseType?: 'json';
  cbRes?(reply: any): void;
  cbErr?(code: number, text: string): void;
}

type RequestRecord = HttpRequest &
  OutgoingRequest & {
    maxTry: number;
    /** Tries counted while the record waits in the cache. */
    retry_count: number;
    /** How long it has waited for its next try, in ms. */
    passtime: number;
    retrying: boolean;
  };

/** Sends requests, at most ten at a time, and tries failed ones again at the ticks of a timer. */
export class HttpRequester {
  /** What waits to be sent again. */
  readonly cachemsg: RequestRecord[] = [];
  private _needretry = false;
  private _retrycount = 3;
  private _retryms = 3000;
  private _runningcount = 0;
  private readonly _maxrunning = 10;
  private stopRetrying?: Stop;

  /** `hostRequest` tells the request call of the host, if it has one in place of the page's. */
  constructor(private readonly hostRequest: () => HostRequest | undefined = () => undefined) {}

  setRetryCount(count: number): void {
    this._retrycount = count;
  }

  setNeedRetry(need: boolean): void {
    this._needretry = need;
  }

  setRetryInterval(ms: number): void {
    if (ms !== this._retryms) this.stopRetrying?.();
    else if (this.stopRetrying) return;
    this._retryms = ms;
    this.stopRetrying = clock.every(ms, () => this.retryStep());
  }

  httpGet(
    url: string,
    cbRes?: HttpRequest['cbRes'],
    cbErr?: HttpRequest['cbErr'],
    maxTry?: number,
  ): Promise<void> | undefined {
    return this.httpsend({ url, cbRes, cbErr, maxTry });
  }

  httpPost(
    url: string,
    urldata: RequestData,
    cbRes?: HttpRequest['cbRes'],
    cbErr?: HttpRequest['cbErr'],
    maxTry?: number,
  ): Promise<void> | undefined {
    return this.httpsend({ url, urldata, cbRes, cbErr, maxTry, smethod: 'POST' });
  }

  /** The promise settles with the end of this try; there is none when the request has to wait. */
  httpsend(request: HttpRequest): Promise<void> | undefined {
    const record: RequestRecord = {
      ...request,
      smethod: request.smethod ?? 'GET',
      maxTry: request.maxTry ?? this._retrycount,
      retry_count: 1,
      passtime: 0,
      retrying: false,
    };
    if (!this.isFull()) return this.send(record);
    this.cachemsg.push(record);
    return undefined;
  }

  private isFull(): boolean {
    return this._runningcount >= this._maxrunning;
  }

  private async send(record: RequestRecord): Promise<void> {
    this._runningcount++;
    const hostRequest = this.hostRequest();
    const outcome = await (hostRequest
      ? sendHostRequest(hostRequest, record)
      : sendWebRequest(record));
    this._runningcount--;
    this.finish(record, outcome);
  }

  private finish(record: RequestRecord, outcome: Outcome): void {
    if (!isSuccess(outcome)) {
      this.failed(record, outcome, this._needretry);
      return;
    }
    const reply = record.responseType === 'json' ? parseJson(outcome.text) : outcome.text;
    if (reply === undefined) {
      this.failed(record, { code: -1, text: 'parse json error' }, false);
      return;
    }
    this.forget(record);
    guard(() => record.cbRes?.(reply));
  }

  private failed(record: RequestRecord, { code, text }: Outcome, mayRetry: boolean): void {
    if (mayRetry && !record.retrying) {
      this.cachemsg.push(record);
    } else if (record.retrying && ++record.retry_count < record.maxTry) {
      record.retrying = false;
      record.passtime = 0;
    } else {
      this.forget(record);
      guard(() => record.cbErr?.(code, text));
    }
  }

  private forget(record: RequestRecord): void {
    if (record.retrying) this.cachemsg.splice(this.cachemsg.indexOf(record), 1);
  }

  private retryStep(): void {
    for (const record of this.cachemsg) {
      if (record.retrying) continue;
      record.passtime += this._retryms;
      if (record.passtime < record.retry_count * this._retryms || this.isFull()) continue;
      record.retrying = true;
      this.send(record);
    }
  }
}
