import type { LiveOf } from '#engine/ui/layout';
import type { PanelSettings } from '#framework/modules/AsyncPanel';
import type { Mediator } from '#framework/modules/Mediator';
import { screen } from '#framework/modules/screen';
import { packages as gamePackages } from '#layouts/packages.generated';

/** UI packages with the layouts of the test page's screens. */
export const packages = {
  fixtureMain: () => import('./layouts/main'),
  fixtureSocial: () => import('./layouts/social'),
  fixtureShop: () => import('./layouts/shop'),
  fixtureShared: () => import('./layouts/shared'),
};
Object.assign(gamePackages, packages);

type Packages = typeof packages;
type Items<P extends keyof Packages> = Awaited<ReturnType<Packages[P]>>;

/** Creates the base class of a screen on the test page, as `screen` does for the game's screens. */
export const fixture = screen as unknown as <
  P extends keyof Packages,
  C extends keyof Items<P> & string,
>(
  packageName: P,
  component: C,
  settings?: PanelSettings,
) => new (
  id: number | string,
) => Mediator<LiveOf<Items<P>[C]>>;
