/*
 * Keeps one record for each advertisement in the list of its type and links it to the object that
 * the platform creates for it. A record is built, given its platform object, wired to that
 * object's events and added to its list. Events then update the record and call the callbacks
 * stored in it. `init` has to run first, because creating an object reads `owner.plat`, and
 * `setSystemInfo` has to run before banners are added, because their position depends on the
 * window size. A record whose `ad` is null stays in its list, and showing, hiding or loading it
 * does nothing.
 */
import { channels } from '../channels';
import { clock } from '../clock';
import type { PlatformFacade } from '../facade/PlatformFacade';
import { guard } from '../faults';
import { looseEquals, looseRemove } from '../loose';
import type { SystemInfo } from '../types';
import {
  type AdFailure,
  type AdRecord,
  type AdResponse,
  AdState,
  type AdSuccess,
  AdType,
  type BannerStyle,
  type HostAd,
} from './adverts';

export interface BannerSize {
  width?: number;
  height?: number;
  top?: number;
}

const STATUS_LINE = 30;

/**
 * Creates advertisements of the app around the page, keeps a record of each, and converts their events to callbacks.
 */
export abstract class AdRecords {
  BannerAds: AdRecord[] = [];
  InsertAds: AdRecord[] = [];
  VideoAds: AdRecord[] = [];
  protected owner!: PlatformFacade;
  private windowWidth = 0;
  private windowHeight = 0;
  private statusLine = 0;

  init(owner: PlatformFacade, adParam: unknown): void {
    this.owner = owner;
    this.BannerAds = [];
    this.InsertAds = [];
    this.VideoAds = [];
    owner.plat.PTInitADService(adParam);
  }

  setSystemInfo(info: SystemInfo | null): void {
    this.windowWidth = info?.windowWidth ?? 0;
    this.windowHeight = info?.windowHeight ?? 0;
    // A status bar of 44 gives 30, while one of 30 or less gives 0. Only `resized` subtracts this
    // value; the first position from `bannerStyle` does not contain it.
    this.statusLine = (info?.statusBarHeight ?? 0) > STATUS_LINE ? STATUS_LINE : 0;
  }

  // Records of advertisements

  addBannerAD(unitId: string, param: string, height?: number, rspCb?: AdResponse): AdRecord {
    return this.addBanner(unitId, param, { height }, rspCb);
  }

  addInsertAD(unitId: string, param: string): AdRecord {
    const record = this.makeRecord(AdType.INTERSTITIAL, unitId, param);
    this.wire(record);
    this.InsertAds.push(record);
    return record;
  }

  /** Adds the record of a video. If the app returns the same object for two units, the existing record is reused. */
  addVideoAD(unitId: string, param: string, rspCb?: AdResponse): AdRecord {
    const record = this.makeRecord(AdType.VIDEO, unitId, param, rspCb);
    // The objects are compared by identity. A reused record is not wired again, so its events are
    // not handled twice, but its `param` is replaced and the old one no longer finds it.
    const owner = record.ad && this.findVideoOwner(record.ad);
    if (owner) return Object.assign(owner, { param, rspCb });
    this.wire(record);
    this.VideoAds.push(record);
    return record;
  }

  findBannerAD(param: string): AdRecord | undefined {
    return findByParam(this.BannerAds, param);
  }

  findInsertAD(param: string): AdRecord | undefined {
    return findByParam(this.InsertAds, param);
  }

  findVideoAD(param: string): AdRecord | undefined {
    return findByParam(this.VideoAds, param);
  }

  findVideoOwner(ad: HostAd): AdRecord | undefined {
    return this.VideoAds.find((record) => record.ad === ad);
  }

  hasBannerAD(param: string): boolean {
    return this.findBannerAD(param) !== undefined;
  }

  hasVideoAD(param: string): boolean {
    return this.findVideoAD(param) !== undefined;
  }

  randomBannerAD(): AdRecord | undefined {
    // An empty list gives index 0 and therefore undefined.
    return this.BannerAds[Math.floor(Math.random() * this.BannerAds.length)];
  }

