import type { HostClass } from '#framework/core/Facade';

/** What one part of the game brings to the start. The ids of services and screens are fixed. */
export interface Feature {
  services?: Readonly<Record<number, HostClass>>;
  screens?: Readonly<Record<number, HostClass>>;
  /** Once, when the first connection stands and all services are there. The tables are not, yet. */
  firstConnection?(): void;
  /** Whenever a lost connection is there again, before the login. */
  reconnected?(): void;
  /** Once, when the first role has logged in. */
  firstLogin?(): void;
  /**
   * The player is back at the choice of servers: the hero and the map with its units have to go. Nothing else has, for
   * another role begins with a new page.
   */
  leftServer?(): void;
}
