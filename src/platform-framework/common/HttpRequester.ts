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
  /** Maximum number of attempts before the request fails. */
  maxTry?: number;
  /** 'json' passes the parsed reply to `cbRes` instead of its text. */
  responseType?: 'json';
  cbRes?(reply: any): void;
  cbErr?(code: number, text: string): void;
}

type RequestRecord = HttpRequest &
  OutgoingRequest & {
    maxTry: number;
    /** Number of attempts so far. */
    retry_count: number;
    /** Time since the last attempt in milliseconds. */
    passtime: number;
    retrying: boolean;
  };

/** Sends HTTP requests, at most ten at a time, and repeats failed ones with a timer. */
export class HttpRequester {
  /** Requests waiting to be sent again. */
  readonly cachemsg: RequestRecord[] = [];
  private _needretry = false;
  private _retrycount = 3;
  private _retryms = 3000;
  private _runningcount = 0;
  private readonly _maxrunning = 10;
  private stopRetrying?: Stop;

  /** `hostRequest` returns the function with which the app around the page sends requests, if there is one. */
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

  /** Sends a request. Returns a promise for the end of this attempt, or undefined if the request has to wait. */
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
