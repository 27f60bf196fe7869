import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build, type Plugin } from 'vite';
import { slimPixi } from '#tools/site/slimPixi';
import { servedFolder } from './servedFolder';

const root = fileURLToPath(new URL('../..', import.meta.url));

/** Has a site serve one of its pages as players get it: bundled and made small. It opens faster, too. */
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
