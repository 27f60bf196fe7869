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

/** Opens and closes the screens. */
export type ModuleManager = Pick<Manager, 'init' | 'toggle' | 'isModuleOpened' | 'getCfg'> &
  Partial<Pick<Manager, 'open' | 'shown'>>;

export type HostClass<T extends Host = Host> = new (id: number) => T;

interface Entry {
  /** The name of a class whose code is still to come. */
  type: HostClass | string;
  name: number;
  host?: Host;
}

/** The event bus through which the features talk, and the registry of services and screens by id. */
export class Facade extends EventDispatcher {
  /** Fetches the class of a screen that was registered by its name. */
  findScreen: (className: string) => Promise<HostClass> = (className) =>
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

  /** Makes the service at once, unless `deferred` leaves that to the first request. */
  registerInlineProxy(type: HostClass, id: number, deferred = false): void {
    const entry: Entry = { type, name: id };
    this._proxys.set(id, entry);
    if (!deferred) hostOf(entry);
  }

  /** A screen is made when it is first asked for, and so may its code come then. */
  registerInlineMediator(type: HostClass | string, id: number): void {
    this._mediators.set(id, { type, name: id });
  }

  getProxy<Id extends number>(
    id: Id,
    callback: (service: ServiceOf<Id>, ...args: any[]) => unknown,
    receiver?: unknown,
    ...args: unknown[]
  ): void {
    whenReady(this._proxys.get(id), callback, receiver, args);
  }

  getMediator(id: number, callback: Function, receiver?: unknown, ...args: unknown[]): void {
    const entry = this._mediators.get(id);
    if (typeof entry?.type !== 'string') {
      whenReady(entry, callback, receiver, args);
      return;
    }
    this.findScreen(entry.type)
      .then((type) => {
        entry.type = type;
        whenReady(entry, callback, receiver, args);
      })
      .catch((error) => faults.report(error));
  }

  /** The service, made if need be, whether it is ready or not. */
  obtainProxy(id: number): Host | undefined {
    const entry = this._proxys.get(id);
    return entry && hostOf(entry);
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
   * Shows the screen first; a new callback each time, so that requests never merge. The screen is asked for at once, so that
   * a page which is tapped while it loads takes its place.
   */
  getMediatorShow(id: number, callback: Function, receiver?: unknown, ...args: unknown[]): void {
    this.toggle(id, 1);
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

  /** False when the map refuses the screen, say. Its methods are left alone then: no `sleep` would end what they begin. */
  private isOpen(id: number): boolean {
    const state = this._mm?.getCfg(id)?.showState;
    return state === ModuleState.OPENING || state === ModuleState.SHOWN;
  }
}

/** Injects after the constructor, or the subclass's own fields would wipe what was put into them. */
function hostOf(entry: Entry): Host {
  if (entry.host) return entry.host;
  const host = new (entry.type as HostClass)(entry.name);
  entry.host = host;
  host.checkInject();
  host.init();
  host.onRegister();
  return host;
}

function whenReady(
  entry: Entry | undefined,
  callback: Function,
  receiver: unknown,
  args: unknown[],
): void {
  if (!entry) return;
  const host = hostOf(entry);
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

// What features call instead of the facade itself.
export const proxyCall = facade.getProxy.bind(facade);
export const getProxySync = facade.getProxySync.bind(facade);
export const mediatorCall = facade.getMediator.bind(facade);
export const toggle = facade.toggle.bind(facade);
export const hasListen = facade.hasListen.bind(facade);

/** Calls a method of a service that is perhaps still to come or not ready yet. */
export function proxyExec<Id extends number, Method extends ServiceMethod<Id>>(
  id: Id,
  method: Method,
  ...args: ServiceArgs<Id, Method>
): void {
  facade.executeProxy(id, method, ...args);
}

/** Calls a method of a screen, which is shown first if `show` says so: `mediatorExec(ScreenId.MAIL, false, 'setTab', true, 2)`. */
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
