import { Core } from '#framework/core/Core';
import { traceRelease } from '#framework/log/log';

declare global {
  /** Where a page around the game hears of the role. */
  var reportRoleInfo: ((role: object) => void) | undefined;
}

/** The moments at which a role is reported. */
export type RoleReport = 1 | 2 | 3;

/** What pages around the game want to know. */
export const PlatformInterface = {
  /** The channel. Goods may have an id of their own there. */
  pid: 'dev',
  isLocal: false,

  init(): void {
    PlatformInterface.pid = Core.externalParams!.pid;
    PlatformInterface.isLocal = PlatformInterface.pid === 'dev';
  },

  /** 1: the account has a role, 2: it has been created, 3: it has logged in. */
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
};
