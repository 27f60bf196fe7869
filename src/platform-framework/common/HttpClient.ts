import { type HttpRequest, HttpRequester } from './HttpRequester';
import { parseJson } from './json';
import type { HostRequest, RequestData } from './transport';

/** The HTTP requester that all services share, with retries enabled. */
export class HttpClient {
  private instance?: HttpRequester;

  constructor(private readonly hostRequest?: () => HostRequest | undefined) {}

  getInstance(): HttpRequester {
    if (!this.instance) {
      this.instance = new HttpRequester(this.hostRequest);
      this.instance.setRetryInterval(3000);
      this.instance.setNeedRetry(true);
    }
    return this.instance;
  }

  httpGet(url: string, cbRes?: HttpRequest['cbRes'], cbErr?: HttpRequest['cbErr']): void {
    this.httpsend({ url, cbRes, cbErr });
  }

  httpPost(
    url: string,
    urldata: RequestData,
    cbRes?: HttpRequest['cbRes'],
    cbErr?: HttpRequest['cbErr'],
    contentType = 'text/plain;charset=UTF-8',
  ): void {
    this.httpsend({ url, urldata, cbRes, cbErr, contentType, smethod: 'POST' });
  }

  httpsend(request: HttpRequest): void {
    this.getInstance().httpsend(request);
  }

  /** Returns the parsed value, or null for invalid JSON. */
  JSON_parse(text: string): any {
    return parseJson(text) ?? null;
  }
}
