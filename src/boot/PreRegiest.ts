import { facade, type HostClass } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { HttpStep } from './start/HttpStep';
import { features } from './steps';

/**
 * Makes all services, so that each hears its messages from now on, and lists the screens, which are made when they
 * first open.
 */
export class PreRegiest {
  constructor() {
    const services: Record<number, HostClass> = {};
    for (const feature of features) Object.assign(services, feature.services);
    for (const id of Object.values(ServiceId)) {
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
