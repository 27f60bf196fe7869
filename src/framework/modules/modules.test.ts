import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { faults } from '#engine/faults';
import { resources } from '#engine/files/resources';
import { Button } from '#engine/ui/Button';
import { button, component, group, type LiveOf, pages } from '#engine/ui/layout';
import { packages } from '#engine/ui/packages';
import { ui } from '#engine/ui/ui';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { modules, registerScreen } from '../../../test/screens';
import { Core } from '../core/Core';
import { Events } from '../core/Events';
import { dispatch, facade, toggle } from '../core/Facade';
import { d_dependProxy } from '../core/FHost';
import { d_interest } from '../core/interests';
import { Proxy } from '../core/Proxy';
import { forgetSingletons } from '../core/singleton';
import { layerTree } from '../layers/LayerTree';
import { resizeMgr } from '../stage/ResizeMgr';
import * as tips from '../tips/SystemTips';
import { upperLayers } from '../upperLayers';
import { ResourceError } from '../util/promisify';
import type { PanelSettings } from './AsyncPanel';
import type { Mediator } from './Mediator';
import { openPanel } from './openPanel';
import { Panel } from './Panel';
import { screen } from './screen';
import { startModules } from './startModules';

const Back = button()({});
const tab = pages('first', 'second');
const Page = component({ w: 640, h: 1136 })({
  m_tab: tab,
  m_btnBack: Back(),
  m_btnShared: Back(),
  m_second: group({ alpha: 0.5, show: tab.is('second') })({ next: Back() }),
});
type Skin = LiveOf<typeof Page>;

/** Network whose files arrive or fail as the test decides. */
const network = {
  requested: [] as string[],
  running: [] as { resolve(): void; reject(error: Error): void }[],
  load(name: string): Promise<void> {
    this.requested.push(name);
    return new Promise((resolve, reject) => this.running.push({ resolve, reject }));
  },
  async answer(error?: Error): Promise<void> {
    for (const { resolve, reject } of this.running.splice(0)) error ? reject(error) : resolve();
    await new Promise((resolve) => setImmediate(resolve));
  },
  /** Lets a number of requests in a row fail, each as soon as it is made. */
  async fail(times: number): Promise<void> {
    for (let time = 0; time < times; time++) {
      await this.answer(new ResourceError('lost'));
      stepFrames(5000);
      await new Promise((resolve) => setImmediate(resolve));
    }
  },
};

resources.setProcessor('bin', {
  load: async (_, { name }) => {
    await network.load(name);
    packages.provide(name, { Page });
  },
  remove() {},
});
const names = ['one', 'two', 'three'];
for (const name of names) {
  const entry = { name, type: 'bin', url: name };
  resources.addConfig({ resources: [entry], groups: { [name]: [name] } }, '');
}

const log: string[] = [];

class SlowService extends Proxy {
  finish(): void {
    this.selfReady();
  }
}

/** Registers a screen of a package, as a feature does. */
function register(id: number, name: string, layer = 8700, settings?: PanelSettings): void {
  class Fixture extends screen(name as 'boss', 'Page' as 'Boss', settings) {
    override afterAllReady(): void {
      log.push(`ready ${id}`);
    }
    override awake(): void {
      log.push(`awake ${id}`);
    }
    override sleep(): void {
      log.push(`sleep ${id}`);
    }
    @d_interest(Events.HERO_LEVEL_CHANGED)
    levelChanged(): void {
      log.push(`level ${id}`);
    }
    setTab(tab: number): void {
      log.push(`tab ${id}.${tab}`);
    }
  }
  registerScreen(id, layer, Fixture);
}

/** Opens screens one after the other, each after its package has loaded. */
async function open(...ids: number[]): Promise<void> {
  for (const id of ids) {
    toggle(id, 1);
    await network.answer();
  }
}

const shown = () =>
  Object.values(modules)
    .filter((cfg) => cfg!.showState === 2)
    .map((cfg) => cfg!.id);
