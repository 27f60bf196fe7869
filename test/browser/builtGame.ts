import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Plugin } from 'vite';
import { buildSite } from '#tools/build';
import { servedFolder } from './servedFolder';

const root = fileURLToPath(new URL('../..', import.meta.url));

/** Serves the built game to a site, together with the script that gives tests access. */
export async function builtGame(): Promise<Plugin> {
  // Separate folders, because two test files may build at the same time.
  const outDir = join(root, `.cache/built/game-${process.env.VITEST_POOL_ID}`);
  await buildSite(outDir, { lookout: join(root, 'test/browser/lookout.ts') });
  return servedFolder(outDir);
}
