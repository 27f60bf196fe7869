import { type Listener, Signal, type SignalBinding } from './Signal';

interface Subscription {
  event: string;
  listener: Listener;
  target: unknown;
  binding: SignalBinding;
}

/** Named notifications. Each listener is registered only once per event. */
export class NotificationBus {
  /** Lists of listeners, with the names of their events. A list without an event can be reused for a new event. */
  private readonly signals: { event?: string; signal: Signal }[] = [];
  private subscriptions: Subscription[] = [];

  on(event: string, listener: Listener, target?: unknown): SignalBinding {
    const known = this.find(event, listener, target);
    if (known) return known.binding;
    const binding = this.createBinding(event, listener, target);
    this.subscriptions.push({ event, listener, target, binding });
    return binding;
  }

  off(event: string, listener: Listener, target?: unknown): void {
    const known = this.find(event, listener, target);
    if (!known) return;
    this.subscriptions = this.subscriptions.filter((subscription) => subscription !== known);
    this.removeBinding(known.binding);
  }

  /** Calls the listeners with the name of the event, followed by the arguments. */
  emit(event: string, ...args: unknown[]): void {
    this.signalOf(event)?.signal.dispatch(event, ...args);
  }

  createBinding(event: string, listener: Listener, target?: unknown): SignalBinding {
    let entry = this.signalOf(event) ?? this.signalOf(undefined);
    if (!entry) this.signals.push((entry = { signal: new Signal() }));
    entry.event = event;
    return entry.signal.add(listener, target);
  }

  removeBinding(bindings: SignalBinding | SignalBinding[]): void {
    for (const binding of [bindings].flat().reverse()) {
      binding.detach();
      const entry = this.signals.find(({ signal }) => signal === binding.getSignal());
      if (entry && entry.signal.getNumListeners() === 0) entry.event = undefined;
    }
  }

  private signalOf(event: string | undefined): { event?: string; signal: Signal } | undefined {
    return this.signals.findLast((entry) => entry.event === event);
  }

  private find(event: string, listener: Listener, target: unknown): Subscription | undefined {
    return this.subscriptions.find(
      (known) => known.event === event && known.listener === listener && known.target === target,
    );
  }
}
