type Params = Record<string, unknown>;

/** Query texts with their keys in alphabetical order. */
export const UrlParamUtil = {
  getSortKeys(params: Params): string[] {
    const keys: string[] = [];
    for (const key in params) keys.push(key);
    return keys.sort();
  },

  /** Leaves out empty values, among them 0 and false. */
  getUrlparams(params: Params, encode = false): string {
    return UrlParamUtil.getSortKeys(params)
      .filter((key) => params[key])
      .map((key) => `${key}=${encode ? encodeURIComponent(String(params[key])) : params[key]}`)
      .join('&');
  },
};
