/** What an advert object of the host is doing. */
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

/** An advert as the host makes it; it has those operations that its kind needs. */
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
/** `unavailable`: it could not be loaded or shown; else a video was closed before its end. */
export type AdFailure = (
  param: string,
  error: unknown,
  unavailable: boolean,
  unitId: string,
) => void;
/** Told about everything that happens to an advert, by the code of its state. */
export type AdResponse = (code: number, record: AdRecord, ...more: unknown[]) => void;

export interface AdRecord {
  adType: number;
  adUnitId: string;
  state: number;
  ad: HostAd | null;
  style?: BannerStyle;
  /** The caller's key. */
  param: string;
  rspCb?: AdResponse;
  successcb?: AdSuccess;
  failcb?: AdFailure;
  loadcb?: AdSuccess;
  /** Shown as soon as it has loaded. */
  needshow: boolean;
  adloaded: boolean;
  adloadtime: number;
}
