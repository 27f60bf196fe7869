import { clock } from '../clock';
import { fetchWhole } from '../fetchWhole';
import { withQuery } from './UrlBuilder';

export type RequestData = string | Record<string, unknown>;

export interface OutgoingRequest {
  url: string;
  smethod: 'GET' | 'POST';
  urldata?: RequestData;
  contentType?: string;
}

/** Result of a request. `code` is the HTTP status, or 0 or less if there was no reply. */
export interface Outcome {
  code: number;
  /** Text of the reply, or the reason for the failure. */
  text: string;
}

/** Function with which the app around the page sends a request, for apps whose pages can't send any themselves. */
export type HostRequest = (call: {
  url: string;
  method: string;
  data: string | undefined;
  header: Record<string, string>;
  success(reply: { statusCode: number; data: unknown }): void;
  fail(error: { errMsg: string }): void;
}) => void;

export function isSuccess({ code }: Outcome): boolean {
  return code >= 200 && code < 400;
}

export async function sendWebRequest(request: OutgoingRequest): Promise<Outcome> {
  const { smethod, urldata, contentType } = request;
  const isPost = smethod === 'POST';
  const data = urldata === undefined ? undefined : formText(urldata);
  const url = isPost || !data ? request.url : withQuery(request.url, data);
  try {
    const response = await fetchWhole(withQuery(url, `__t=${clock.now()}`), {
      method: smethod,
      headers: contentType ? { 'content-type': contentType } : {},
      body: isPost ? data : undefined,
    });
    const outcome = { code: response.status, text: await response.text() };
    return isSuccess(outcome) ? outcome : { code: response.status, text: response.statusText };
  } catch {
    return { code: 0, text: '' };
  }
}

export function sendHostRequest(send: HostRequest, request: OutgoingRequest): Promise<Outcome> {
  const { url, smethod, urldata, contentType = 'application/json' } = request;
  return new Promise((resolve) => {
    send({
      url,
      method: smethod,
      data: urldata === undefined ? undefined : jsonText(urldata),
      header: { 'content-type': contentType, 'Cache-Control': 'no-cache' },
      success: ({ statusCode, data }) => resolve({ code: statusCode, text: jsonText(data) }),
      fail: ({ errMsg }) => resolve({ code: -1, text: errMsg }),
    });
  });
}

/** Returns the fields as "key=value" pairs. Values are not encoded, because the services expect them so. */
function formText(data: RequestData): string {
  if (typeof data === 'string') return data;
  return Object.entries(data)
    .map(([key, value]) => `${key}=${value}`)
    .join('&');
}

const jsonText = (data: unknown): string =>
  typeof data === 'string' ? data : JSON.stringify(data);