const mediator = (id: number) => facade.getMediatorSync<Mediator>(id)!;
const layer = (id: number) => layerTree.getLayer(id)!.children;

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  vi.spyOn(console, 'info').mockImplementation(() => {});
  for (const id in modules) {
    toggle(Number(id), -1);
    delete modules[id];
  }
  for (const name of names) {
    ui.removePackage(name);
    resources.destroyRes(name);
  }
  forgetSingletons();
  startModules(modules);
  Panel.changeState(1);
  log.length = 0;
  network.requested.length = 0;
});

afterEach(() => vi.restoreAllMocks());

it('shows a screen as soon as its pictures have loaded, or without them if that takes too long', async () => {
  register(5, 'one');
  Core.isLogin = true;
  const seen: [alpha: number, taps: number][] = [];
  const see = () => {
    const { display } = (mediator(5).skin as unknown as Skin).m_btnShared;
    let taps = 0;
    display.once('tap', () => taps++);
    display.bubble('tap');
    seen.push([mediator(5).view.alpha, taps]);
  };
  for (const comes of [true, false]) {
    await open(5);
    const { display } = mediator(5).view.ui!;
    display.isComing = true;
    stepFrame();
    see();
    if (comes) display.isComing = false;
    stepFrames(comes ? 20 : 2000);
    see();
    toggle(5, -1);
  }
  expect(seen).toEqual([
    [0, 0],
    [1, 1],
    [0, 0],
    [1, 1],
  ]);
});

it('the second tap of a double tap presses no button of the screen or tab that the first tap has opened', async () => {
  register(5, 'one');
  Core.isLogin = true;
  await open(5);
  stepFrame();
  const { m_btnShared, m_tab } = mediator(5).skin as unknown as Skin;
  const { display } = m_btnShared;
  let taps = 0;
  display.on('tap', () => taps++);
  const tap = (isSecondTap: boolean) => {
    display.bubble('tap', { isSecondTap });
    return taps;
  };
  const counts = [tap(true), tap(false)];
  stepFrames(500);
  counts.push(tap(true));
  m_tab.page = 'second';
  stepFrame();
  counts.push(tap(true), tap(false));
  expect(counts).toEqual([0, 1, 2, 2, 3]);
});

it('shows a tab when its pictures have loaded', async () => {
  register(5, 'one');
  Core.isLogin = true;
  await open(5);
  stepFrame();
  const { m_tab, m_second, m_btnShared } = mediator(5).skin as unknown as Skin;
  const alphas: number[] = [];
  for (const comes of [false, true]) {
    m_tab.page = 'second';
    for (const isThere of [!comes, true]) {
      m_btnShared.display.isComing = !isThere;
      stepFrame();
      alphas.push(m_second.alpha, m_btnShared.alpha);
    }
    m_tab.page = 'first';
  }
  expect([mediator(5).view.alpha, ...alphas]).toEqual([1, 0.5, 1, 0.5, 1, 0, 0, 0.5, 1]);
});

