/** The game's second script: all that begins with the first connection. */
import type { Feature } from './Feature';
import { addFeatures } from './steps';

/** Each `feature.ts` of a folder exports one feature. */
const modules = import.meta.glob<Record<string, Feature>>('../*/**/feature.ts', { eager: true });

addFeatures(...Object.values(modules).flatMap((module) => Object.values(module)));
