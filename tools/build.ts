/** Writes the game for players into `dist/`: the page with its scripts, the game, and all its files. */
import { cpSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build, type Rolldown } from 'vite';
import { prepare } from './prepare';
import { bundleScript, pageScripts, pageStyle } from './site/pageScripts';

const root = fileURLToPath(new URL('..', import.meta.url));

/** What the screens' packages share is there from the start: a web view never asks again for a module that has failed. */
const shared = { name: 'engine', test: /node_modules|src\/(engine|layouts)\//, minShareCount: 2 };

/** Source files by the names of their scripts. */
type Entries = Record<string, string>;

async function buildGame(outDir: string, input: Entries): Promise<Rolldown.OutputChunk[]> {
  const result = await build({
    root,
    base: './',
    logLevel: 'warn',
    build: {
      outDir,
      emptyOutDir: true,
      copyPublicDir: false,
      modulePreload: false,
      rolldownOptions: {
        input,
        output: {
          // Only the manifest names the game's script.
          entryFileNames: ({ name }) => (name === 'game' ? 'assets/game-[hash].js' : '[name].js'),
          codeSplitting: { groups: [shared] },
        },
      },
    },
  });
  const { output } = [result].flat()[0] as Rolldown.RolldownOutput;
  return output.filter((file) => file.type === 'chunk');
}

/** Further entries share the game's modules: through one of them a test may look into the game. */
export async function buildSite(outDir: string, others: Entries = {}): Promise<void> {
  const chunks = await buildGame(outDir, { game: join(root, 'src/boot/main.ts'), ...others });
  const game = chunks.find(({ name, isEntry }) => isEntry && name === 'game')!;
  const manifest = { initial: game.imports, game: [game.fileName] };
  writeFileSync(join(outDir, 'manifest.json'), JSON.stringify(manifest));
  cpSync(join(root, 'index.html'), join(outDir, 'index.html'));
  cpSync(join(root, 'resource'), join(outDir, 'resource'), {
    recursive: true,
    filter: (path) => path !== join(root, 'resource/art'),
  });
  const scripts = join(outDir, 'resource/scripts');
  mkdirSync(scripts);
  cpSync(pageStyle, join(scripts, 'page.css'));
  for (const [name, entry] of Object.entries(pageScripts)) {
    writeFileSync(join(scripts, name), await bundleScript(entry, true));
  }
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  await prepare();
  await buildSite(join(root, 'dist'));
}
