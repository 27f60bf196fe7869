type Params = Record<string, unknown>;

/** Creates query texts with keys in alphabetical order. */
export const UrlParamUtil = {
  getSortKeys(params: Params): string[] {
    const keys: string[] = [];
    for (const key in params) keys.push(key);
    return keys.sort();
  },

  /** Returns the query text. Leaves out parameters whose value is empty, 0 or false. */
  getUrlparams(params: Params, encode = false): string {
    return UrlParamUtil.getSortKeys(params)
      .filter((key) => params[key])
      .map((key) => `${key}=${encode ? encodeURIComponent(String(params[key])) : params[key]}`)
      .join('&');
  },
};
