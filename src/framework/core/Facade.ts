import { EventDispatcher, type Handler } from '#engine/EventDispatcher';
import { faults } from '#engine/faults';
import type { ModuleManager as Manager } from '../modules/ModuleManager';
import { ModuleState } from '../modules/ModuleState';
import type { IAsync } from './AsyncHelper';
import type { DispatchArgs, EventHandler } from './EventData';
import type { ScreenArgs, ScreenMethod } from './ScreenClasses';
import type { ServiceArgs, ServiceMethod, ServiceOf } from './ServiceClasses';

/** A service or a screen controller, as the registry sees it. */
export interface Host extends IAsync {
  readonly name: number | string;
  checkInject(): void;
  init(): void;
  onRegister(): void;
  onRemove(): void;
}

/** The part of the screen manager that is available through `facade.mm`. */
export type ModuleManager = Pick<Manager, 'init' | 'toggle' | 'isModuleOpened' | 'getCfg'> &
  Partial<Pick<Manager, 'open' | 'shown'>>;

export type HostClass<T extends Host = Host> = new (id: number) => T;

interface Entry {
  /** A class, or the name of one whose code isn't loaded yet. */
  type: HostClass | string;
  name: number;
  host?: Host;
}

/** The event bus between features, and the registry of services and screens by id. */
export class Facade extends EventDispatcher {
  /** Loads the class of a screen that was registered by name. Set at start-up. */
  loadScreenClass: (className: string) => Promise<HostClass> = (className) =>
    Promise.reject(new Error(`There is no screen "${className}".`));
  private readonly _proxys = new Map<number, Entry>();
  private readonly _mediators = new Map<number, Entry>();
  private _mm: ModuleManager | undefined;

  get mm(): ModuleManager | undefined {
    return this._mm;
  }

  bindModuleManager(manager: ModuleManager): void {
    manager.init();
    this._mm = manager;
  }

  /** Registers a service and creates it at once, or on first use if `deferred` is set. */
  registerInlineProxy(type: HostClass, id: number, deferred = false): void {
    const entry: Entry = { type, name: id };
    this._proxys.set(id, entry);
    if (!deferred) getOrCreateHost(entry);
  }

  /** Registers a screen, which is created on first use. If `type` is a name, the code of the class is loaded then, too. */
  registerInlineMediator(type: HostClass | string, id: number): void {
    this._mediators.set(id, { type, name: id });
  }

  getProxy<Id extends number>(
    id: Id,
    callback: (service: ServiceOf<Id>, ...args: any[]) => unknown,
    receiver?: unknown,
    ...args: unknown[]
  ): void {
    callWhenReady(this._proxys.get(id), callback, receiver, args);
  }

  getMediator(id: number, callback: Function, receiver?: unknown, ...args: unknown[]): void {
    const entry = this._mediators.get(id);
    if (typeof entry?.type !== 'string') {
      callWhenReady(entry, callback, receiver, args);
      return;
    }
    this.loadScreenClass(entry.type)
      .then((type) => {
        entry.type = type;
        callWhenReady(entry, callback, receiver, args);
      })
      .catch((error) => faults.report(error));
  }

  /** Returns the service even if it isn't ready yet. */
  getOrCreateProxy(id: number): Host | undefined {
    const entry = this._proxys.get(id);
    return entry && getOrCreateHost(entry);
  }

  getProxySync<Id extends number>(id: Id): ServiceOf<Id> | undefined {
    return this._proxys.get(id)?.host as ServiceOf<Id> | undefined;
  }

  getMediatorSync<T extends Host = Host>(id: number): T | undefined {
    return this._mediators.get(id)?.host as T | undefined;
  }

  hasMediator(id: number): boolean {
    return this._mediators.has(id);
  }

  /**
   * Opens the screen and calls back once it is ready, unless it has been closed or refused by then. The screen is opened
   * before its code has loaded, so that another one which the player taps in the meantime replaces it.
   */
  getMediatorShow(id: number, callback: Function, receiver?: unknown, ...args: unknown[]): void {
    this.toggle(id, 1);
    // Create a new function for each call: if the same callback waited twice, only the last arguments would be kept.
    this.getMediator(id, (mediator: Host) => {
      if (this.isOpen(id)) callback.call(receiver, mediator, ...args);
    });
  }