  protected addBanner(
    unitId: string,
    param: string,
    size: BannerSize,
    rspCb?: AdResponse,
  ): AdRecord {
    const record = this.makeRecord(AdType.BANNER, unitId, param, rspCb, size);
    this.wire(record);
    this.BannerAds.push(record);
    return record;
  }

  private makeRecord(
    adType: number,
    adUnitId: string,
    param: string,
    rspCb?: AdResponse,
    size: BannerSize = {},
  ): AdRecord {
    const record: AdRecord = {
      adType,
      adUnitId,
      state: 0,
      ad: null,
      param,
      rspCb,
      needshow: false,
      adloaded: false,
      adloadtime: 0,
    };
    // The style has to be set before `makeAd`, which passes it on for banners without checking it.
    if (adType === AdType.BANNER) record.style = this.bannerStyle(size);
    record.ad = this.makeAd(record);
    return record;
  }

  /**
   * Also builds the replacement object when a banner is reloaded. It takes the stored style, so
   * the size and position are not computed again.
   */
  protected makeAd({ adType, adUnitId, style }: AdRecord): HostAd | null {
    const { plat } = this.owner;
    if (adType === AdType.BANNER) return plat.PTCreateBannerAD(adUnitId, style!);
    if (adType === AdType.VIDEO) return plat.PTCreateVideoAD(adUnitId);
    return plat.PTCreateInsertAD(adUnitId);
  }

  /** Returns the position of a banner. By default, it is centred at the lower edge of the window. */
  private bannerStyle(size: BannerSize): BannerStyle {
    const limit = this.owner.plat.PTBannerADMaxWidth?.() ?? this.windowWidth;
    const wanted = size.width ?? this.windowWidth;
    // With a window of 400 and a limit of 300, a wanted width of 350, 0 or less becomes 300, and
    // 200 stays 200.
    const width = wanted > 0 && wanted <= limit ? wanted : limit;
    const usual = this.owner.channelID === channels.QQ_MINI ? width / 4.12 : 125;
    const height = size.height || usual;
    // A `top` of 0 is valid, so only a missing or negative one selects the lower edge: a window
    // height of 800 and a height of 125 give 675.
    const top = size.top !== undefined && size.top >= 0 ? size.top : this.windowHeight - height;
    const left = (this.windowWidth - width) / 2;
    return { left, top, width, height, x: left, y: top };
  }

  // Events of an advertisement

  protected wire(record: AdRecord): void {
    const { ad } = record;
    if (!ad) return;
    ad.onLoad?.(() => this.loaded(record));
    // The state is read when the error occurs, not when the handler is registered. Its negated
    // value tells `rspCb` what the advertisement was doing; a missing state counts as 0.
    ad.onError?.((error) => this.failed(record, -(ad.state ?? 0), error));
    if (record.adType === AdType.BANNER) ad.onResize?.((size) => this.resized(record, size));
    if (record.adType === AdType.VIDEO) {
      this.owner.plat.PTSetVideoADCallback(ad, record, (finished, info) =>
        this.finished(record, finished, info),
      );
    }
  }

  private loaded(record: AdRecord): void {
    const { param, adUnitId, loadcb } = record;
    record.adloaded = true;
    record.adloadtime = clock.now();
    record.rspCb?.(AdState.LOADING, record);
    // Cleared before the call, so a second load event does not report again, and a callback set by
    // `loadcb` itself is kept.
    record.loadcb = undefined;
    loadcb?.(param, undefined, adUnitId);
    if (record.needshow) this.showHeld(record);
  }

  /**
   * Shows an advertisement that was requested before it had loaded. A video reports its success at the end, others when
   * they are visible.
   */
  protected showHeld(record: AdRecord): void {
    // Reset first, so that later load events do not show the advertisement again.
    record.needshow = false;
    if (record.adType === AdType.VIDEO) {
      // The callbacks stay in the record here, because `finished` needs them when the video ends.
      // Only a failed start uses them up now.
      this.showAD(record, undefined, (_param, error) => this.giveUp(record, error, true));
    } else {
      const { successcb, failcb } = takeCallbacks(record);
      this.showAD(record, successcb, failcb);
    }
  }

