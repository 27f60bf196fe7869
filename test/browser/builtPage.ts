import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build, type Plugin } from 'vite';
import { slimPixi } from '#tools/site/slimPixi';
import { servedFolder } from './servedFolder';

const root = fileURLToPath(new URL('../..', import.meta.url));

/** Serves one of the project's pages bundled and minified, as players receive it. It also opens faster. */
export async function builtPage(html: string): Promise<Plugin> {
  const outDir = join(root, '.cache/built', html);
  await build({
    root,
    plugins: [slimPixi()],
    logLevel: 'error',
    build: { outDir, emptyOutDir: true, rolldownOptions: { input: join(root, html) } },
  });
  return servedFolder(outDir);
}
