import { tickMgr } from '#framework/clock/tickMgr';
import { proxyCall } from '#framework/core/Facade';
import type { ServiceArgs, ServiceMethod } from '#framework/core/ServiceClasses';
import type { ServiceId } from '#framework/core/ServiceId';

/** The name of a sender, with its arguments if it takes any. */
type Request<Id> =
  | ServiceMethod<Id>
  | {
      [Sender in ServiceMethod<Id>]: readonly [Sender, ...ServiceArgs<Id, Sender>];
    }[ServiceMethod<Id>];
type StepOf<Id> = Id extends number ? readonly [serviceId: Id, ...requests: Request<Id>[]] : never;
export type RequestStep = StepOf<(typeof ServiceId)[keyof typeof ServiceId]>;

type Senders = Record<string, (...args: unknown[]) => void>;

/** Asks services for their state, one service a frame. */
export class RequestQueue {
  private waiting: RequestStep[] = [];

  constructor(private readonly onEnd: () => void = () => {}) {}

  /** A round that still runs begins anew. */
  start(steps: readonly RequestStep[]): void {
    this.waiting = [...steps];
    tickMgr.add(this.next, this);
  }

  private next(): void {
    const step = this.waiting.shift();
    if (step) {
      ask(step);
      return;
    }
    tickMgr.remove(this.next, this);
    this.onEnd();
  }
}

/** A new callback each time: equal ones would merge while a service is getting ready. */
function ask([serviceId, ...requests]: RequestStep): void {
  proxyCall(serviceId, (service: object) => {
    for (const request of requests) {
      const [sender, ...args] = typeof request === 'string' ? [request] : request;
      (service as Senders)[sender]!(...args);
    }
  });
}
