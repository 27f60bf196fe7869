const agent = (): string => globalThis.navigator?.userAgent ?? '';

/** Properties of the device, derived from the browser's user agent. */
export const device = {
  get isMobile(): boolean {
    return /iPhone|iPad|Android|Mobile/.test(agent());
  },
  get os(): string {
    if (/iPhone|iPad/.test(agent())) return 'iOS';
    if (/Android/.test(agent())) return 'Android';
    return /Windows/.test(agent()) ? 'Windows PC' : /Mac OS/.test(agent()) ? 'Mac OS' : 'Unknown';
  },
  runtimeType: 'web',
};
