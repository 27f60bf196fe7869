import type { AccountRecord } from '#platform-framework/types';
import { type Origins, settings } from '../settings';
import { GamePlatformOther } from './GamePlatformOther';
import { getQueryString } from './getQueryString';
import { askJson, type UrlRequest } from './request';

/** A purchase that the player has ordered. */
export interface ChargeOrder {
  goodsId: string | number;
  rmb: number;
  type: number;
  name: string;
  subType: number;
  /** Id of the role, followed by that of its server. */
  uid: string | number;
  sid: string | number;
}

export interface PayRequest {
  data: ChargeOrder;
  success(): void;
  /** Called after a failure. Without a message, nothing is shown to the player. */
  fail(error: { tipMessage?: string; err?: string }): void;
}

/** Reply of the service with the server list. It comes from outside, so every field may be missing. */
export interface ServerListReply {
  lastWorldIds?: unknown;
  servers?: unknown;
  newPlayer?: number;
  notice?: string;
  gm?: number;
}

type PreOrderCallback = (isOrdered: boolean, orderOrMessage: string) => void;

const ZALIK = 8004;
/** Milliseconds that the payment service and the login each have to answer, so that no purchase blocks the next for long. */
const ANSWER_LIMIT_MS = 10_000;
/** Milliseconds that the app needs to open its payment page. Another tap in the meantime would buy again. */
const COVERING_MS = 2000;
/** Error code of a purchase that was replaced by a newer one. It may have been paid all the same. */
const OVERTAKEN = 102;
const DEFAULT_CHANNEL = 7103;

/** Login, server list and payment in the Android app, one of the channels through which the game is distributed. */
export class GamePlatform {
  readonly name = 'native';
  version = '1.0.7';
  readonly vqGameId = 1009;
  vqChannelId = Number(getQueryString('channel')) || DEFAULT_CHANNEL;
  readonly zalikChannelId = this.vqChannelId === ZALIK ? ZALIK : undefined;
  readonly isDev: boolean = false;
  readonly orderIdUrl = this.address(settings.payment, '/webapp/index.php?c=Pay&a=preOrder');
  readonly svrListUrl = this.address(
    settings.gate,
    `/vdkogate/common/login.aspx?pid=${this.vqChannelId}`,
  );
  readonly wssHost = this.address(settings.socketGateway, '');
  readonly checkRegRewardUrl = this.address(
    settings.payment,
    '/webapp/index.php?c=GoProxy&a=checkRegisterReward',
  );
  readonly regRewardUrl = this.address(
    settings.payment,
    '/webapp/index.php?c=GoProxy&a=registerReward',
  );
  readonly other = new GamePlatformOther(this.checkRegRewardUrl, this.regRewardUrl);
  /** Id and session of the account, set by the login. */
  code = '';
  session = '';
  /** Time of `performance.now()` until which no other purchase may begin. This script has no access to the game's clock. */
  private orderingUntil = 0;

  private address({ official, test }: Origins, path: string): string {
    return (this.isDev ? test : official) + path;
  }

  // ---- login

  /** Logs the player in. Rejects with the reason as text. */
  login(): Promise<AccountRecord> {
    const vq = globalThis.vq!;
    const { vqChannelId: channelid, vqGameId: gameid } = this;
    vq.init({ channelid, gameid, isoffical: !this.isDev });
    return new Promise((resolve, reject) => {
      vq.loginUser({
        success: (account) => {
          this.enter(account);
          resolve(account);
        },
        fail: (_net, _logic, message) => reject(message),
      });
    });
  }

  private enter(account: AccountRecord): void {
    const { openid, nickname = null, avatar_url = null, sex = null, session_id } = account;
    Object.assign(wxUserData, { open_id: openid, nick_name: nickname, avatar_url, gender: sex });
    this.code = openid;
    this.session = session_id;
    this.vqChannelId = account.channel ?? this.vqChannelId;
  }

  /** Logs the player in unless that has happened before. */
  async getUserInfo(): Promise<void> {
    await this.login();
  }

  // ---- server list

  requestServerList(): Promise<{ data: ServerListReply }> {
    return this.getServerList(this.svrListUrl);
  }

  /** Requests the server list. Returns no servers if the service can't be reached. */
  async getServerList(url: string): Promise<{ data: ServerListReply }> {
    const data = await askJson({ url, data: { openId: wxUserData.open_id } }).catch(() => null);
    return { data: data ?? { lastWorldIds: [], servers: [] } };
  }

