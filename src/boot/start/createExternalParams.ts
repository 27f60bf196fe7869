import { Core } from '#framework/core/Core';
import { settings } from '../settings';
import { channelId } from './channelId';
import type { ExternalParams } from './ExternalParams';

const { token, gamekey, developmentServer } = settings;

/** Returns the parameters of an account that has not logged in yet. */
export function createExternalParams(): ExternalParams {
  const server = { name: '双线1服', id: 1, ip: developmentServer, port: 9002 };
  return {
    servers: [{ ...server, inMaintenance: 1, isNew: 1, hot: 1, isHidden: 0 }],
    lastId: ['0'],
    uid: '',
    domain: globalThis.constantRes.wxWebResRoot,
    sign: 'sign',
    pid: channelId(),
    appid: 0,
    token,
    gamekey,
    newPlayer: 1,
  };
}

/** Sets the account's parameters, which the game and the script of its distribution channel read. */
export function setExternalParams(params: ExternalParams): void {
  Core.externalParams = params;
  globalThis.externalParam = params;
}
