/** Address with its scheme, such as https://pay.example, for official and test servers. Empty for that of the page. */
export interface Origins {
  official: string;
  test: string;
}

const ownOrigin: Origins = { official: '', test: '' };

const defaults = {
  /** Service for orders of payments, and for the reward for registering. */
  payment: ownOrigin,
  /** Service with the list of game servers. */
  gate: ownOrigin,
  /** Host of the gateway to the game servers, without a scheme. Empty if they are reached directly. */
  socketGateway: ownOrigin,
  /** Service that checks accounts of partners. */
  partnerGate: '',
  /** Service with the server list of partners. */
  partnerServers: '',
  /** Address of the game's pictures. Empty if they are beside the page. */
  resources: '',
  /** Game server for pages without a server list. */
  developmentServer: '127.0.0.1',
  /** Service that receives a report about each step of the game's start. Empty for none. */
  stepReports: '',
  token: 'developer-token',
  gamekey: 'developerkey',
};

type Settings = typeof defaults;

declare global {
  /** Set by a page before all scripts, to replace any of the settings. */
  var bootSettings: Partial<Settings> | undefined;
}

/** All addresses and keys that the game and the script of its distribution channel need at the start. */
export const settings: Settings = { ...defaults, ...globalThis.bootSettings };
