import { facade, type HostClass } from '#framework/core/Facade';
import { features } from './features';
import { HttpStep } from './start/HttpStep';

/** The services in the order in which they are made. */
// biome-ignore format: a list of ids reads best as a block
export const serviceOrder = [
  31, 36, 1, 35, 56, 21, 63, 23, 46, 26, 52, 58, 38, 20, 34, 42, 48, 65, 69, 44, 22, 47, 64, 71, 61, 5, 45, 24, 67,
  28, 17, 40, 50, 25, 33, 32, 2, 53, 12, 75, 76, 77, 73, 27, 74, 51, 66, 18, 7, 16, 13, 55, 6, 4, 68, 62, 19, 9, 72,
  11, 59, 29, 30, 10, 41, 70, 3, 37, 54, 57, 39, 60, 14,
];

/**
 * Makes all services, so that each hears its messages from now on, and lists the screens, which are made when they
 * first open.
 */
export class PreRegiest {
  constructor() {
    const services: Record<number, HostClass> = {};
    for (const feature of features) Object.assign(services, feature.services);
    for (const id of serviceOrder) {
      if (services[id]) facade.registerInlineProxy(services[id], id);
    }
    for (const { screens } of features) {
      for (const [id, type] of Object.entries(screens ?? {})) {
        facade.registerInlineMediator(type, Number(id));
      }
    }
    HttpStep.send(16);
  }
}