  /** Adds a second server list to the first. */
  concatServerList(
    first: { lastWorldIds: number[]; servers: object[]; notice?: string },
    second: { lastWorldIds: number[]; servers: object[]; notice?: string },
  ): void {
    first.lastWorldIds = [...second.lastWorldIds, ...first.lastWorldIds];
    first.servers.push(...second.servers.map((group) => Object.assign(group, { comp: 'vq' })));
    first.notice = second.notice ?? first.notice;
  }

  /** Reads the address of the latest pictures from a version file. */
  async getWxWebResRoot(url: string): Promise<void> {
    const { version } = await askJson({ url });
    constantRes.wxWebResRoot = `${constantRes.root}${version}/`;
  }

  // ---- payment

  /** Whether a purchase has begun whose payment page the app doesn't show yet. */
  get isOrdering(): boolean {
    return performance.now() < this.orderingUntil;
  }

  /** Creates an order at the payment service, and lets the app collect the money. */
  pay({ data, success, fail }: PayRequest): void {
    this.orderingUntil = Number.POSITIVE_INFINITY;
    this._getOrderId(data.goodsId, data.uid, data.sid, (isOrdered, text) => {
      const order = isOrdered ? parseRecord(text) : undefined;
      this.orderingUntil = order ? performance.now() + COVERING_MS : 0;
      if (!order) fail({ tipMessage: isOrdered ? '解析接口数据失败' : text });
      else {
        this.payNatively(order).then(success, ({ errcode, errmsg: err }) =>
          fail(errcode === OVERTAKEN ? { err } : { tipMessage: '充值失败', err }),
        );
      }
    });
  }

  /** Starts the payment in the app. Rejects with the app's answer. */
  private async payNatively(order: object): Promise<void> {
    const { vipLevel, camp, diamond, ctime: roleCreateTime } = globalThis.gameState!.hero!;
    const player = { vipLevel, camp, diamond, roleCreateTime };
    const result = await globalThis
      .vq!.plat.pay({ ...order, count: 1, ...player })
      .catch((failure) => failure);
    if (result.errcode !== 0) throw result;
  }

  _getOrderId(
    goodsId: string | number,
    roleId: string | number,
    serverId: string | number,
    callback: PreOrderCallback,
  ): void {
    const order = { produce: goodsId, uid: roleId, server: serverId };
    this.preOrder(order).then(
      (prepayId) => callback(true, prepayId),
      (message) => callback(false, message),
    );
  }

  /** Creates the order for the app. An expired login is renewed once. */
  private async preOrder(order: PreOrder, isRenewed = false): Promise<string> {
    const reply = await this.askPreOrder(order);
    if (reply.sessionCheck === undefined || reply.sessionCheck === null) return reply.prepayId;
    if (isRenewed) throw 'session失效，请重新登录';
    // Log out first. Otherwise, the operator's framework would return the expired account.
    globalThis.vq!.logout();
    await withinLimit(this.login()).catch(() => {
      throw 'session失效，login失败，请重新登录';
    });
    return this.preOrder(order, true);
  }

  private async askPreOrder({ produce, uid, server }: PreOrder): Promise<any> {
    const { hero, serverVO } = globalThis.gameState!;
    const url = globalThis.vq?.gg.extcfg?.prePayUrl || this.orderIdUrl;
    const { code: openid, vqGameId: gameid, session, vqChannelId: platform } = this;
    const role = { role_name: hero?.name, role_level: hero?.level, server_name: serverVO?.name };
    const aggregator = this.zalikChannelId ? { poly_sdk_channel: this.zalikChannelId } : {};
    const data = {
      openid,
      produce,
      gameid,
      session,
      uid,
      server,
      platform,
      ...role,
      ...aggregator,
    };
    const reply = await withinLimit(askJson({ url, data })).catch(() => {
      throw '接口访问失败，请重试';
    });
    if (!reply) throw '接口返回有误，请重试';
    return reply;
  }

  urlRequest({ success, fail, ...request }: UrlRequest): void {
    askJson(request).then((data) => success({ data }), fail);
  }
}

interface PreOrder {
  produce: string | number;
  uid: string | number;
  server: string | number;
}

/** Rejects if the answer takes too long. An answer that comes later is ignored. */
function withinLimit<T>(answer: Promise<T>): Promise<T> {
  const limit = new Promise<never>((_, reject) => setTimeout(reject, ANSWER_LIMIT_MS));
  return Promise.race([answer, limit]);
}

function parseRecord(text: string): object | undefined {
  try {
    const value = JSON.parse(text);
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
}
