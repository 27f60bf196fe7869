/*
 * Tests object pools, singletons, event handlers, the registry of services and screens, and the
 * platform flags. Pools, singletons and handlers are keyed by class or prototype, so a class
 * declared inside a test starts without any. `facade` and the cached flags outlive a test, which
 * is why the registry tests remove their ids and the mini-game tests reset the flags afterwards.
 */
import { afterEach, assertType, beforeEach, describe, expect, it, vi } from 'vitest';
import { faults } from '#engine/faults';
import { ticker } from '#engine/time/ticker';
import type { BagService } from '#ui/bag/BagService';
import { Core } from './Core';
import { Events } from './Events';
import { dispatch, facade, getProxySync, proxyCall, proxyExec } from './Facade';
import { d_dependProxy } from './FHost';
import { d_interest } from './interests';
import { Proxy } from './Proxy';
import { PlatformFlags, platformFlags, resetPlatformFlags } from './platform';
import { RecyclablePool, recyclable } from './recyclable';
import { ServiceId } from './ServiceId';
import { singleton } from './singleton';

describe('pools', () => {
  it('an object pool hands out the object returned last, stores no object twice, and has a size limit', () => {
    class Thing {}
    const pool = new RecyclablePool(Thing, 2);
    const [a, b, c] = [new Thing(), new Thing(), new Thing()];
    // With a limit of 2, `a` is stored, its second return is ignored, `b` fills the pool and `c`
    // is dropped. The pool then yields `b` and `a`, and the third `get` creates an object.
    for (const thing of [a, a, b, c]) pool.recycle(thing);
    expect([pool.get(), pool.get()]).toEqual([b, a]);
    expect([a, b, c]).not.toContain(pool.get());
  });

  it('keeps an object pool for each class, and does not replace a `recycle` method that a class already has', () => {
    class Base {
      recycle?(): void;
    }
    class Derived extends Base {}
    recyclable(Base).recycle!();
    // `Derived` inherits the `recycle` that was just added to `Base`. It must get its own, or
    // `derived` would land in the pool of `Base`.
    const derived = recyclable(Derived);
    derived.recycle!();
    expect(recyclable(Base)).not.toBeInstanceOf(Derived);
    expect(recyclable(Derived)).toBe(derived);

    const own = vi.fn();
    class Written {
      recycle(): void {
        own();
      }
    }
    // An inherited `recycle` that the pool module did not create stays in place, so it runs
    // instead of the pool's own.
    class Heir extends Written {}
    recyclable(Heir).recycle();
    expect(own).toHaveBeenCalledOnce();
  });
});

it('creates one instance per class, and calls `init` after all fields have their initial values', () => {
  class Model {
    rows: number[] = [];
    init(): void {
      this.rows.push(1);
    }
  }
  class Heir extends Model {
    extra = 0;
    override init(): void {
      super.init();
      this.extra = 5;
    }
  }
  expect(singleton(Heir)).toBe(singleton(Heir));
  expect(singleton(Heir)).not.toBe(singleton(Model));
  // If the constructor of `Model` called `init`, the initial value of `extra` would overwrite the
  // 5. The single 1 in `rows` shows that repeated calls don't run `init` again.
  expect([singleton(Heir).rows, singleton(Heir).extra]).toEqual([[1], 5]);
});

it('creates a singleton again if its `init` has failed', () => {
  let isReady = false;
  class Index {
    init(): void {
      if (!isReady) throw new Error('There are no tables.');
    }
  }
  expect(() => singleton(Index)).toThrow('There are no tables.');
  // The failed instance was removed from the map, so the next call constructs a new one and runs
  // `init` again.
  isReady = true;
  expect(singleton(Index)).toBe(singleton(Index));
});

it('reports an error if a class has two handlers for the same event, and calls only the later one', () => {
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  class Model {
    heard: string[] = [];
    @d_interest(Events.BAG_CHANGED) first(): void {
      this.heard.push('first');
    }
    @d_interest(Events.BAG_CHANGED) second(): void {
      this.heard.push('second');
    }
  }
  // Decorators run while the class is defined, so the error is reported before any instance
  // exists.
  expect(report).toHaveBeenCalledOnce();
  const model = singleton(Model);
  dispatch(Events.BAG_CHANGED);
  expect(model.heard).toEqual(['second']);
  report.mockRestore();
});

