/** Opens pages of the project in a headless Chromium: for the browser tests, the preview and the benchmarks. */
import { existsSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { type Browser, chromium, type Page } from 'playwright-core';
import { createServer, type Plugin, type ViteDevServer } from 'vite';

const root = fileURLToPath(new URL('../..', import.meta.url));
const flags = [
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  // Tests run as root in containers, where the browser's sandbox cannot start.
  '--no-sandbox',
];

/** Headers that isolate pages from others, which gives them a precise clock. */
const isolation = {
  'Cross-Origin-Opener-Policy': 'same-origin',
  'Cross-Origin-Embedder-Policy': 'require-corp',
};

export interface PageSize {
  width: number;
  height: number;
  /** Device pixels for one pixel of the page. */
  sharpness?: number;
}

export class Site {
  /** Errors in the pages: uncaught exceptions and lines of `console.error`. */
  readonly errors: string[] = [];

  constructor(
    readonly url: string,
    private readonly browser: Browser,
    private readonly server: ViteDevServer,
  ) {}

  /** Opens a page at a path below the project's root. */
  async open(path: string, size?: PageSize): Promise<Page> {
    const page = await this.newPage(size);
    await page.goto(new URL(path, this.url).href);
    return page;
  }

  /** Opens an empty page with one script of the project. The script can read parameters from the address. */
  async run(script: string, { hash = '', size }: { hash?: string; size?: PageSize } = {}) {
    const page = await this.open(`test/browser/blank.html#${hash}`, size);
    await page.addScriptTag({ type: 'module', url: `/${script}` });
    return page;
  }

  /** An empty page that takes touches, such as a phone's. Each has a storage of its own. */
  async newPage(size: PageSize = { width: 640, height: 1136 }, userAgent?: string): Promise<Page> {
    const page = await this.browser.newPage({
      viewport: { width: size.width, height: size.height },
      deviceScaleFactor: size.sharpness ?? 1,
      hasTouch: true,
      userAgent,
    });
    // The timeout is long, so that only a hanging page fails, not a busy machine.
    page.setDefaultTimeout(100_000);
    page.on('pageerror', (error) => this.errors.push(String(error.stack ?? error)));
    page.on('console', (line) => {
      if (line.type() === 'error') this.errors.push(`${line.text()} ${line.location().url}`.trim());
    });
    return page;
  }

  /** Closes all pages, which would otherwise slow down later ones. */
  async closePages(): Promise<void> {
    for (const context of this.browser.contexts()) await context.close();
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.server.close();
    rmSync(this.server.config.cacheDir, { recursive: true, force: true });
  }
}

/** Serves the project on a free port and starts a browser. Close it at the end. */
export async function openSite(plugins: Plugin[] = []): Promise<Site> {
  const server = await createServer({
    root,
    plugins,
    logLevel: 'error',
    // Each server has its own folder for this cache, because servers that run at the same time would delete each
    // other's packages.
    cacheDir: mkdtempSync(join(tmpdir(), 'site-')),
    // Without CORS there is no "Vary: Origin" header, which would make browsers load some scripts twice.
    server: { port: 0, hmr: false, watch: null, headers: isolation, cors: false },
  });
  await server.listen();
  const browser = await chromium.launch({ executablePath: findChromium(), args: flags });
  return new Site(server.resolvedUrls!.local[0]!, browser, server);
}

function findChromium(): string {
  const names = ['chromium', 'chromium-browser', 'google-chrome'];
  const folders = (process.env.PATH ?? '').split(delimiter);
  const found =
    process.env.CHROMIUM ??
    folders.flatMap((folder) => names.map((name) => join(folder, name))).find(existsSync);
  if (!found) throw new Error("No Chromium found. Set CHROMIUM to the browser's path.");
  return found;
}