  private failed(record: AdRecord, code: number, error: unknown): void {
    record.adloaded = false;
    record.rspCb?.(code, record, error);
    this.giveUp(record, error, true);
  }

  /**
   * An error event and a rejected `show` may both lead here for one video. The first call empties
   * the record, so the second reports nothing. `unavailable` is false only if the video ran but
   * was not finished.
   */
  private giveUp(record: AdRecord, reason: unknown, unavailable: boolean): void {
    const { failcb } = takeCallbacks(record);
    failcb?.(record.param, reason, unavailable, record.adUnitId);
  }

  private finished(record: AdRecord, finished: boolean, info: unknown): void {
    record.rspCb?.(finished ? 10 : 11, record, info, finished);
    if (!finished) {
      this.giveUp(record, info, false);
      return;
    }
    const { successcb } = takeCallbacks(record);
    successcb?.(record.param, info, record.adUnitId);
  }

  /** Keeps a banner at the lower edge of the window after the app has changed its size. */
  private resized(record: AdRecord, size: { width: number; height: number }): void {
    const style = record.ad?.style ?? record.style!;
    // Without a height, a ratio of 16:9 is assumed: a width of 320 gives 180. In a window of 800
    // with a status line of 30, the top becomes 590.
    const height = size.height || (size.width * 9) / 16;
    if (height > 0) style.top = style.y = this.windowHeight - height - this.statusLine;
    if (size.width > 0 && size.width !== style.width) {
      style.left = style.x = (this.windowWidth - size.width) / 2;
    }
  }

  async showAD(record: AdRecord, success?: AdSuccess, failure?: AdFailure): Promise<void> {
    const { ad, param, adUnitId } = record;
    if (!ad) return;
    // Set before `show`, so an error event during the call carries the negated SHOWN state.
    ad.state = AdState.SHOWN;
    try {
      await ad.show?.();
    } catch (error) {
      // Makes the next request for a video load it again instead of showing it directly.
      record.adloaded = false;
      guard(() => failure?.(param, error, true, adUnitId));
      return;
    }
    // Placed after the `try` block, so an error in the success callback is not taken for a failed
    // show.
    guard(() => success?.(param, undefined, adUnitId));
  }

  hideAD({ ad }: AdRecord): void {
    if (!ad) return;
    ad.state = AdState.HIDDEN;
    ad.hide?.();
  }

  loadAD(record: AdRecord): void {
    const { ad } = record;
    if (!ad) return;
    ad.state = AdState.LOADING;
    record.adloaded = false;
    // An object without `load` counts as loaded at once, and `loaded` runs before this method
    // returns. Callers must therefore set `loadcb` and `needshow` beforehand.
    if (ad.load) ad.load();
    else this.loaded(record);
  }

  destroyObj(record: AdRecord, removeFromList = false): void {
    // Only banners can be removed from their list here. The default leaves the list alone, so
    // callers may destroy records while they iterate over it.
    if (removeFromList) looseRemove(this.BannerAds, record);
    takeCallbacks(record);
    record.loadcb = undefined;
    record.rspCb = undefined;
    destroyAd(record);
  }
}

function findByParam(records: AdRecord[], param: string): AdRecord | undefined {
  return records.find((record) => looseEquals(record.param, param));
}

/** Removes both callbacks from the record and returns them, because only one of them may be called, and only once. */
function takeCallbacks(record: AdRecord): Pick<AdRecord, 'successcb' | 'failcb'> {
  const { successcb, failcb } = record;
  // Cleared before the caller invokes either one, so a callback may start a new show and store new
  // callbacks without losing them.
  record.successcb = undefined;
  record.failcb = undefined;
  return { successcb, failcb };
}

/**
 * Leaves the callbacks in the record, unlike `destroyObj`, so a reloaded banner can still report
 * to them.
 */
export function destroyAd({ ad }: AdRecord): void {
  if (!ad) return;
  ad.state = AdState.DESTROYED;
  ad.destroy?.();
}
