/** Opens real screens without a browser, with their packages, layers and rows of the `Function` table. */
import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Stage } from '#engine/display/Stage';
import { resources } from '#engine/files/resources';
import { ticker } from '#engine/time/ticker';
import { ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { dispatch, facade, type HostClass, toggle } from '#framework/core/Facade';
import { layerTree } from '#framework/layers/LayerTree';
import type { Mediator } from '#framework/modules/Mediator';
import { ModuleState } from '#framework/modules/ModuleState';
import { startModules } from '#framework/modules/startModules';
import { listPackages } from '#framework/resource/listPackages';
import { VQBinaryProcessor } from '#framework/resource/VQBinaryProcessor';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import type { FunctionCfg } from '#tables/screens/FunctionCfg';
import type { Feature } from '#ui/Feature';
import { MapManager } from '#world/map/MapManager';
import { useBlankPictures } from './blankPictures';
import { stepFrames } from './frames';

const MOST_FRAMES = 10;
/** Duration of the longest fade in milliseconds, which is that of the curtain between two maps. */
const FADE_MS = 2000;
const source = fileURLToPath(new URL('../src', import.meta.url));

export const stage = new Stage();
/** Rows of the registered screens, with their state. */
export const modules: Partial<Record<string, FunctionCfg>> = {};

resizeMgr.init(stage);
layerTree.root = stage;
for (const id of [8100, 8200, 8700, 8900, 9000]) layerTree.addCfgs(id);
Global.initTick();
startModules(modules);

resources.setProcessor('bin', new VQBinaryProcessor());
useBlankPictures();
listPackages();
for (const name of ['lib', 'libbasic']) {
  await resources.loadGroup(name);
  ui.addPackage(name);
}

/** Loads the class of a screen that a feature lists by name. */
facade.loadScreenClass = async (className) => {
  const path = readdirSync(source, { recursive: true, encoding: 'utf8' }).find(
    (each) => basename(each) === `${className}.ts`,
  );
  return (await import(join(source, path!)))[className];
};

/** Adds the table row of a screen, and registers its class if there is one. */
export async function registerScreen(id: number, layer = 8700, type?: HostClass | string) {
  modules[id] = { id, close: 0, type: 0, containerID: layer } as FunctionCfg;
  if (typeof type === 'string') type = await facade.loadScreenClass(type);
  if (type) facade.registerInlineMediator(type, id);
}

/** Registers features, with all their screens on the layer of normal screens. Call it once in each test file. */
export const register = (...features: readonly Feature[]) => registerOn(8700, ...features);

export async function registerOn(layer: number, ...features: readonly Feature[]): Promise<void> {
  for (const { services, screens } of features) {
    for (const [id, type] of Object.entries(services ?? {})) {
      facade.registerInlineProxy(type, Number(id));
    }
    for (const [id, type] of Object.entries(screens ?? {})) {
      await registerScreen(Number(id), layer, type);
    }
  }
}

/** Opens a registered screen and runs frames until it is visible. */
export async function openScreen<Screen extends Mediator<any>>(id: number): Promise<Screen> {
  let screen: Screen | undefined;
  facade.getMediator(id, (mediator: Screen) => {
    screen = mediator;
  });
  toggle(id, 1);
  const { view } = facade.getMediatorSync<Screen>(id)!;
  while (view.isLoading) await new Promise((turn) => setImmediate(turn));
  // Runs some frames, because the screen's services become ready at the end of a frame.
  for (let frame = 0; !screen && frame < MOST_FRAMES; frame++) ticker.step();
  return screen ?? Promise.reject(new Error(`Screen ${id} does not open.`));
}

/** Closes all screens and waits until no fading background would receive taps. */
export function closeScreens(): void {
  for (const { id } of Object.values(modules) as FunctionCfg[]) if (isShown(id)) toggle(id, -1);
  stepFrames(FADE_MS, 500);
}

export const isShown = (id: number): boolean => modules[id]!.showState === ModuleState.SHOWN;

/** Moves the hero to a map of a type, which ends the last fight. */
export function goTo(mapType: number): void {
  dispatch(Events.MAP_CHANGE_STARTED);
  MapManager.changeMap(mapType);
  dispatch(Events.MAP_ENTERED);
}
