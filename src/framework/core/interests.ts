import type { GameEvent } from '#engine/EventDispatcher';
import { faults, guard } from '#engine/faults';
import type { EventHandler } from './EventData';
import { off, on } from './Facade';

interface Interest {
  method: string;
  trigger: boolean;
  priority: number;
}

/** Events that the methods of a class handle, by prototype. */
const declared = new WeakMap<object, Map<number, Interest>>();

/**
 * Makes a method the handler of an event: `@d_interest(Events.HERO_LEVEL_CHANGED) refresh()`. Screens handle events
 * only while they are on the stage, services and singletons always. With `trigger`, the method is also called when
 * listening starts. A class can have one handler per event.
 */
export function d_interest<Id extends number, Trigger extends boolean = false>(
  eventId: Id,
  trigger = false as Trigger,
  priority = 0,
) {
  return <Method extends Trigger extends true ? () => unknown : EventHandler<Id>>(
    prototype: object,
    method: string,
    _descriptor?: TypedPropertyDescriptor<Method>,
  ): void => {
    const interests = declared.get(prototype) ?? new Map<number, Interest>();
    const other = interests.get(eventId)?.method;
    if (other) {
      const name = prototype.constructor.name;
      faults.report(new Error(`${name} hears event ${eventId} in ${method}, not in ${other} too.`));
    }
    declared.set(prototype, interests.set(eventId, { method, trigger, priority }));
  };
}

/** Starts to handle all events that the object's class and its base classes declare. */
export function startListening(host: object): void {
  forEachInterest(host, (eventId, handler, { trigger, priority }) => {
    on(eventId, handler, host, priority);
    if (trigger) handler.call(host);
  });
  tellMissed(host);
}

export function stopListening(host: object): void {
  forEachInterest(host, (eventId, handler) => off(eventId, handler, host));
}

/**
 * Latest data of the events that were dispatched before a screen was first shown, by the prototype of the screen's
 * class.
 */
const missed = new Map<object, Map<number, unknown>>();

/** Stores the events that a screen handles until the screen is first shown, and then passes them to it. */
export function keepEvents({ prototype }: { prototype: object }): void {
  const events = new Map<number, unknown>();
  missed.set(prototype, events);
  forEachInterest(Object.create(prototype), (eventId) => on(eventId, keep, events));
}

function keep(this: Map<number, unknown>, { type, data }: GameEvent): void {
  this.delete(Number(type));
  this.set(Number(type), data);
}

function tellMissed(host: object): void {
  const prototype = Object.getPrototypeOf(host);
  const events = missed.get(prototype);
  if (!events) return;
  missed.delete(prototype);
  const handlers = new Map<number, (event: Partial<GameEvent>) => unknown>();
  forEachInterest(host, (eventId, handler) => {
    off(eventId, keep, events);
    handlers.set(eventId, handler);
  });
  for (const [type, data] of events) guard(handlers.get(type)!, host, [{ type, data }]);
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
