/** The operator's services that answer on a host of their own. */
export type ServiceName =
  'gamelog' | 'cloud' | 'login' | 'share' | 'stat' | 'notify' | 'mail' | 'recharge' | 'games';

/** An origin with its scheme, such as https://login.example; empty: the page's own. */
interface ServiceOrigins {
  official: string;
  test: string;
}

export interface PlatformSettings {
  services: Record<ServiceName, ServiceOrigins>;
  /** The picture of players who have none. */
  defaultAvatar: string;
}

declare global {
  /** A page sets this before the framework loads, to replace any of the settings. */
  var vqSettings:
    | { services?: Partial<PlatformSettings['services']>; defaultAvatar?: string }
    | undefined;
}

const ownOrigin: ServiceOrigins = { official: '', test: '' };

const silhouette =
  "data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 8 8'>" +
  "<circle cx='4' cy='3' r='2'/><path d='M0 8a4 3 0 0 1 8 0'/></svg>";

/** Every address that the framework is built with. */
export const settings: PlatformSettings = {
  services: {
    gamelog: ownOrigin,
    cloud: ownOrigin,
    login: ownOrigin,
    share: ownOrigin,
    stat: ownOrigin,
    notify: ownOrigin,
    mail: ownOrigin,
    recharge: ownOrigin,
    games: ownOrigin,
    ...globalThis.vqSettings?.services,
  },
  defaultAvatar: globalThis.vqSettings?.defaultAvatar ?? silhouette,
};

/** Where the actions of a service are asked for. */
export function serviceAddress(name: ServiceName, official: boolean, developer = false): string {
  const { official: live, test } = settings.services[name];
  return `${official ? live : test}/webapp/index.php${developer ? '?publish_env=dev' : ''}`;
}
