/** Services of the operator. Each may have a server of its own. */
export type ServiceName =
  'gamelog' | 'cloud' | 'login' | 'share' | 'stat' | 'notify' | 'mail' | 'recharge' | 'games';

/**
 * Address with its scheme, such as https://login.example, for official and test services. Empty for that of the page.
 */
interface ServiceOrigins {
  official: string;
  test: string;
}

export interface PlatformSettings {
  services: Record<ServiceName, ServiceOrigins>;
  /** Picture for players who have no portrait of their own. */
  defaultAvatar: string;
}

declare global {
  /** Set by a page before the framework loads, to replace any of the settings. */
  var vqSettings:
    | { services?: Partial<PlatformSettings['services']>; defaultAvatar?: string }
    | undefined;
}

const ownOrigin: ServiceOrigins = { official: '', test: '' };

const silhouette =
  "data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 8 8'>" +
  "<circle cx='4' cy='3' r='2'/><path d='M0 8a4 3 0 0 1 8 0'/></svg>";

/** All addresses that the framework uses. */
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

/** Returns the address of a service. */
export function serviceAddress(name: ServiceName, official: boolean, developer = false): string {
  const { official: live, test } = settings.services[name];
  return `${official ? live : test}/webapp/index.php${developer ? '?publish_env=dev' : ''}`;
}
