import { guard } from '#engine/faults';
import { facade, type HostClass } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { badgeManage } from '#ui/badges/BadgeManage';
import { loadScreenClass } from './laterScreens';
import { HttpStep } from './start/HttpStep';
import { features } from './steps';

/**
 * Creates all services, which handle messages from then on, and registers all screens, which are created when they
 * first open. A service that fails is left out.
 */
export class PreRegiest {
  constructor() {
    const services: Record<number, HostClass> = {};
    for (const feature of features) Object.assign(services, feature.services);
    for (const id of Object.values(ServiceId)) {
      if (services[id]) guard(facade.registerInlineProxy, facade, [services[id], id]);
    }
    facade.loadScreenClass = loadScreenClass;
    for (const { screens, badges } of features) {
      for (const [id, type] of Object.entries(screens ?? {})) {
        facade.registerInlineMediator(type, Number(id));
      }
      for (const [id, check] of Object.entries(badges ?? {})) {
        badgeManage.registUpdate(Number(id), check);
      }
    }
    HttpStep.send(16);
  }
}
