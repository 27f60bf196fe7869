import { tickMgr } from '../clock/tickMgr';
import { proxyCall } from '../core/Facade';

/** The name of a sender, with its arguments if it takes any. */
type Request = string | readonly [sender: string, ...args: unknown[]];
export type RequestStep = readonly [serviceId: number, ...requests: Request[]];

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
  proxyCall(serviceId, (service: Record<string, (...args: unknown[]) => void>) => {
    for (const request of requests) {
      const [sender, ...args] = typeof request === 'string' ? [request] : request;
      service[sender]!(...args);
    }
  });
}