describe('requests while a screen gets ready', () => {
  const cases: [string, number[], number[]][] = [
    ['open, close, open, close', [1, -1, 1, -1], []],
    ['open, close, open', [1, -1, 1], [5]],
    ['two taps on the button, because at first nothing happens', [0, 0], [5]],
  ];

  it.each(cases)(
    'opens or closes a screen as requested last while it was loading: %s',
    async (_, modes, expected) => {
      register(5, 'one');
      for (const mode of modes) toggle(5, mode);
      await network.answer();
      expect(shown()).toEqual(expected);
      expect(network.requested).toEqual(['one']);
    },
  );

  it.each(cases)(
    'opens or closes a screen as requested last while its service was not ready: %s',
    async (_, modes, expected) => {
      class Waiting extends screen('one' as 'boss', 'Page' as 'Boss') {
        @d_dependProxy(900) service!: SlowService;
      }
      register(5, 'one');
      facade.registerInlineProxy(SlowService, 900);
      facade.registerInlineMediator(Waiting, 5);
      for (const mode of modes) {
        toggle(5, mode);
        await network.answer();
        stepFrame();
      }
      expect(shown()).toEqual([]);
      (facade.getProxySync(900) as SlowService).finish();
      stepFrame();
      expect(shown()).toEqual(expected);
    },
  );

  it('opens a screen even if the download of its files fails three times at first', async () => {
    register(17, 'one');
    facade.executeMediator(17, true, 'setTab', true, 2);
    await network.fail(3);
    await network.answer();
    expect(log).toEqual(['ready 17', 'awake 17', 'tab 17.2']);
  });

  it("if the files of a screen can't be loaded, shows an error, and tries again when the player taps again", async () => {
    const tip = vi.spyOn(tips, 'showClientTips');
    register(17, 'one');
    facade.executeMediator(17, true, 'setTab', true, 2);
    toggle(17, 1);
    await network.fail(4);
    expect(tip.mock.calls).toEqual([['界面加载失败，请重试']]);
    expect(log).toEqual([]);
    await open(17);
    expect(log).toEqual(['ready 17', 'awake 17']);
  });

  it.each([
    ['was closed in the meantime', () => toggle(17, -1)],
    ['is not allowed on the map that the hero has entered', () => Panel.changeState(6)],
  ])('does not show a loaded screen that %s', async (_, change) => {
    register(17, 'one', 8700, { includeOut: [6] });
    facade.executeMediator(17, true, 'setTab', true, 2);
    change();
    await network.answer();
    expect([shown(), log]).toEqual([[], ['ready 17']]);
  });

  it('downloads a UI package only once if two of its screens open at the same time', async () => {
    register(5, 'one');
    register(7, 'one', 8100);
    toggle(5, 1);
    toggle(7, 1);
    await network.answer();
    expect([shown(), network.requested]).toEqual([[5, 7], ['one']]);
  });
});

describe('which screens may stand open', () => {
  it.each([
    ['a button', () => toggle(12, 1)],
    ['a link to a tab', () => openPanel('12:setTab:1')],
  ])(
    'shows the screen requested last, even if one requested earlier by %s finishes loading later',
    async (_, open) => {
      register(12, 'one');
      register(5, 'two');
      open();
      toggle(5, 1);
      network.running.reverse();
      await network.answer();
      expect(shown()).toEqual([5]);
    },
  );

  it.each([
    ['the screen of one feature closes that of another', [12, 5], [5]],
    ['the main screen stays open', [7, 5], [5, 7]],
    ['two related screens stay open together', [106, 107], [106, 107]],
    ['only screens related to the new one stay', [107, 106, 108], [106, 108]],
  ])('closes or keeps other screens when one opens: %s', async (_, ids, expected) => {
    for (const id of ids) register(id, 'one');
    await open(...ids);
    expect(shown()).toEqual(expected);
  });

  it('opens nothing for a disabled feature, an unknown screen id or a feature without a screen', async () => {
    const tip = vi.spyOn(tips, 'showClientTips');
    register(5, 'one');
    register(12, 'one');
    await open(5);
    modules[12]!.close = 1;
    toggle(12, 1);
    toggle(12, 1, false);
    registerScreen(13);
    toggle(13, 1);
    const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
    toggle(4711, 1);
    expect(shown()).toEqual([5]);
    expect(report).toHaveBeenCalledOnce();
    expect(tip.mock.calls).toEqual([['功能未开启']]);
  });

  it('tells the player how to unlock a feature', () => {
    const tip = vi.spyOn(tips, 'showClientTips');
    vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockReturnValue(false);
    vi.spyOn(upperLayers, 'getUnlockText').mockReturnValue('功能30级开启');
    register(5, 'one');
    Core.isLogin = true;
    toggle(5, 1);
    Core.isLogin = false;
    expect(tip.mock.calls).toEqual([['功能30级开启']]);
    expect(network.requested).toEqual([]);
  });
});

