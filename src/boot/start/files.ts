import { packs } from '#engine/files/packs';
import type { ResourceConfig } from '#engine/files/ResourceManager';
import { resources } from '#engine/files/resources';
import { ui } from '#engine/ui/ui';
import { traceRelease } from '#framework/log/log';
import { Extension } from '#framework/util/resourceNames';

export const ROOT = 'resource/';
const CONFIG = `${ROOT}default.res.json`;
const PAUSE_MS = 1000;
/** Nobody waits longer for what only decorates. */
const MOST_WAIT_MS = 2000;

/** Reads which files there are. With a stamp each of them is fetched past every cache. */
export async function loadResourceConfig(stamp = ''): Promise<void> {
  const entry = { name: CONFIG, type: 'json', url: CONFIG, root: '' };
  const config = await resources.process<ResourceConfig>('json', entry);
  for (const resource of config.resources) resource.url += stamp;
  resources.addConfig(config, ROOT);
  packs.list(config.packs);
}

/** Tries until it works, once a second: for steps so early that nothing can be shown, and for those that nobody sees. */
export async function retryUntilDone(what: string, step: () => Promise<void>): Promise<void> {
  for (;;) {
    try {
      return await step();
    } catch (error) {
      traceRelease(`${what} error: ${error}`);
      await new Promise((done) => setTimeout(done, PAUSE_MS));
    }
  }
}

/** Begins to use the UI packages of a group that has been loaded. */
export function addFguiPackage(group: string): void {
  for (const { name, type } of resources.getGroup(group)) {
    if (type === Extension.FGUI) ui.addPackage(name);
  }
}

/** Begins with groups that will be needed soon. Who then loads them joins in, and hears of failures. */
export function loadAhead(...groups: string[]): void {
  for (const group of groups) resources.loadGroup(group).catch(() => {});
}

/** Waits a moment for a picture that is to fill a screen, so that the screen need not open on black. */
export const pictureArrived = (url: string): Promise<unknown> =>
  new Promise((arrive) => {
    resources.getResByUrl(url, arrive, undefined, url.endsWith('.json') ? 'json' : 'image');
    setTimeout(arrive, MOST_WAIT_MS);
  });
