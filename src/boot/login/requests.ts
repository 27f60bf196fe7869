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

/** Returns one function per service, which sends its requests. */
export const senders = (steps: readonly RequestStep[]): (() => void)[] =>
  steps.map((step) => () => send(step));

/** Passes a new callback each time: equal ones would merge while a service is getting ready. */
function send([serviceId, ...requests]: RequestStep): void {
  proxyCall(serviceId, (service: object) => {
    for (const request of requests) {
      const [sender, ...args] = typeof request === 'string' ? [request] : request;
      (service as Senders)[sender]!(...args);
    }
  });
}
