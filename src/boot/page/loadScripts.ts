import { fetchWhole } from '#platform-framework/fetchWhole';
import { domain } from './pageFunctions';

const MOST_TRIES = 4;
const PAUSE_MS = 500;
/** A script that has been fetched only has to run. */
const PATIENCE_MS = 15_000;

/** The game's scripts, in the order in which they run. */
interface Manifest {
  initial: string[];
  game: string[];
}

/** Runs the scripts that "manifest.json" lists, one after another. Rejects when one of them cannot be loaded. */
export async function loadGame(): Promise<void> {
  const address = `${domain}manifest.json?v=${Math.random()}`;
  const response = await fetchAtLast(address, { credentials: 'omit' });
  const { initial, game }: Manifest = await response.json();
  const sources = [...initial, ...game].map((path) => domain + path);
  const arrivals = sources.map((source) => fetchAtLast(source));
  // The first that fails ends the start; nobody waits for the others then.
  for (const arrival of arrivals) arrival.catch(() => {});
  for (const [index, source] of sources.entries()) {
    await arrivals[index];
    await runScript(source, 'module');
  }
}

export async function loadScript(source: string): Promise<void> {
  await fetchAtLast(source);
  await runScript(source);
}

/**
 * A browser never asks again for a module that has failed, so a script is run only when it is known to be there: it
 * then comes out of the browser's own store.
 */
async function fetchAtLast(source: string, options?: RequestInit): Promise<Response> {
  for (let tries = 1; ; tries++) {
    try {
      const response = await fetchWhole(source, options);
      if (response.ok) return response;
      throw new Error(`${response.status} for ${source}`);
    } catch (error) {
      if (tries === MOST_TRIES) throw error;
      await new Promise((done) => setTimeout(done, PAUSE_MS));
    }
  }
}

function runScript(source: string, type = ''): Promise<void> {
  return new Promise((resolve, reject) => {
    const fail = () => reject(new Error(`cannot load ${source}`));
    const script = document.createElement('script');
    Object.assign(script, { type, src: source, async: false });
    const patience = setTimeout(fail, PATIENCE_MS);
    script.onload = () => {
      clearTimeout(patience);
      script.remove();
      resolve();
    };
    script.onerror = fail;
    document.body.append(script);
  });
}
