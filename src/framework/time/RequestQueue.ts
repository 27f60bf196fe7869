import { tickMgr } from '../clock/tickMgr';
import { Core } from '../core/Core';
import { Events } from '../core/Events';
import { on, proxyCall } from '../core/Facade';

/** The name of a sender, with its arguments if it takes any. */
type Request = string | readonly [sender: string, ...args: unknown[]];
export type RequestStep = readonly [serviceId: number, ...requests: Request[]];

/**
 * Asks services for their state, one service a frame. A round that a dying connection may have swallowed runs again
 * after the next login.
 */
export class RequestQueue {
  private steps: readonly RequestStep[] = [];
  private waiting: RequestStep[] = [];
  private unanswered = false;
  private lost = false;
  private receivedAtEnd = 0;

  constructor(private readonly onEnd: () => void = () => {}) {
    on(Events.SOCKET_CLOSED, this.noteLoss, this);
    on(Events.SOCKET_ERROR, this.noteLoss, this);
    on(Events.LOGIN_COMPLETED, this.repeatLost, this);
  }

  start(steps: readonly RequestStep[]): void {
    this.steps = steps;
    this.waiting = [...steps];
    this.unanswered = true;
    this.lost = false;
    tickMgr.add(this.next, this);
  }

  private next(): void {
    const step = this.waiting.shift();
    if (step) {
      ask(step);
      this.receivedAtEnd = Core.socket?.received ?? 0;
    } else {
      tickMgr.remove(this.next, this);
      // The connection may have been gone before the round began.
      if (Core.socket?.contented === false) this.lost = true;
      this.onEnd();
    }
  }

  private noteLoss(): void {
    if (!this.unanswered) return;
    const finished = !tickMgr.has(this.next, this);
    this.lost = !finished || Core.socket?.received === this.receivedAtEnd;
    this.unanswered = this.lost;
    tickMgr.remove(this.next, this);
  }

  private repeatLost(): void {
    if (this.lost) this.start(this.steps);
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
