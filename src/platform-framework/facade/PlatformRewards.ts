/*
 * Runs shares and advertisements on the platform and turns their outcome into log entries,
 * notifications and calls of the caller's callbacks. Requests for advertisements are first checked
 * against the settings: in test mode a reward is granted without showing a video, and switched-off
 * advertisements end early. Otherwise callbacks that hold the request's data are handed to the
 * platform or the advertisement service, which calls them with the outcome.
 */
import { channels } from '../channels';
import { guard } from '../faults';
import type { Area, ShareFailure, ShareSuccess } from '../platform/HostAdapter';
import type { AdShareCallback, ShareOptions } from '../service/AdShareControl';
import type { AdFailure, AdRecord, AdSuccess } from '../service/adverts';
import type { ShareArguments } from '../types';
import { PlatformConfiguration } from './PlatformConfiguration';

type ShareFailed = (code: number) => void;
type AdvertFailed = (error: unknown, unavailable: boolean) => void;

/** A running attempt of the player to share the game, with its callbacks. */
interface RunningShare {
  type: string;
  imageIndex?: number;
  /** Whether the statistics also receive the time for which the player was away. */
  timed: boolean;
  success?: () => void;
  failure?: ShareFailed;
  /** Returns the arguments with which the page is notified that the share has ended. */
  describe(shareText: string): ShareArguments;
}

/**
 * Code passed to the caller when the platform has no method for the requested kind of share.
 */
const NO_HOST = -1000;
const BANNER = 1;
const INTERSTITIAL = 2;

/** Shares and advertisements, which the app around the page shows. All results are reported to the statistics. */
export abstract class PlatformRewards extends PlatformConfiguration {
  /** Whether a video has been requested and not finished yet. */
  watchingAD = false;
  private shareID = '';
  private lastBannerUnit?: string;

  // Shares

  /**
   * Creates the id of a share, and returns its parameters. The app receives them when somebody opens it through the
   * share.
   */
  makeShareParam(type: string, param: unknown, extra?: string): string {
    this.shareID = this.makeUUID();
    // Objects become JSON, other values are inserted as they are, and null or undefined gives an
    // empty text. For account 'u1', type 'normal' and `{ a: 1 }` the text is
    // `inviter_id=u1&activity_param={"a":1}&localuuid=…&sharetype=normal`.
    const activity = typeof param === 'object' && param ? JSON.stringify(param) : param;
    const text =
      `inviter_id=${this.accountID}&activity_param=${activity ?? ''}` +
      `&localuuid=${this.shareID}&sharetype=${type}`;
    return extra ? `${text}&${extra}` : text;
  }

  /** Returns the id of the latest share. */
  currUUID(): string {
    return this.shareID;
  }

  shareNormal(
    title: string,
    image: string,
    type: string,
    param: unknown,
    extra: string,
    success?: () => void,
    failure?: ShareFailed,
    imageIndex?: number,
  ): void {
    if (!this.plat.commonShare) {
      failure?.(NO_HOST);
      return;
    }
    // Here the page is notified with the caller's own `param`; the share text that `shareEnd`
    // passes is ignored.
    const describe = (): ShareArguments => [title, image, type, param, extra];
    const running = { type, imageIndex, timed: false, success, failure, describe };
    this.plat.commonShare(image, title, type, param, ...this.shareEnd(running), extra);
  }

  shareCapture(
    title: string,
    area: Area,
    type: string,
    param: unknown,
    extra: string,
    success?: () => void,
    failure?: ShareFailed,
    imageIndex?: number,
  ): void {
    if (!this.plat.captureShare) {
      failure?.(NO_HOST);
      return;
    }
    const describe = (): ShareArguments => [title, area, type, param, extra];
    const running = { type, imageIndex, timed: true, success, failure, describe };
    this.plat.captureShare(area, title, type, param, ...this.shareEnd(running), extra);
  }

  /** Starts a share with the picture and title from the share configuration. */
  simpleShare(success?: () => void, failure?: ShareFailed, type = 'normal', param?: unknown): void {
    const { imgurl, title, imgindex } = this.adshare.getShareInfo(type);
    // The share text takes the place that holds `param` in the other shares, and `param` follows
    // at the end.
    const describe = (text: string): ShareArguments => [title, imgurl, type, text, param];
    const running = { type, imageIndex: imgindex, timed: true, success, failure, describe };
    this.plat.commonShare?.(imgurl, title, type, param, ...this.shareEnd(running));
  }

