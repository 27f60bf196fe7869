import { parseJson, parseRecord } from '../common/json';
import { callEach } from '../faults';
import type { Failure, HostUser, ServerConfig, ShareConfigEntry, UserProfile } from '../types';
import { HeldValue } from './HeldValue';
import { PlatformIdentity } from './PlatformIdentity';

const PLAYER_DATA_KEY = 'player_data';

/** Settings from the operator's server, and data that the server stores for the player. */
export abstract class PlatformConfiguration extends PlatformIdentity {
  /** Whether the game is under review. Undefined until the configuration has loaded. */
  isVerify?: boolean;
  protected noAdverts = false;
  protected noBanners = false;
  protected noInterstitials = false;
  protected testMode = false;
  protected bannerUnits: string[] = [];
  protected bannerTimeout = 0;
  private videoLimit = -1;
  private readonly serverConfig = new HeldValue<ServerConfig>();
  protected readonly shareConfig = new HeldValue<ShareConfigEntry[]>();
  private readonly playerData = new HeldValue<unknown>();
  private playerDataReading = false;

  // Server configuration

  initGlobalConfig(success?: (config: ServerConfig) => void, failure?: Failure): void {
    const held = this.serverConfig;
    if (held.value) {
      success?.(held.value);
      return;
    }
    held.expect(success, failure);
    this.cloud.getServerConfig(
      (config) => {
        held.value = config;
        this.applyConfig(config);
        this.respond('onServerConfig', config);
        held.deliver();
      },
      (...reason) => {
        this.respond('onServerConfigFail', ...reason);
        held.fail(...reason);
      },
    );
  }

  private applyConfig(config: ServerConfig): void {
    this.gg.basecfg = config;
    this.gg.extcfg = parseRecord(config.ext_json_cfg) ?? {};
    this.setADSwitch(!config.openAD);
    this.setBannerADSwitch(!config.openAdBanner);
    this.setInsertADSwitch(!config.openADInsert);
    this.setTestModeSwitch(Boolean(config.isTestMode));
    this.setAuditSwitch(!config.blackTech);
    this.setVideoLimit(config.video_count);
    this.bannerUnits = config.wxBannerAdId ? String(config.wxBannerAdId).split('|') : [];
    this.bannerTimeout = config.wxBannerOvertime || 0;
    if (config.banner_cfg) config.bannerCfg = parseJson(config.banner_cfg);
    this.stat.setHeart(config.statInvTime);
    if (typeof config.share_waitsec === 'number') {
      this.plat.SHARE_TIME = 1000 * config.share_waitsec;
    }
  }

  // Switches for advertisements, test mode, review and cloud storage

  setADSwitch(off: boolean): void {
    this.noAdverts = off;
  }

  setBannerADSwitch(off: boolean): void {
    this.noBanners = off;
  }

  setInsertADSwitch(off: boolean): void {
    this.noInterstitials = off;
  }

  setTestModeSwitch(on: boolean): void {
    this.testMode = on;
  }

  setAuditSwitch(inReview: boolean): void {
    this.isVerify = inReview;
  }

  /** Sets the daily limit of advertising videos. With anything but a number, `canIShare` always returns true. */
  setVideoLimit(limit: unknown): void {
    this.videoLimit = typeof limit === 'number' ? limit : -1;
  }

  /** Returns whether shares replace advertising videos, because these are disabled or used up for today. */
  canIShare(): boolean {
    return this.noAdverts || this.adshare.commonCount().adcnt >= this.videoLimit;
  }

  setStorageFlag(inCloud: boolean): void {
    this.ccstorage.setCloudFlag(inCloud);
  }

  getStorageFlag(): boolean {
    return this.ccstorage.getCloudFlag();
  }

  // Share configuration

  initShareConfig(
    success?: (list: ShareConfigEntry[]) => void,
    failure?: Failure,
    force = false,
  ): void {
    const held = this.shareConfig;
    if (held.value && !force) {
      success?.(held.value);
      return;
    }
    held.expect(success, failure);
    this.cloud.initShareConfig(
      (list) => {
        this.adshare.loadShareConfig(list);
        this.plat.PTInitShare(this.adshare.getShareInfo('normal'));
        this.respond('onShareConfig', list);
        held.value = list;
        this.gg.sharecfg = list;
        held.deliver();
      },
      (...reason) => {
        this.respond('onShareConfigFail', ...reason);
        held.fail(...reason);
      },
      force,
    );
  }

  /** Sets the user's data from the app around the page. They may influence the pictures and titles of shares. */
  setUserInfo(user?: HostUser | null): void {
    this.userInfo ??= {} as UserProfile;
    const profile = this.userInfo;
    this.login.appendUserInfo(profile, user);
    this.setNickName(profile.nickname);
    for (const service of [this.share, this.cloud, this.rank]) service.setUserInfo(profile);
    this.initShareConfig(undefined, undefined, Boolean(user));
    callEach(this.handlers, 'onVQUserInfo', profile);
  }

  // Player data

  initPlayerData(success?: (data: unknown) => void, failure?: Failure): void {
    const held = this.playerData;
    if (held.value !== undefined) {
      success?.(held.value);
      return;
    }
    held.expect(success, failure);
    if (this.playerDataReading) return;
    this.playerDataReading = true;
    this.cloud.getStorage(
      PLAYER_DATA_KEY,
      (value) => {
        this.playerDataReading = false;
        held.value = value ?? {};
        this.gg.playerdata = held.value;
        this.respond('onPlayerData', held.value);
        held.deliver();
      },
      (...reason) => {
        this.playerDataReading = false;
        this.respond('onPlayerDataFail', ...reason);
        held.fail(...reason);
      },
    );
  }

  savePlayerData(success?: () => void, failure?: Failure): void {
    this.cloud.setStorage(PLAYER_DATA_KEY, this.playerData.value, success, failure);
  }
}
