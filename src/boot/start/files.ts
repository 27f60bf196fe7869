import { packs } from '#engine/files/packs';
import type { ResourceConfig } from '#engine/files/ResourceManager';
import { resources } from '#engine/files/resources';
import { ui } from '#engine/ui/ui';
import { traceRelease } from '#framework/log/log';
import { Extension } from '#framework/util/resourceNames';

export const ROOT = 'resource/';
const CONFIG = `${ROOT}default.res.json`;
const PAUSE_MS = 1000;
/** Maximum time to wait for a picture without which the game can continue. */
const MOST_WAIT_MS = 2000;

/**
 * Loads the list of all files. Adds `stamp`, such as "?v=123", to their addresses, so that caches return no old files.
 */
export async function loadResourceConfig(stamp = ''): Promise<void> {
  const entry = { name: CONFIG, type: 'json', url: CONFIG, root: '' };
  const config = await resources.process<ResourceConfig>('json', entry);
  for (const resource of config.resources) resource.url += stamp;
  resources.addConfig(config, ROOT);
  packs.list(config.packs);
}

/**
 * Repeats a step once a second until it succeeds. For steps before any message can be shown, and for downloads that the
 * player does not notice.
 */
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

/** Registers the UI packages in a loaded group of resources. */
export function addFguiPackage(group: string): void {
  for (const { name, type } of resources.getGroup(group)) {
    if (type === Extension.FGUI) ui.addPackage(name);
  }
}

/** Starts to load groups of files that will be needed soon. Errors are reported to the code that loads them later. */
export function loadAhead(...groups: string[]): void {
  for (const group of groups) resources.loadGroup(group).catch(() => {});
}

/** Waits a moment for a picture that fills a screen, so that the screen is not black at first. */
export const pictureArrived = (url: string): Promise<unknown> =>
  new Promise((arrive) => {
    resources.getResByUrl(url, arrive, undefined, url.endsWith('.json') ? 'json' : 'image');
    setTimeout(arrive, MOST_WAIT_MS);
  });
