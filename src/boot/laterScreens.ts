import type { HostClass } from '#framework/core/Facade';
import { importAgain } from '#framework/resource/importAgain';
import { retryUntilDone } from './start/files';

type Script = typeof import('./screens');

let load = (): Promise<Script> => import('./screens');
let arrival: Promise<Script> | undefined;

/** Begins to fetch the code of the screens that are not there from the start. It comes in one file. */
export function loadDeferredScreens(): Promise<Script> {
  arrival ??= fetchAtLast();
  return arrival;
}

/** For the facade: the class of a screen that its feature lists by name. */
export async function loadScreenClass(className: string): Promise<HostClass> {
  const { screens } = await loadDeferredScreens();
  const type = screens[className];
  if (!type) throw new Error(`There is no screen "${className}".`);
  return type;
}

async function fetchAtLast(): Promise<Script> {
  let script!: Script;
  await retryUntilDone('screens', async () => {
    script = await load().catch((error) => {
      load = importAgain(load, error);
      throw error;
    });
  });
  return script;
}
