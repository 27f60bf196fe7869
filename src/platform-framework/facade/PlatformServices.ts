import { channels } from '../channels';
import { FrameworkEvents } from '../common/FrameworkEvents';
import { HttpClient } from '../common/HttpClient';
import { LocalStore } from '../common/LocalStore';
import { NotificationBus } from '../common/NotificationBus';
import { type ArgumentsOf, callEach } from '../faults';
import type { HostAdapter } from '../platform/HostAdapter';
import { NativeShellAdapter } from '../platform/NativeShellAdapter';
import { AdService } from '../service/AdService';
import { AdShareControl } from '../service/AdShareControl';
import { CloudService } from '../service/CloudService';
import { ConsoleLog } from '../service/ConsoleLog';
import { GameLogService } from '../service/GameLogService';
import { GoodsService } from '../service/GoodsService';
import { NotifyService } from '../service/NotifyService';
import { PlatformLoginService } from '../service/PlatformLoginService';
import { PlatformMailService } from '../service/PlatformMailService';
import { PlatformRankService } from '../service/PlatformRankService';
import { PlatformRechargeService } from '../service/PlatformRechargeService';
import { PlatformShareService } from '../service/PlatformShareService';
import { StatService } from '../service/StatService';
import type { IdentityListener, ResponseObject, ServerConfig, ShareConfigEntry } from '../types';
import { StorageSwitch } from '../utils/StorageSwitch';

/** Configuration from the operator's server, which all scripts of the page can read. */
export interface SharedConfig {
  basecfg?: ServerConfig;
  extcfg?: Record<string, any>;
  sharecfg?: ShareConfigEntry[];
  playerdata?: unknown;
}

/** All parts of the framework. Scripts outside the framework use them by these names. */
export abstract class PlatformServices {
  readonly channel = channels;
  readonly gg: SharedConfig = {};
  channelID: number = channels.TEST;
  gameID = 0;
  isOffical = false;

  plat: HostAdapter = new NativeShellAdapter();
  readonly httpClient = new HttpClient(() => this.plat.request);
  readonly storage = new LocalStore(this);
  readonly ccstorage = new StorageSwitch();
  readonly rw = this.ccstorage;
  readonly event = new FrameworkEvents();
  readonly notification = new NotificationBus();
  readonly cclog = new ConsoleLog();

  readonly gamelog = new GameLogService();
  readonly cloud = new CloudService();
  readonly login = new PlatformLoginService();
  readonly share = new PlatformShareService();
  readonly ad = new AdService();
  readonly stat = new StatService();
  readonly notify = new NotifyService();
  readonly mail = new PlatformMailService();
  readonly recharge = new PlatformRechargeService();
  readonly rank = new PlatformRankService();
  readonly goods = new GoodsService();
  readonly adshare = new AdShareControl();

  /** Services that are notified of new data about the player and the device, in this order. */
  protected readonly listeners: IdentityListener[] = [
    this.gamelog,
    this.cloud,
    this.login,
    this.share,
    this.ad,
    this.stat,
    this.notify,
    this.mail,
    this.recharge,
  ];
  protected rsp: ResponseObject = {};

  protected respond<K extends keyof ResponseObject>(
    operation: K,
    ...args: ArgumentsOf<NonNullable<ResponseObject[K]>>
  ): void {
    callEach([this.rsp], operation, ...args);
  }
}
