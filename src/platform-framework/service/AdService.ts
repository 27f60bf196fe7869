/*
 * Decides when banners, interstitials and rewarded videos are created, loaded, shown, hidden and
 * destroyed, using the records and event handling of the base class. A request either shows its
 * record at once or stores the callbacks in it with `needshow`, and the load event then completes
 * the request. Where callers give only a unit id, it also serves as the `param` under which the
 * record is found again. If no video object could be created, a rewarded video is requested from
 * the platform's own watch function instead.
 */
import { clock } from '../clock';
import { AdRecords, type BannerSize, destroyAd } from './AdRecords';
import type { AdFailure, AdRecord, AdSuccess } from './adverts';

/** Banners, rewarded videos and interstitials, if the app around the page supports them. */
export class AdService extends AdRecords {
  // Banners

  hideAllAD(): void {
    for (const record of this.BannerAds) this.hideAD(record);
  }

  destroyAllBannerAD(): void {
    // Drops the callbacks too, so a request still waiting for its banner to load ends without a
    // report.
    for (const record of this.BannerAds) this.destroyObj(record);
    this.BannerAds = [];
  }

  cleanBannerAD(): void {
    // Destroys only the platform objects. The records keep their callbacks, and an event that
    // still arrives can call them.
    for (const record of this.BannerAds) destroyAd(record);
    this.BannerAds = [];
  }

  needLoadBannerAD(): boolean {
    // Platforms without this function count as not needing a load, so `showBanner` shows banners
    // immediately.
    return this.owner.plat.PTBannerNeedLoad?.() ?? false;
  }

  /** Loads a banner again. If there is no such banner yet, one is created for the advertisement unit. */
  reLoadBannerAD(param: string, unitId?: string): AdRecord | undefined {
    const record = this.findBannerAD(param);
    if (!record) return unitId ? this.addBannerAD(unitId, param) : undefined;
    if (!record.ad) return record;
    destroyAd(record);
    // The replacement has not loaded yet. Without this reset, `showBanner` would not wait for its
    // load event.
    record.adloaded = false;
    record.ad = this.makeAd(record);
    // The handlers belonged to the destroyed object, so the new one needs its own. The record
    // stays the same, and references to it remain valid.
    this.wire(record);
    return record;
  }

  /** Hides all banners, and shows one if `show` is true. Returns the id of its advertisement unit. */
  switchBannerAD(
    unitId: string | undefined,
    show: boolean,
    success?: AdSuccess,
    failure?: AdFailure,
    reload = false,
  ): string {
    this.hideAllAD();
    if (!show) return '';
    const record = unitId
      ? (this.bannerOfUnit(unitId) ?? this.addBannerAD(unitId, unitId))
      : this.randomBannerAD();
    if (!record) return '';
    // Has to come before `showBanner`, which would otherwise show the object that is about to be
    // destroyed.
    if (reload) this.reLoadBannerAD(record.param);
    this.showBanner(record, success, failure);
    return record.adUnitId;
  }

  /** Shows a banner. With `timeoutSeconds`, an existing one that is not older is shown again. */
  showBannerAD(
    unitId: string,
    success?: AdSuccess,
    failure?: AdFailure,
    load?: AdSuccess,
    width?: number,
    timeoutSeconds = 0,
  ): AdRecord {
    // A timeout hides all banners and looks for one to reuse; without it, all are destroyed and a
    // new one is opened. `width` and `load` have an effect only on a new banner.
    const known = timeoutSeconds ? this.reusableBanner(unitId, timeoutSeconds) : undefined;
    if (!timeoutSeconds) this.destroyAllBannerAD();
    if (!known) return this.openBanner(unitId, { width }, success, failure, load);
    this.showBanner(known, success, failure);
    return known;
  }

  simpleBannerADShow(
    unitId: string,
    height?: number,
    top?: number,
    success?: AdSuccess,
    failure?: AdFailure,
    load?: AdSuccess,
    width?: number,
  ): AdRecord {
    // Existing banners are neither hidden nor destroyed; another one is added.
    return this.openBanner(unitId, { width, height, top }, success, failure, load);
  }

  private reusableBanner(unitId: string, timeoutSeconds: number): AdRecord | undefined {
    this.hideAllAD();
    const record = this.bannerOfUnit(unitId);
    // A banner that has not loaded has age 0 and is kept. With a timeout of 60 seconds, one loaded
    // 45 seconds ago is reused (45000 <= 60000), and one loaded 61 seconds ago is destroyed.
    const age = record?.adloaded ? clock.now() - record.adloadtime : 0;
    if (!record || age <= timeoutSeconds * 1000) return record;
    this.destroyObj(record, true);
    return undefined;
  }

  private bannerOfUnit(unitId: string): AdRecord | undefined {
    return this.BannerAds.find((record) => record.adUnitId === unitId);
  }

  private openBanner(
    unitId: string,
    size: BannerSize,
    success?: AdSuccess,
    failure?: AdFailure,
    load?: AdSuccess,
  ): AdRecord {
    const record = this.addBanner(unitId, unitId, size);
    record.loadcb = load;
    this.showBanner(record, success, failure);
    return record;
  }

  private showBanner(record: AdRecord, success?: AdSuccess, failure?: AdFailure): void {
    if (this.needLoadBannerAD() && !record.adloaded) {
      // `loaded` finds this flag and shows the banner with these callbacks. Another request before
      // that replaces them.
      Object.assign(record, { successcb: success, failcb: failure, needshow: true });
    } else {
      this.showAD(record, success, failure);
    }
  }

  // Interstitials and videos

  simpleInsertADShow(unitId: string, success?: AdSuccess, failure?: AdFailure): AdRecord {
    const record = this.findInsertAD(unitId) ?? this.addInsertAD(unitId, unitId);
    this.showAD(record, success, failure);
    return record;
  }

  showRewardAD(
    param: string,
    success: AdSuccess,
    failure: AdFailure,
    load: AdSuccess | undefined,
    unitId: string,
  ): void {
    const record = this.findVideoAD(param) ?? this.addVideoAD(unitId, param);
    if (!record.ad) {
      this.watchAtHost(param, success, failure, unitId);
      return;
    }
    // Stored before loading, because `loadAD` may call `loaded`, and thereby start the video,
    // before it returns.
    record.successcb = success;
    record.failcb = failure;
    if (record.adloaded) {
      // The load callback is also called for a video that was loaded earlier, so callers can rely
      // on it in both cases.
      load?.(param, undefined, unitId);
      this.showHeld(record);
    } else {
      record.loadcb = load;
      record.needshow = true;
      this.loadAD(record);
    }
  }

  private watchAtHost(param: string, success: AdSuccess, failure: AdFailure, unitId: string): void {
    const { plat } = this.owner;
    if (plat.PTADWatch) {
      plat.PTADWatch(
        unitId,
        () => success(param, undefined, unitId),
        (error, unavailable = false) => failure(param, error, unavailable, unitId),
      );
    } else {
      failure(param, undefined, true, unitId);
    }
  }

  /** Shows a video from one of several advertisement units. The unit's id is also the key of the video's record. */
  randomRewardADShow(
    unitIds: string[],
    _param: unknown,
    success: AdSuccess,
    failure: AdFailure,
    load?: AdSuccess,
  ): void {
    // An empty list gives undefined, and then no callback is called.
    const unitId = unitIds[Math.floor(Math.random() * unitIds.length)];
    if (unitId) this.showRewardAD(unitId, success, failure, load, unitId);
  }

  cleanVideoAD(): void {
    // Forgets the records without destroying their objects. The next request adds a record again.
    this.VideoAds = [];
  }
}