it('closes a screen on entering a map that does not allow it, but the player can open it again there', async () => {
  register(5, 'one', 8700, { includeIn: [6] });
  await open(5);
  Panel.changeState(6);
  expect(shown()).toEqual([]);
  toggle(5, 1);
  expect(shown()).toEqual([5]);
  Panel.changeState(1);
  Panel.changeState(6);
  expect(shown()).toEqual([]);
});

describe('layers', () => {
  it('draws the parts of the main screen in a fixed order, whichever opens first', async () => {
    for (const id of [305, 10, 9, 16]) register(id, 'one', 8100);
    await open(305, 10, 9, 16);
    expect(layer(8100)).toEqual([9, 10, 305, 16].map((id) => mediator(id).view));
  });

  it('places the dark overlay behind the topmost dialog, and blocks taps for a moment after the last one closes', async () => {
    stepFrames(500);
    register(5, 'one', 8700);
    register(0, 'two', 9000, { hasMaskShape: true });
    register(6, 'three', 8900);
    await open(5, 0, 6);
    const sheet = layer(9000)[0]!;
    expect(layer(9000)).toEqual([sheet, mediator(0).view]);
    toggle(0, -1);
    expect(layer(8700)).toEqual([sheet, mediator(5).view]);
    toggle(5, -1);
    expect(resizeMgr.stage.hitTest(50, 50)).toBe(sheet);
    stepFrames(500);
    expect(sheet.parent).toBeNull();
  });
});

it('a screen reacts to events only while it is open, and is refreshed after a reconnection to the server', async () => {
  register(5, 'one');
  await open(5);
  dispatch(Events.HERO_LEVEL_CHANGED);
  dispatch(Events.RELOGIN_DATA_READY);
  toggle(5, -1);
  dispatch(Events.HERO_LEVEL_CHANGED);
  dispatch(Events.RELOGIN_DATA_READY);
  expect(log).toEqual(['ready 5', 'awake 5', 'level 5', 'awake 5', 'sleep 5']);
});

it('a screen may open a second one while it appears, and both stay open', async () => {
  class Opener extends screen('one' as 'boss', 'Page' as 'Boss') {
    override awake(): void {
      toggle(15, 1);
    }
  }
  registerScreen(5, 8700, Opener);
  register(15, 'one');
  await open(5);
  expect(shown()).toEqual([5, 15]);
  for (const id of [5, 15]) toggle(id, -1);
  await open(5);
  expect(shown()).toEqual([5, 15]);
});

it('a screen may close itself while it is still opening, and is then not reported as opened', async () => {
  class Empty extends screen('one' as 'boss', 'Page' as 'Boss') {
    override awake(): void {
      toggle(5, -1);
    }
  }
  registerScreen(5, 8700, Empty);
  const opened = vi.fn();
  facade.once(Events.MODULE_OPENED, opened);
  await open(5);
  expect([shown(), resizeMgr.callbacks]).toEqual([[], []]);
  expect(opened).not.toHaveBeenCalled();
  facade.off(Events.MODULE_OPENED, opened);
});

it('opens a screen in spite of an error in its code, and allows closing it', async () => {
  const fault = new Error('fault');
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  const fail = (): void => {
    throw fault;
  };
  class Faulty extends screen('one' as 'boss', 'Page' as 'Boss') {
    override afterAllReady = fail;
    override awake = fail;
    override sleep = fail;
  }
  registerScreen(5, 8700, Faulty);
  await open(5);
  expect(shown()).toEqual([5]);
  (mediator(5).skin as unknown as Skin).m_btnBack.display.bubble('tap');
  expect([shown(), resizeMgr.callbacks]).toEqual([[], []]);
  expect(report.mock.calls).toEqual([[fault], [fault], [fault]]);
});

