import { proxyCall } from '#framework/core/Facade';
import type { ServiceArgs, ServiceMethod } from '#framework/core/ServiceClasses';
import type { ServiceId } from '#framework/core/ServiceId';

/** Name of a method that sends a request, with its arguments if it has any. */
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

/**
 * Calls the methods of a service. Each call has its own callback, because equal ones would be merged while the service
 * is getting ready.
 */
function send([serviceId, ...requests]: RequestStep): void {
  proxyCall(serviceId, (service: object) => {
    for (const request of requests) {
      const [sender, ...args] = typeof request === 'string' ? [request] : request;
      (service as Senders)[sender]!(...args);
    }
  });
}