describe('registry', () => {
  class Slow extends Proxy {
    finish(): void {
      this.selfReady();
    }
  }
  // Declares itself ready as soon as it starts, so that calls to it wait only for service 901.
  class Screen extends Proxy {
    @d_dependProxy(901) slow!: Slow;
    readonly shown: string[] = [];
    protected override _startSync(): void {
      this.selfReady();
    }
    setTab(tab: string): void {
      this.shown.push(tab);
    }
  }
  class Popup extends Screen {
    @d_dependProxy(902) other!: Slow;
  }
  const finish = (id: number) => (facade.getProxySync(id) as Slow).finish();
  beforeEach(() => {
    facade.registerInlineProxy(Slow, 901);
    facade.registerInlineProxy(Slow, 902);
    facade.registerInlineMediator(Screen, 903);
    facade.registerInlineMediator(Popup, 904);
    const screens = { toggle: () => true, isModuleOpened: () => true, getCfg: () => undefined };
    facade.bindModuleManager({ init() {}, ...screens });
  });
  afterEach(() => {
    for (const id of [901, 902]) facade.removeProxy(id);
    for (const id of [903, 904]) facade.removeMediator(id);
  });

  it('if code calls a screen several times before its services are ready, runs only the last call afterwards', () => {
    facade.executeMediator(903, false, 'setTab', false, 'first');
    facade.executeMediator(903, false, 'setTab', false, 'second');
    const screen = facade.getMediatorSync<Screen>(903)!;
    // A frame passes while 901 is unfinished. Without this step, the empty list would only prove
    // that calls don't run at once.
    ticker.step();
    expect(screen.shown).toEqual([]);
    finish(901);
    ticker.step();
    expect(screen.shown).toEqual(['second']);
    expect(screen.slow).toBe(facade.getProxySync(901));
  });

  it("injects the services of a screen's class and of its base class", () => {
    facade.getMediator(904, () => {});
    for (const id of [901, 902]) finish(id);
    const popup = facade.getMediatorSync<Popup>(904)!;
    expect([popup.slow.name, popup.other.name]).toEqual([901, 902]);
  });

  it('the compiler knows the class of a service from its id', () => {
    class Letters extends Proxy {
      // @ts-expect-error The id belongs to another service.
      @d_dependProxy(ServiceId.MAIL) mail!: BagService;
    }
    assertType<Letters['mail'] | undefined>(getProxySync(ServiceId.BAG));
    // @ts-expect-error The method expects a record.
    proxyExec(ServiceId.MAIL, 'getMailItems_C2S', 'all');
  });

  it('ignores calls to unregistered services', () => {
    const callback = vi.fn();
    proxyCall(999, callback);
    expect(callback).not.toHaveBeenCalled();
  });
});

it('the native app reports new characters and logins to its platform, unlike the web version', () => {
  const flags = new PlatformFlags({ name: 'native', isDev: false });
  expect([flags.needReportCreate, flags.needReportLogin, flags.isWeb]).toEqual([true, true, false]);
});

describe('a mini-game host says itself how old its system is', () => {
  afterEach(() => {
    vi.unstubAllGlobals();
    resetPlatformFlags();
  });

  // Both pairs go from one digit to two, so comparing versions as text would fail: '10' sorts
  // before '9'.
  it.each([
    ['iOS 9.3', false],
    ['iOS 10.0.1', true],
    ['Android 6.0', false],
    ['Android 12', true],
  ])('plays rich effects only with a recent operating system (%s: %s)', (system, isOn) => {
    vi.stubGlobal('platform', { name: 'wxgame', isDev: false });
    vi.stubGlobal('wx', { getSystemInfoSync: () => ({ system }) });
    // The flags are cached, so they are read again once both globals exist: `iswx` needs the name
    // 'wxgame' and a global `wx`. `isWxIOS` is set afterwards, because a reset discards the object
    // that holds it.
    resetPlatformFlags();
    platformFlags().isWxIOS = system.startsWith('iOS');
    expect(Core.isPlayEffectByDeviceOs).toBe(isOn);
  });
});