describe('the way back', () => {
  it.each([
    ['at the tab that was open there', 2, 'tab 12.2'],
    ['at its first tab without switching', 0, 'awake 12'],
  ])('the back button opens the previous screen: %s', async (_, page, last) => {
    register(12, 'one');
    register(5, 'two');
    await open(12);
    toggle(5, 1, true, 12, page);
    await network.answer();
    (mediator(5).skin as unknown as Skin).m_btnBack.display.bubble('tap');
    expect(shown()).toEqual([12]);
    expect(log.at(-1)).toBe(last);
  });

  it('after a link to a tab of another screen, the back button returns to the tab that was open before', async () => {
    register(12, 'one');
    register(5, 'two');
    await open(12);
    mediator(12).view.panelIndex = 2;
    openPanel('5:setTab:1', 12);
    await network.answer();
    (mediator(5).skin as unknown as Skin).m_btnBack.display.bubble('tap');
    expect(shown()).toEqual([12]);
    expect(log.at(-1)).toBe('tab 12.2');
  });

  it('the back buttons of screens that opened each other in a circle lead out of it', async () => {
    for (const id of [5, 12, 13]) register(id, 'one');
    await open(5);
    for (const [id, from] of [
      [12, 5],
      [13, 12],
      [5, 13],
    ] as const) {
      toggle(id, 1, true, from);
      await network.answer();
    }
    const path: number[] = [];
    for (let [id] = shown(); id && path.length < 9; [id] = shown()) {
      path.push(id);
      (mediator(id).skin as unknown as Skin).m_btnBack.display.bubble('tap');
    }
    expect(path).toEqual([5, 13, 12, 5]);
  });

  it('a screen requested right after a tap on the back button opens instead of the previous screen', async () => {
    register(12, 'one');
    register(5, 'two');
    register(13, 'two');
    toggle(5, 1, true, 12, 2);
    await network.answer();
    (mediator(5).skin as unknown as Skin).m_btnBack.display.bubble('tap');
    toggle(13, 1);
    await network.answer();
    expect(shown()).toEqual([13]);
  });
});

describe('packages', () => {
  it('keeps a UI package while one of its screens is in use, and releases it 20 seconds after the last one has closed', async () => {
    register(5, 'one');
    register(12, 'one');
    register(13, 'two');
    await open(5);
    toggle(5, -1);
    stepFrames(20_000);
    await open(13, 12);
    expect(ui.hasPackage('one')).toBe(true);
    await open(13);
    stepFrames(19_900);
    toggle(13, -1);
    expect(ui.hasPackage('one')).toBe(true);
    await open(13);
    stepFrames(100);
    toggle(13, -1);
    expect(ui.hasPackage('one')).toBe(false);
    log.length = 0;
    await open(5, 12);
    expect(log).toEqual(['ready 5', 'awake 5', 'ready 12', 'awake 12', 'sleep 5']);
  });

  it('never releases the UI package of a screen that is marked to stay in memory', async () => {
    register(5, 'one');
    await open(5);
    mediator(5).neverRecycle = true;
    toggle(5, -1);
    stepFrames(30_000);
    register(13, 'two');
    await open(13);
    toggle(13, -1);
    expect(ui.hasPackage('one')).toBe(true);
  });
});

describe('tabs', () => {
  const tabs = (xs: number[], hidden: number) => {
    register(5, 'one');
    facade.getMediator(5, () => {});
    const buttons = xs.map((x, index) =>
      Object.assign(new Button(), { x, visible: index !== hidden }),
    );
    return Object.assign(mediator(5), { _btnArr: buttons });
  };

  it.each([
    ['move together if one of them is hidden', [100, 233, 366], 1, [100, 233, 233]],
    ['are spread evenly if all have the same position', [100, 100, 100], -1, [100, 233, 366]],
  ])('arranges tab buttons, which %s', (_, xs, hidden, expected) => {
    const screen = tabs(xs, hidden);
    screen.layoutTabBtn();
    expect(screen._btnArr.map((button) => button.x)).toEqual(expected);
  });

  it('opens the first visible and unlocked tab', () => {
    vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockImplementation((_, page) => page !== 0);
    expect(tabs([0, 1, 2], 1).getTabFirstPage()).toBe(2);
  });
});
