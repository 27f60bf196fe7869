import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { DisplayObject } from '#engine/DisplayObject';
import { resources } from '#engine/resources';
import { Stage } from '#engine/Stage';
import { component, shape } from '#engine/ui/layout';
import { packages } from '#engine/ui/packages';
import { ui } from '#engine/ui/ui';
import type { FunctionCfg } from '#tables/screens/FunctionCfg';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { Global } from '../clock/Global';
import { Events } from '../core/Events';
import { dispatch, facade, mediatorExec, toggle } from '../core/Facade';
import { d_dependProxy } from '../core/FHost';
import { d_interest } from '../core/interests';
import { Proxy } from '../core/Proxy';
import { forgetSingletons } from '../core/singleton';
import { layerTree } from '../layers/LayerTree';
import { resizeMgr } from '../stage/ResizeMgr';
import { ResourceError } from '../util/promisify';
import type { PanelSettings } from './AsyncPanel';
import type { Mediator } from './Mediator';
import { Panel } from './Panel';
import { screen } from './screen';
import { startModules } from './startModules';

const SERVICE = 900;
const Page = component({ w: 640, h: 1136 })({ m_ground: shape({ cover: true, fill: 0 }) });

/** Files that arrive, or do not, when the test says so. */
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
};

resources.setProcessor('bin', {
  load: async (_, { name }) => {
    await network.load(name);
    packages.provide(name, { Page });
  },
  remove() {},
});
for (const name of ['one', 'two', 'three']) {
  const entry = { name, type: 'bin', url: name };
  resources.addConfig({ resources: [entry], groups: { [name]: [name] } }, '');
}

const stage = new Stage();
resizeMgr.init(stage);
layerTree.root = stage;
for (const id of [8100, 8700, 8900, 9000]) layerTree.addCfgs(id);
Global.initTick();

const cfgs: Partial<Record<string, FunctionCfg>> = {};
const log: string[] = [];

/** Registers a screen of a package, as a feature does. */
function register(id: number, name: string, layer = 8700, settings?: PanelSettings): void {
  cfgs[id] = { id, close: 0, type: 0, containerID: layer } as FunctionCfg;
  class Fixture extends screen(name as 'boss', 'Page' as 'Boss', settings) {
    override awake = () => void log.push(`awake ${id}`);
  }
  facade.registerInlineMediator(Fixture, id);
}

const shown = () =>
  Object.values(cfgs)
    .filter((cfg) => cfg!.showState === 2)
    .map((cfg) => cfg!.id);
const view = (id: number) => facade.getMediatorSync<Mediator>(id)!.view;

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  for (const id in cfgs) {
    toggle(Number(id), -1);
    delete cfgs[id];
  }
  for (const name of ['one', 'two', 'three']) {
    ui.removePackage(name);
    resources.destroyRes(name);
  }
  forgetSingletons();
  startModules(cfgs);
  log.length = 0;
  network.requested.length = 0;
});

describe('a request while the screen loads', () => {
  it.each([
    ['open, close, open, close', [1, -1, 1, -1], []],
    ['open, close, open', [1, -1, 1], [5]],
    ['open, close', [1, -1], []],
  ])('%s', async (_, modes, expected) => {
    register(5, 'one');
    for (const mode of modes) toggle(5, mode);
    await network.answer();
    expect(shown()).toEqual(expected);
    expect(network.requested).toEqual(['one']);
  });
});
