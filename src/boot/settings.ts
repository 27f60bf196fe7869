/** An origin with its scheme, such as https://pay.example; empty: the page's own. */
export interface Origins {
  official: string;
  test: string;
}

const ownOrigin: Origins = { official: '', test: '' };

const defaults = {
  /** Pre-orders of payments, and the rewards for registering. */
  payment: ownOrigin,
  /** The list of game servers. */
  gate: ownOrigin,
  /** The host of the gateway to the game servers, without a scheme; empty: they are reached directly. */
  socketGateway: ownOrigin,
  /** Where partners' accounts are checked. */
  partnerGate: '',
  /** Where their list of servers comes from. */
  partnerServers: '',
  /** Where the game's pictures lie; empty: beside the page. */
  resources: '',
  /** The game server of a page that has no list of them. */
  developmentServer: '127.0.0.1',
  /** Where the steps of each player's start are collected; empty: nowhere. */
  stepReports: '',
  token: 'developer-token',
  gamekey: 'developerkey',
};

type Settings = typeof defaults;

declare global {
  /** A page sets this before all scripts, to replace any of the settings. */
  var bootSettings: Partial<Settings> | undefined;
}

/** Every address and key that the start of the game and the channel adapter are built with. */
export const settings: Settings = { ...defaults, ...globalThis.bootSettings };
