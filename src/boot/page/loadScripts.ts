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

interface Script {
  source: string;
  arrival: Promise<unknown>;
}

/**
 * Runs the channel's script and then those that "manifest.json" lists, one after another. All are fetched at the same
 * time. Rejects when one of them cannot be loaded.
 */
export async function loadGame(channelScript: string): Promise<void> {
  const channel = fetchScript(channelScript);
  const scripts = await fetchGame();
  await channel.arrival;
  await runScript(channel.source);
  for (const { source, arrival } of scripts) {
    await arrival;
    await runScript(source, 'module');
  }
}

async function fetchGame(): Promise<Script[]> {
  const address = `${domain}manifest.json?v=${Math.random()}`;
  const response = await fetchAtLast(address, { credentials: 'omit' });
  const { initial, game }: Manifest = await response.json();
  return [...initial, ...game].map((path) => fetchScript(domain + path));
}

function fetchScript(source: string): Script {
  const arrival = fetchAtLast(source);
  // The first script that fails ends the start, and nobody waits for the others then.
  arrival.catch(() => {});
  return { source, arrival };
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

/** Whoever has waited for long may start anew. A script that comes after all takes the offer back. */
function runScript(source: string, type = ''): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    Object.assign(script, { type, src: source, async: false });
    const patience = setTimeout(offerReload, PATIENCE_MS);
    script.onload = () => {
      clearTimeout(patience);
      document.getElementById('failure')!.hidden = true;
      script.remove();
      resolve();
    };
    script.onerror = () => reject(new Error(`cannot load ${source}`));
    document.body.append(script);
  });
}
