import type { HostClass } from '#framework/core/Facade';
import type { ServiceClasses } from '#framework/core/ServiceClasses';

/**
 * What one part of the game brings to the start. The ids are those of `ServiceId`, `ScreenId` and `Badge`.
 *
 * Models and tables' indexes are fetched with `singleton` where they are used. Before the first login there are no tables,
 * and whatever needs them fails.
 */
export interface Feature {
  services?: { readonly [Id in keyof ServiceClasses]?: HostClass<ServiceClasses[Id]> };
  /** Classes by name come after the first map, all in one script; only what shows with that map is named by itself. */
  screens?: Readonly<Record<number, HostClass | string>>;
  /** Whether there is something to do: `{ [Badge.MAIL]: () => singleton(MailModel).hasGifts() }`. */
  badges?: Readonly<Record<number, () => unknown>>;
  /** Once, when the first connection stands and all services are there. */
  firstConnection?(): void;
  /** Whenever a lost connection is there again, before the login. */
  reconnected?(): void;
  /** Once, when the first role has logged in and the tables are there. */
  firstLogin?(): void;
  /**
   * The player is back at the choice of servers: the hero and the map with its units have to go. Nothing else has, for
   * another role begins with a new page.
   */
  leftServer?(): void;
}
