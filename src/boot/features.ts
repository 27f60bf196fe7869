/** The game's second script: all that begins with the first connection. Each `feature.ts` of a folder exports one feature. */
import type { Feature } from '#ui/Feature';
import { addFeatures } from './steps';

type Modules = Record<string, Record<string, Feature>>;

/** These begin first, for the others stand on them. */
const shared: Modules = import.meta.glob('../ui/**/feature.ts', { eager: true });
const others: Modules = import.meta.glob(
  ['../{pve,growth,social,events}/**/feature.ts', './**/feature.ts'],
  { eager: true },
);

addFeatures(...Object.values({ ...shared, ...others }).flatMap((module) => Object.values(module)));
