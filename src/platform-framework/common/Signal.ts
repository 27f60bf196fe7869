import { guard } from '../faults';

export type Listener = (...args: any[]) => void;

export interface SignalBinding {
  getSignal(): Signal;
  detach(): void;
}

/** A list of listeners that are called together. */
export class Signal {
  private readonly calls = new Map<SignalBinding, Listener>();

  add(listener: Listener, context?: unknown): SignalBinding {
    const binding: SignalBinding = {
      getSignal: () => this,
      detach: () => this.calls.delete(binding),
    };
    this.calls.set(binding, listener.bind(context));
    return binding;
  }

  dispatch(...args: unknown[]): void {
    for (const call of [...this.calls.values()]) guard(() => call(...args));
  }

  getNumListeners(): number {
    return this.calls.size;
  }
}
