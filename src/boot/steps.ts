import { guard } from '#engine/faults';
import type { Feature } from '#ui/Feature';

/** All features, which are registered by the game's second script. */
export const features: Feature[] = [];

let arrive: () => void;
/** Resolves when the features have loaded. The player sees the start screen and logs in before that. */
export const featuresArrived = new Promise<void>((resolve) => {
  arrive = resolve;
});

export function addFeatures(...all: Feature[]): void {
  features.push(...all);
  arrive();
}

/** Calls the given method of all features that have it. An error in one feature does not affect the others. */
export function runSteps(
  moment: 'firstConnection' | 'reconnected' | 'firstLogin' | 'leftServer',
): void {
  for (const feature of features) {
    if (feature[moment]) guard(feature[moment], feature);
  }
}
