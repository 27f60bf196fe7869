/** Opens real screens without a browser: their packages, layers and rows of the `Function` table. */
import { resources } from '#engine/resources';
import { Stage } from '#engine/Stage';
import { ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { facade, type HostClass, toggle } from '#framework/core/Facade';
import { layerTree } from '#framework/layers/LayerTree';
import type { Mediator } from '#framework/modules/Mediator';
import { startModules } from '#framework/modules/startModules';
import { listPackages } from '#framework/resource/listPackages';
import { VQBinaryProcessor } from '#framework/resource/VQBinaryProcessor';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import type { FunctionCfg } from '#tables/screens/FunctionCfg';

export const stage = new Stage();
/** The rows of the registered screens, with their state. */
export const modules: Partial<Record<string, FunctionCfg>> = {};

resizeMgr.init(stage);
layerTree.root = stage;
for (const id of [8100, 8200, 8700, 8900, 9000]) layerTree.addCfgs(id);
Global.initTick();
startModules(modules);

resources.setProcessor('bin', new VQBinaryProcessor());
// Nobody sees the pictures.
resources.setProcessor('image', { load: async () => undefined, remove() {} });
listPackages();
for (const name of ['lib', 'libbasic']) {
  await resources.loadGroup(name);
  ui.addPackage(name);
}

/** Gives a screen its row, and registers its class if there is one. */
export function registerScreen(id: number, layer = 8700, type?: HostClass): void {
  modules[id] = { id, close: 0, type: 0, containerID: layer } as FunctionCfg;
  if (type) facade.registerInlineMediator(type, id);
}

/** Opens a registered screen and waits until it is there. */
export async function openScreen<Screen extends Mediator<any>>(id: number): Promise<Screen> {
  const screen = new Promise<Screen>((resolve) => facade.getMediator(id, resolve));
  toggle(id, 1);
  return screen;
}
