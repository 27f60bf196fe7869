import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { traceRelease } from '#framework/log/log';
import { RequestLimit } from '#framework/net/RequestLimit';
import { showClientTips } from '#framework/tips/SystemTips';
import { UrlParamUtil } from '#framework/util/UrlParamUtil';
import { md5 } from '#framework/values/md5';
import { substitute } from '#framework/values/texts';
import { ConfigUtils } from '#tables/ConfigUtils';
import { quorlaPay } from './partnerApp';

declare global {
  // Functions that a surrounding page may provide.
  var reportRoleInfo: ((role: object) => void) | undefined;
  var reportCreateRole: ((role: object) => void) | undefined;
  var reportSelectServer: ((server: object) => void) | undefined;
  var doShared: ((share: object, callback: () => void) => void) | undefined;
}

interface Goods {
  goodsId: string;
  name: string;
  /** Price in yuan. */
  amount: number;
  type: number;
  subType: number;
}

const SECOND = 1000;

/**
 * Occasion of a report about the role. 1: the account already has a role; 2: the role has been created; 3: it has
 * logged in.
 */
export type RoleReport = 1 | 2 | 3;

/** Calls functions of the page that surrounds the game, if the page provides them. */
export const PlatformInterface = {
  /** Id of the distribution channel, such as an app store. Some channels have ids of their own for goods. */
  pid: 'dev',
  isLocal: false,

  init(): void {
    PlatformInterface.pid = Core.externalParams!.pid;
    PlatformInterface.isLocal = PlatformInterface.pid === 'dev';
  },

  /**
   * Reports the role to the surrounding page. `type` is the occasion: 1 if the account already has a role, 2 after the
   * role's creation, 3 after its login.
   */
  reportRoleInfo(type: RoleReport): void {
    const hero = Core.hero!;
    const server = Core.serverVO!;
    const { gamekey, uid } = Core.externalParams!;
    const { camp } = hero;
    const role = {
      type,
      serverid: server.id,
      servername: server.name,
      roleid: hero.id,
      rolename: hero.name,
      rolelevel: hero.level,
      account: uid,
      moneynum: hero.coin,
      rolecreatetime: '角色创时间',
      professionid: '1',
      profession: 'NAN',
      vip: hero.vipLevel,
      power: hero.power,
      partyid: camp,
      partyname: camp,
      partyroleid: camp,
      partyrplename: camp,
      friendlist: [],
    };
    traceRelease('reportRoleInfo', role);
    globalThis.reportRoleInfo?.({ ...role, appkey: gamekey });
  },

  reportLogin(): void {
    const { appid, uid } = Core.externalParams!;
    const login = { app_id: appid, open_id: uid, server: Core.serverVO!.id, action: 'login' };
    if (PlatformInterface.isLocal) globalThis.reportCreateRole?.(login);
  },

  reportCreateRole({ id, name }: { id: number; name: string }): void {
    const role = { ...serverRecord(), role_id: id, nickname: name };
    if (PlatformInterface.isLocal) globalThis.reportCreateRole?.(role);
  },

  reportSelectServer(): void {
    globalThis.reportSelectServer?.(serverRecord());
  },

  toShare(_type: number, callback: () => void): void {
    const title = 'QelmoraH5';
    globalThis.doShared?.({ title, desc: title, imageUrl: '' }, callback);
  },

  get isOpenShared(): boolean {
    return Core.externalParams!.gm !== 0 && PlatformInterface.isLocal;
  },

  /** Lets a partner's app collect the money, at most once a second. */
  toPay({ goodsId, name, amount, type, subType }: Goods): void {
    if (!RequestLimit.check('limit_pay_time', SECOND)) return;
    const cents = 100 * amount;
    const time = Math.floor((Global.now + SECOND) / SECOND);
    const { uid } = Core.externalParams!;
    const order = [PlatformInterface.pid, Core.serverVO!.id, uid, Core.hero!.id, time];
    quorlaPay(goodsId, name, cents, [...order, type, subType, cents].join(','), '');
  },

  /** Lets the payment service sign an order. */
  async requestToServerAcquireSign(
    query: string,
    sign: string,
    callback: (data: unknown) => void,
    asJson = false,
  ): Promise<void> {
    const { signUrl } = singleton(ConfigUtils).payParam;
    if (!signUrl) {
      traceRelease('not found signUrl');
      return;
    }
    const url = substitute(signUrl, PlatformInterface.pid);
    try {
      const response = asJson
        ? await fetch(url, { method: 'POST', body: query })
        : await fetch(`${url}?${query}&sign=${sign}`, { method: 'POST' });
      const { code, data } = await response.json();
      if (code === 1) callback(data);
      else showClientTips('充值验证失败');
    } catch (error) {
      traceRelease(`sign: ${error}`);
    }
  },

  getMd5Values: (values: Record<string, unknown>): string => md5(UrlParamUtil.getUrlparams(values)),
};

function serverRecord(): { server_id: number; server_name: string } {
  const { id, name } = Core.serverVO!;
  return { server_id: id, server_name: name };
}
