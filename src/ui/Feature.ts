import type { HostClass } from '#framework/core/Facade';
import type { ServiceClasses } from '#framework/core/ServiceClasses';

/**
 * Everything that a part of the game registers at the start. The ids are those of `ServiceId`, `ScreenId` and `Badge`.
 *
 * Models and table indexes are fetched with `singleton` where they are used. They must not be used before the first
 * login, because there are no tables yet.
 */
export interface Feature {
  services?: { readonly [Id in keyof ServiceClasses]?: HostClass<ServiceClasses[Id]> };
  /**
   * Screens by id. Classes given by name are loaded after the first map, all in one script; only screens that are
   * visible together with that map are given as a class.
   */
  screens?: Readonly<Record<number, HostClass | string>>;
  /** Checks for red dots, by badge id: `{ [Badge.MAIL]: () => singleton(MailModel).hasGifts() }`. */
  badges?: Readonly<Record<number, () => unknown>>;
  /** Called once, after the first connection, when all services exist. */
  firstConnection?(): void;
  /** Called after each reconnect, before the login. */
  reconnected?(): void;
  /** Called once, after the first login, when the tables are loaded. */
  firstLogin?(): void;
  /**
   * Called when the player has returned to the choice of servers. Removes the hero and the map with its units.
   * Everything else may stay, because the page reloads for another role.
   */
  leftServer?(): void;
}
