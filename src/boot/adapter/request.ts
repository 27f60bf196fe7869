import { fetchWhole } from '#platform-framework/fetchWhole';

type Pairs = Record<string, unknown>;

export interface UrlRequest {
  url: string;
  /** "GET" or "POST", in upper or lower case. */
  method?: string;
  data?: Pairs | string;
  /** Whether to send `data` unchanged. */
  postDataRaw?: boolean;
  success(reply: { data: any }): void;
  fail(): void;
}

type Sent = Omit<UrlRequest, 'success' | 'fail'>;

const FORM = 'application/x-www-form-urlencoded';

/** Requests JSON from an address. Rejects for an error status or any other content. */
export async function askJson({ url, method = 'GET', ...body }: Sent): Promise<any> {
  const isPost = method.toUpperCase() === 'POST';
  const response = isPost
    ? await fetchWhole(url, {
        method: 'POST',
        headers: { 'content-type': FORM },
        body: formOf(body),
      })
    : await fetchWhole(withQuery(url, { ...(body.data as Pairs), _d: Date.now() }));
  if (response.status >= 400) throw new Error(`status ${response.status}`);
  return response.json();
}

function withQuery(url: string, pairs: Pairs): string {
  const query = Object.entries(pairs).map(([key, value]) => `${key}=${encode(value)}`);
  return `${url}${url.includes('?') ? '&' : '?'}${query.join('&')}`;
}

const encode = (value: unknown): string => encodeURIComponent(String(value));

function formOf({ data = '', postDataRaw }: Pick<Sent, 'data' | 'postDataRaw'>): string {
  if (postDataRaw || typeof data === 'string') return data as string;
  return Object.entries(data)
    .map(([key, value]) => `${key}=${value}`)
    .join('&');
}