  /**
   * Builds the success and failure callbacks of one share. Both write the log first, then notify
   * the page, and call the caller last, so an error thrown by the caller's callback can't prevent
   * the log entry.
   */
  private shareEnd(share: RunningShare): [ShareSuccess, ShareFailure] {
    const report = (text: string, id: string, error: string, elapsed?: number): void =>
      this.gamelog.logShare(
        share.type,
        id,
        text,
        error,
        share.imageIndex,
        share.timed ? elapsed : undefined,
      );
    return [
      (text, id, elapsed) => {
        report(text, id, '', elapsed);
        this.respond('onShare', ...share.describe(text));
        share.success?.();
      },
      (code, text, id, elapsed) => {
        report(text, id, String(code), elapsed);
        this.respond('onShareFail', ...share.describe(text));
        share.failure?.(code);
      },
    ];
  }

  acceptInvite(invite: { daily?: { id: string }; achivement?: { idlist: unknown[] } }): void {
    const { inviter } = this.shareInfo;
    if (invite.daily) this.share.acceptDailyInvite(invite.daily.id, inviter);
    if (invite.achivement) this.share.acceptAchivementInvite(invite.achivement.idlist, inviter);
  }

  gotoVQApp(
    appId: string,
    path: string,
    extras: { key: string; value: unknown }[] = [],
    callback?: (code: number) => void,
    env?: unknown,
  ): void {
    // The extras are spread last, so an extra with the key `gameId` replaces the id set here, and
    // of two extras with the same key the later one wins.
    const player = {
      accountId: this.accountID,
      sessionId: this.sessionID,
      gameId: this.gameID,
      channelId: this.channelID,
      ...Object.fromEntries(extras.map(({ key, value }) => [key, value])),
    };
    this.plat.PTGotoApp(appId, path, player, callback, this.gameID, env);
  }

  // Videos

  ADWatch(unitId: string, name?: string, success?: () => void, failure?: AdvertFailed): void {
    // Without a name, the unit's id serves as the key under which the video is requested and
    // reported.
    if (this.endsUnwatched(name || unitId, success, failure)) return;
    const [finished, failed, loaded] = this.videoEnd(name, success, failure);
    this.ad.showRewardAD(name || unitId, finished, failed, loaded, unitId);
  }

  /** Shows a video from one of several advertisement units. */
  ADsWatch(unitIds: string[], name?: string, success?: () => void, failure?: AdvertFailed): void {
    if (this.endsUnwatched(name || unitIds[0] || '', success, failure)) return;
    this.ad.randomRewardADShow(unitIds, name, ...this.videoEnd(name, success, failure));
  }

  /**
   * Answers a request that needs no video, and returns true if it did so. Test mode takes
   * precedence: with both flags set the caller gets `success`, not `failure(null, true)`.
   */
  private endsUnwatched(key: string, success?: () => void, failure?: AdvertFailed): boolean {
    this.watchingAD = true;
    if (this.testMode) {
      this.respond('onADFinish', key);
      success?.();
    } else if (this.noAdverts) {
      failure?.(null, true);
    }
    return this.testMode || this.noAdverts;
  }

  /**
   * Returns the callbacks in the order in which the advertisement service takes them: finished,
   * failed, loaded. A missing name is replaced by the unit id that the service reports, which
   * matters for `ADsWatch`, where the choice among several units isn't known in advance.
   */
  private videoEnd(
    name: string | undefined,
    success?: () => void,
    failure?: AdvertFailed,
  ): [AdSuccess, AdFailure, AdSuccess] {
    return [
      (_param, _info, unitId) => {
        this.gamelog.logAdvInfo(unitId, name || unitId);
        this.respond('onADFinish', name || unitId);
        success?.();
      },
      (_param, error, unavailable, unitId) => {
        // A failure without an error isn't logged, but the page and the caller are still told.
        if (error) this.gamelog.logAdvInfo(unitId, name || unitId, error);
        this.respond('onADFail', name || unitId, error);
        failure?.(error, unavailable);
      },
      (_param, _info, unitId) =>
        this.gamelog.logAdvInfo(unitId, name || unitId, undefined, undefined, 1),
    ];
  }

  // Rewards for a share or a video, as the server's configuration decides

