import { guard } from '#engine/faults';
import type { Feature } from '#ui/Feature';

/** All parts of the game. They come with its second script. */
export const features: Feature[] = [];

let arrive: () => void;
/** The player meets the start screen and logs in before there is any need of them. */
export const featuresArrived = new Promise<void>((resolve) => {
  arrive = resolve;
});

export function addFeatures(...all: Feature[]): void {
  features.push(...all);
  arrive();
}

/** Has each part do what it does at this moment. A part that fails costs the player that part only. */
export function runSteps(
  moment: 'firstConnection' | 'reconnected' | 'firstLogin' | 'leftServer',
): void {
  for (const feature of features) {
    if (feature[moment]) guard(feature[moment], feature);
  }
}
