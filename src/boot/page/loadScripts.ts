import { domain } from './pageFunctions';

/** The game's scripts, in the order in which they run. */
interface Manifest {
  initial: string[];
  game: string[];
}

/** Runs the scripts that "manifest.json" lists, one after another. Rejects when one of them cannot be loaded. */
export async function loadGame(): Promise<void> {
  const address = `${domain}manifest.json?v=${Math.random()}`;
  const response = await fetch(address, { credentials: 'omit' });
  const { initial, game }: Manifest = await response.json();
  const sources = [...initial, ...game].map((path) => domain + path);
  sources.forEach(announce);
  for (const source of sources) await loadScript(source, 'module');
}

/** Has the browser fetch a script ahead of its turn. */
function announce(source: string): void {
  document.head.append(
    Object.assign(document.createElement('link'), { rel: 'modulepreload', href: source }),
  );
}

export function loadScript(source: string, type = ''): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    Object.assign(script, { type, src: source, async: false });
    script.onload = () => {
      script.remove();
      resolve();
    };
    script.onerror = () => reject(new Error(`cannot load ${source}`));
    document.body.append(script);
  });
}
