import type { ServerGroup, ServerVO } from '#framework/core/ServerVO';

/** Data about the player's account from the page, the game's distribution channel and the server list. */
export interface ExternalParams {
  /** Id of the account, which only a login can set. */
  uid: string;
  /** Name by which the game server knows the distribution channel. */
  pid: string;
  /** Base address of the game's files. */
  domain: string;
  sign: string;
  appid: number;
  token: string;
  gamekey: string;
  newPlayer: number;
  /** 1 if the account belongs to a game master. */
  gm?: number;
  lastId: string[];
  /** Ids of the servers on which the account has a role, the last played first. */
  lastWorldIds?: (number | string)[];
  /** Id of the server that the player chose last on this device. */
  lastWordId?: number | string;
  /** Server list as it was received. */
  servers: unknown[];
  /** All servers that the player can see, and the same servers by tab of the server list. */
  serversList?: ServerVO[];
  groupSvrList?: ServerGroup[];
  serverUrl?: string;
  wssHost?: string;
  env?: string;
}
