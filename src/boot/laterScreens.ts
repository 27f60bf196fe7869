import type { HostClass } from '#framework/core/Facade';
import { importAgain } from '#framework/resource/importAgain';
import { retryUntilDone } from './start/files';

type Script = typeof import('./screens');

let load = (): Promise<Script> => import('./screens');
let arrival: Promise<Script> | undefined;

/** Starts to load the code of all screens that are not needed at the start. It is a single file. */
export function loadDeferredScreens(): Promise<Script> {
  arrival ??= fetchAtLast();
  return arrival;
}

/** Returns the class of a screen that its feature registers by name. */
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
