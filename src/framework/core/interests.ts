import { faults } from '#engine/faults';
import { off, on } from './Facade';

interface Interest {
  method: string;
  trigger: boolean;
  priority: number;
}

/** By prototype: the events that its methods want to hear. */
const declared = new WeakMap<object, Map<number, Interest>>();

/**
 * Makes a method the handler of an event: `@d_interest(Events.HERO_LEVEL_CHANGED) refresh()`. A screen hears it while it
 * is on the stage; services and singletons always do. With `trigger` the method is called when listening begins, too.
 * Each event has one method in a class.
 */
export function d_interest(eventId: number, trigger = false, priority = 0) {
  return (prototype: object, method: string): void => {
    const interests = declared.get(prototype) ?? new Map<number, Interest>();
    const other = interests.get(eventId)?.method;
    if (other) {
      const name = prototype.constructor.name;
      faults.report(new Error(`${name} hears event ${eventId} in ${method}, not in ${other} too.`));
    }
    declared.set(prototype, interests.set(eventId, { method, trigger, priority }));
  };
}

/** Begins to hear all events that the object's class and those below it have declared. */
export function startListening(host: object): void {
  forEachInterest(host, (eventId, handler, { trigger, priority }) => {
    on(eventId, handler, host, priority);
    if (trigger) handler.call(host);
  });
}

export function stopListening(host: object): void {
  forEachInterest(host, (eventId, handler) => off(eventId, handler, host));
}

function forEachInterest(
  host: object,
  visit: (eventId: number, handler: () => unknown, interest: Interest) => void,
): void {
  let prototype = Object.getPrototypeOf(host);
  while (prototype) {
    for (const [eventId, interest] of declared.get(prototype) ?? []) {
      visit(eventId, (host as Record<string, () => unknown>)[interest.method]!, interest);
    }
    prototype = Object.getPrototypeOf(prototype);
  }
}
