/**
 * The game's second script, which contains all features. It runs after the first connection. Each file `feature.ts`
 * exports a feature.
 */
import type { Feature } from '#ui/Feature';
import { addFeatures } from './steps';

type Modules = Record<string, Record<string, Feature>>;

/** Features that others depend on, so they start first. */
const shared: Modules = import.meta.glob('../ui/**/feature.ts', { eager: true });
const others: Modules = import.meta.glob(
  ['../{pve,growth,social,events}/**/feature.ts', './**/feature.ts'],
  { eager: true },
);

addFeatures(...Object.values({ ...shared, ...others }).flatMap((module) => Object.values(module)));