  ADShare(type: string, param: ShareOptions | undefined, cb: AdShareCallback): void {
    if (this.testMode) {
      cb(true, 0, 0);
      return;
    }
    this.adshare.AD_Share(type, param, (ok, code, flag, unavailable, swapped) => {
      // The caller is answered first, whatever the result; the steps below only concern results
      // that carry the flag for advertisements.
      cb(ok, code, flag, unavailable, swapped);
      if (flag !== this.adshare.AD_FLAG) return;
      this.watchingAD = false;
      // Without a video there was nothing to close, so the event is left out.
      if (unavailable) return;
      this.event.emit(this.event.Events.AD_VIDEO_CLOSED, { isOK: ok, errCode: code });
    });
  }

  ADShareCommon(type: string, param: ShareOptions | undefined, cb: AdShareCallback): void {
    if (this.testMode || this.channelID === channels.TEST) cb(true, 0, 0);
    else this.adshare.AD_Share_Common(type, param, cb);
  }

  // Banners and interstitials

  ADBanner_init(ids: string | string[] = this.bannerUnits, param?: string): boolean {
    if (this.noBanners || ids.length === 0) return false;
    // Pairs of unit id and key: 'b1' with `param` 'top' gives [['b1', 'top']], while ['b1', 'b2']
    // uses each id as its own key. An empty text and an empty list have both been turned away
    // above.
    const banners = Array.isArray(ids) ? ids.map((id) => [id, id]) : [[ids, param || ids]];
    for (const [unitId, key] of banners as [string, string][]) {
      if (!this.ad.hasBannerAD(key)) this.ad.addBannerAD(unitId, key);
    }
    return true;
  }

  ADBanner_Show(
    scene: string,
    _unused?: unknown,
    _alsoUnused?: unknown,
    unitId?: string,
    reload?: boolean,
  ): string {
    const unit = unitId || this.randomBannerUnit();
    if (this.noBanners || !unit) return '';
    return this.ad.switchBannerAD(
      unit,
      true,
      () => this.gamelog.logAdvInfo(unit, scene, undefined, BANNER),
      (_param, error) => this.gamelog.logAdvInfo(unit, scene, error, BANNER),
      reload,
    );
  }

  /**
   * Returns the banner's record, which `ADBanner_Destroy` takes later, or undefined if banners are
   * off or no unit is known.
   */
  ADBanner_ShowEx(
    unitId: string | undefined,
    scene: string,
    success?: () => void,
    failure?: () => void,
    width?: number,
  ): AdRecord | undefined {
    const unit = unitId || this.randomBannerUnit();
    if (this.noBanners || !unit) return undefined;
    return this.ad.showBannerAD(
      unit,
      () => {
        this.gamelog.logAdvInfo(unit, scene, undefined, BANNER);
        success?.();
      },
      (_param, error) => {
        this.gamelog.logAdvInfo(unit, scene, error, BANNER);
        failure?.();
      },
      () => this.gamelog.logAdvInfo(unit, scene, undefined, BANNER, 1),
      width,
      this.bannerTimeout,
    );
  }

  ADBanner_Hide(_unitId?: string): void {
    if (!this.noBanners) this.ad.hideAllAD();
  }

  ADBanner_Destroy(record: AdRecord, force = false): void {
    // On this channel a banner is destroyed each time; on others it is only hidden unless `force`
    // is given.
    const isFinal = force || this.channelID === channels.QQ_MINI;
    guard(() => (isFinal ? this.ad.destroyObj(record, true) : this.ad.hideAD(record)));
  }

  ADBanner_Switch(on: boolean): void {
    const { BANNER_MANUAL_SHOW, BANNER_MANUAL_HIDE } = this.event.Events;
    this.event.emit(on ? BANNER_MANUAL_SHOW : BANNER_MANUAL_HIDE);
  }

  ADInsert_Show(unitId: string, scene: string, success?: () => void, failure?: () => void): void {
    // Neither callback is called in this case.
    if (this.noInterstitials) return;
    this.ad.simpleInsertADShow(unitId, success, failure);
    // Logged at the request, without waiting for its outcome.
    this.gamelog.logAdvInfo(unitId, scene, undefined, INTERSTITIAL);
  }

  /** Returns the id of a random banner unit, but never the same one twice in a row. */
  private randomBannerUnit(): string | undefined {
    const others = this.bannerUnits.filter((unit) => unit !== this.lastBannerUnit);
    // Falls back to all units when the filter leaves none, so a single unit is repeated. An empty
    // list leads to index 0 and thus to undefined, which the callers check for.
    const choice = others.length > 0 ? others : this.bannerUnits;
    this.lastBannerUnit = choice[Math.floor(Math.random() * choice.length)];
    return this.lastBannerUnit;
  }
}
