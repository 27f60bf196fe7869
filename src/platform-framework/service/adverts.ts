/** States of an advertisement. */
export const AdState = { LOADING: 100, SHOWN: 10, HIDDEN: 20, DESTROYED: 30 } as const;

export const AdType = { BANNER: 0, VIDEO: 1, INTERSTITIAL: 2 } as const;

export interface BannerStyle {
  left: number;
  top: number;
  width: number;
  height: number;
  x: number;
  y: number;
}

/** Advertisement object of the app around the page. Which methods it has depends on the type of the advertisement. */
export interface HostAd {
  state?: number;
  style?: BannerStyle;
  show?(): Promise<unknown>;
  hide?(): void;
  load?(): void;
  destroy?(): void;
  onLoad?(callback: () => void): void;
  onError?(callback: (error: unknown) => void): void;
  onResize?(callback: (size: { width: number; height: number }) => void): void;
}

export type VideoFinish = (finished: boolean, info?: unknown) => void;
export type AdSuccess = (param: string, info: unknown, unitId: string) => void;
/**
 * Called after a failure. `unavailable` is true if the advertisement could not be loaded or shown, and false if a video
 * was closed early.
 */
export type AdFailure = (
  param: string,
  error: unknown,
  unavailable: boolean,
  unitId: string,
) => void;
/** Called for every event of an advertisement, with the code of its state. */
export type AdResponse = (code: number, record: AdRecord, ...more: unknown[]) => void;

export interface AdRecord {
  adType: number;
  adUnitId: string;
  state: number;
  ad: HostAd | null;
  style?: BannerStyle;
  /** Key of the advertisement, chosen by the caller. */
  param: string;
  rspCb?: AdResponse;
  successcb?: AdSuccess;
  failcb?: AdFailure;
  loadcb?: AdSuccess;
  /** Whether to show the advertisement as soon as it has loaded. */
  needshow: boolean;
  adloaded: boolean;
  adloadtime: number;
}
