/** Builds the query of a service's address, pair by pair. */
export class UrlBuilder {
  baseurl: string;

  constructor(private readonly base: string) {
    this.baseurl = base;
  }

  /** Adds a pair. undefined adds nothing, null the text "null". */
  addKV(key: string, value: unknown): this {
    if (value === undefined) return this;
    const pair = `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`;
    this.baseurl = withQuery(this.baseurl, pair);
    return this;
  }

  clear(): this {
    this.baseurl = this.base;
    return this;
  }
}

export function withQuery(url: string, query: string): string {
  return `${url}${url.includes('?') ? '&' : '?'}${query}`;
}