  executeProxy(id: number, method: string, ...args: unknown[]): void {
    this.getProxy(id, this.callMethod, this, method, args);
  }

  executeMediator(
    id: number,
    tip: boolean,
    method: string,
    show: boolean,
    ...args: unknown[]
  ): void {
    if (!this._mm?.isModuleOpened(id, tip)) return;
    this.getMediator(id, this.callScreen, this, method, show, args);
  }

  toggle(id: number, mode?: number, checkOpen = true, from?: number, page?: number): void {
    this._mm?.toggle(id, mode, checkOpen, from, page);
  }

  removeProxy(id: number): Host | undefined {
    return removeEntry(this._proxys, id);
  }

  removeMediator(id: number): Host | undefined {
    return removeEntry(this._mediators, id);
  }

  private callMethod(host: Host, method: string, args: unknown[]): void {
    const operation = (host as unknown as Record<string, unknown>)[method];
    if (typeof operation === 'function') operation.apply(host, args);
  }

  private callScreen(host: Host, method: string, show: boolean, args: unknown[]): void {
    const id = host.name as number;
    if (show) this.toggle(id, 1, false);
    if (!show || this.isOpen(id)) this.callMethod(host, method, args);
  }

  /**
   * Returns whether the screen is shown or about to be. If it isn't, for example because the map doesn't allow it, none of
   * its methods may be called: `sleep` would never run to undo what they start.
   */
  private isOpen(id: number): boolean {
    const state = this._mm?.getCfg(id)?.showState;
    return state === ModuleState.OPENING || state === ModuleState.SHOWN;
  }
}

/**
 * Returns the service or screen of an entry, which is created on first use. Services are injected only after the
 * constructor, because field initialisers of the subclass would overwrite them.
 */
function getOrCreateHost(entry: Entry): Host {
  if (entry.host) return entry.host;
  const host = new (entry.type as HostClass)(entry.name);
  entry.host = host;
  host.checkInject();
  host.init();
  host.onRegister();
  return host;
}

function callWhenReady(
  entry: Entry | undefined,
  callback: Function,
  receiver: unknown,
  args: unknown[],
): void {
  if (!entry) return;
  const host = getOrCreateHost(entry);
  if (host.isReady) {
    callback.call(receiver, host, ...args);
    return;
  }
  host.addReadyExecute(callback, receiver, host, ...args);
  host.startSync();
}

function removeEntry(entries: Map<number, Entry>, id: number): Host | undefined {
  const host = entries.get(id)?.host;
  entries.delete(id);
  host?.onRemove();
  return host;
}

export const facade = new Facade();

// Features use these functions rather than the facade itself.
export const proxyCall = facade.getProxy.bind(facade);
export const getProxySync = facade.getProxySync.bind(facade);
export const mediatorCall = facade.getMediator.bind(facade);
export const toggle = facade.toggle.bind(facade);
export const hasListen = facade.hasListen.bind(facade);

/** Calls a method of a service as soon as it is ready. */
export function proxyExec<Id extends number, Method extends ServiceMethod<Id>>(
  id: Id,
  method: Method,
  ...args: ServiceArgs<Id, Method>
): void {
  facade.executeProxy(id, method, ...args);
}

/** Calls a method of a screen, and opens the screen first if `show` is set: `mediatorExec(ScreenId.MAIL, false, 'setTab', true, 2)`. */
export function mediatorExec<Id extends number, Method extends ScreenMethod<Id>>(
  id: Id,
  tip: boolean,
  method: Method,
  show: boolean,
  ...args: ScreenArgs<Id, Method>
): void {
  facade.executeMediator(id, tip, method, show, ...args);
}
export function dispatch<Id extends number>(id: Id, ...data: DispatchArgs<Id>): void;
export function dispatch(id: number, data?: unknown): void {
  facade.dispatch(id, data);
}
export function on<Id extends number>(
  id: Id,
  handler: EventHandler<Id>,
  receiver?: unknown,
  priority = 0,
): void {
  facade.on(id, handler, receiver, priority);
}
export function once<Id extends number>(
  id: Id,
  handler: EventHandler<Id>,
  receiver?: unknown,
  priority = 0,
): void {
  facade.once(id, handler, receiver, priority);
}
export function off(id: number, handler: Handler, receiver?: unknown): void {
  facade.off(id, handler, receiver);
}
