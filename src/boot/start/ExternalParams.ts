import type { ServerGroup, ServerVO } from '#framework/core/ServerVO';

/** What the page, the channel and the server list say about the player's account. */
export interface ExternalParams {
  /** The account's id. It only ever comes from a login. */
  uid: string;
  /** The channel, as the game server knows it. */
  pid: string;
  /** The root of the game's files. */
  domain: string;
  sign: string;
  appid: number;
  token: string;
  gamekey: string;
  newPlayer: number;
  /** 1 for game masters. */
  gm?: number;
  lastId: string[];
  /** The servers on which the account has a role, the last played first. */
  lastWorldIds?: (number | string)[];
  /** The server that the player chose last on this device. */
  lastWordId?: number | string;
  /** The gate's list as it came. */
  servers: unknown[];
  /** All servers that the player may see, and the same by group. */
  serversList?: ServerVO[];
  groupSvrList?: ServerGroup[];
  serverUrl?: string;
  wssHost?: string;
  env?: string;
}
