/** Support for apps of partners, which log in their players, handle payments and get reports of the role. */
import { Core } from '#framework/core/Core';
import { trace } from '#framework/log/log';
import { ClientVersionDB } from '#tables/texts/ClientVersionDB';
import { settings } from '../settings';
import { createExternalParams, setExternalParams } from '../start/createExternalParams';

const PARTNER = 'quorla';
const GATE = '/gate/quorla/login.aspx';
const FORM = 'application/x-www-form-urlencoded';

export const RoleAction = { LOGIN: '1', LEVEL_UP: '2', CREATED: '3' } as const;

/** Tells the app that the page is ready, and waits for the player's login data. */
export function setExternalInterfaces(): void {
  const bridge = globalThis.ExternalInterface;
  bridge?.addCallback('nativeToEgretLogin', httpSend);
  bridge?.call('egretInitComplete', '');
}

/**
 * Sends the login data of a partner's app to a service that checks them. The data only become the query of the
 * service's address, so they can't lead to another server.
 */
export async function httpSend(loginData: string): Promise<void> {
  const url = new URL(GATE, settings.partnerGate || location.origin);
  url.search = loginData;
  try {
    const request = { method: 'POST', credentials: 'omit', headers: { 'content-type': FORM } };
    const response = await fetch(url, request as RequestInit);
    if (response.status === 200) initExternalParam(await response.json());
  } catch (error) {
    trace('partner login', error);
  }
}

function initExternalParam(reply: Record<string, any>): void {
  const { lastId, uid, sign, pid, lastWorldIds, newPlayer, servers } = reply;
  const account = { lastId, uid, sign, pid, lastWorldIds, newPlayer, servers };
  const serverUrl = settings.partnerServers;
  setExternalParams({ ...createExternalParams(), domain: '', serverUrl, ...account });
}

export function quorlaPay(
  itemId: string,
  itemName: string,
  amount: number,
  callbackInfo: string,
  params: string,
): void {
  const order = { itemId, itemName, amount, callbackInfo, params };
  globalThis.ExternalInterface?.call('quorlaPay', JSON.stringify(order));
}

export function dataReport(action: (typeof RoleAction)[keyof typeof RoleAction]): void {
  if (Core.externalParams?.pid !== PARTNER) return;
  const { id, name, camp, level, vipLevel, diamond } = Core.hero!;
  const { id: zoneId, name: zoneName } = Core.serverVO!;
  const isNew = action === RoleAction.CREATED;
  const report = {
    ROLE_NAME: name,
    ROLE_ID: `${id}`,
    ZONE_NAME: zoneName,
    PARTY_NAME: isNew ? '' : camp,
    ZONE_ID: `${zoneId}`,
    ACTION: action,
    ROLE_LEVEL: `${level}`,
    VIP: isNew ? '0' : `${vipLevel}`,
    BALANCE: `${diamond}`,
  };
  globalThis.ExternalInterface?.call('dataReport', JSON.stringify(report));
}

/** Opens the page with the latest version of the app. */
export function openWebToUpdateVersion(): void {
  globalThis.ExternalInterface?.call('openWebToUpdateVersion', ClientVersionDB.getValue(1) ?? '');
}
