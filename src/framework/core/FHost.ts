import { AsyncHelper, type IAsync } from './AsyncHelper';
import { DependerHelper } from './DependerHelper';
import { facade, type Host } from './Facade';
import type { ServiceOf } from './ServiceClasses';

type Injections = Record<string, number>;
const ownInjections = new Map<object, Injections>();

/**
 * Injects the service with this id into a field, and makes the object wait until the service is ready:
 * `@d_dependProxy(ServiceId.BAG) bag!: BagService`. The compiler checks the class of public fields.
 */
export function d_dependProxy<Id extends number>(serviceId: Id) {
  return <Field extends string>(
    prototype: Readonly<Record<Field, ServiceOf<Id>>>,
    field: Field,
  ): void => {
    const fields = ownInjections.get(prototype) ?? {};
    ownInjections.set(prototype, { ...fields, [field]: serviceId });
  };
}

/** Returns the injections declared by an object's class and its base classes. */
function injectionsOf(host: object): Injections {
  const chain: Injections[] = [];
  let prototype = Object.getPrototypeOf(host);
  while (prototype) {
    chain.unshift(ownInjections.get(prototype) ?? {});
    prototype = Object.getPrototypeOf(prototype);
  }
  return Object.assign({}, ...chain);
}

/** Base class of services and screen controllers: an id, readiness, and the services that they depend on. */
export class FHost implements Host {
  protected _asyncHelper: AsyncHelper | undefined;
  protected _dependerHelper: DependerHelper | undefined;

  constructor(protected readonly _name: number | string) {}

  get name(): number | string {
    return this._name;
  }

  get isReady(): boolean {
    return false;
  }

  /** Injects services. The registry calls it right after the constructor. */
  checkInject(): void {
    for (const [field, serviceId] of Object.entries(injectionsOf(this))) {
      const proxy = facade.getOrCreateProxy(serviceId);
      if (proxy) this.getProxyCallback(proxy, field);
    }
  }

  /** Initialises the service or screen. Called after `checkInject`, for everything that a constructor can't do yet. */
  init(): void {}

  getProxyCallback(proxy: IAsync, field: string): void {
    (this as Record<string, unknown>)[field] = proxy;
    this.addDepend(proxy);
  }

  addReadyExecute(callback: Function, receiver?: unknown, ...args: unknown[]): void {
    if (!this._asyncHelper) {
      this._asyncHelper = new AsyncHelper();
      this._asyncHelper.isReady = this.isReady;
    }
    this._asyncHelper.addReadyExecute(callback, receiver, ...args);
  }

  clearReadyExecute(): void {
    this._asyncHelper?.clearReadyExecute();
  }

  addDepend(dependency: IAsync): void {
    this._dependerHelper ??= new DependerHelper(this, this.dependerReadyCheck);
    this._dependerHelper.addDepend(dependency);
  }

  startSync(): unknown {
    return undefined;
  }

  dependerReadyCheck(): void {}
  onRegister(): void {}
  onRemove(): void {}
  afterAllReady(): void {}
}
