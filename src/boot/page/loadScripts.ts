import { fetchWhole } from '#platform-framework/fetchWhole';
import { domain } from './pageFunctions';

const MOST_TRIES = 4;
const PAUSE_MS = 500;
/**
 * Milliseconds after which the player can reload the page if a script still hasn't run, although it has been loaded.
 */
const OFFER_RELOAD_MS = 15_000;

/** The game's scripts in their order. */
interface Manifest {
  initial: string[];
  game: string[];
}

interface Script {
  source: string;
  arrival: Promise<unknown>;
}

/**
 * Runs the script of the distribution channel, and then the scripts listed in "manifest.json", one after the other.
 * They are loaded at the same time. Rejects if one of them can't be loaded.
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
  // The first script that can't be loaded ends the start. This line keeps browsers from reporting the failures of the
  // others.
  arrival.catch(() => {});
  return { source, arrival };
}

/**
 * Loads a script with repeated attempts before it runs, because browsers never request a failed module again. The
 * script then comes from the browser's cache.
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

/**
 * Runs a script. If it takes too long, the player is offered to reload. The offer disappears when the script has run.
 */
function runScript(source: string, type = ''): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    Object.assign(script, { type, src: source, async: false });
    const patience = setTimeout(offerReload, OFFER_RELOAD_MS);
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
