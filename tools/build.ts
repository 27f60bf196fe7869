/** Builds the game into `dist/`: the page with its scripts, the game and all its files. */
import { cpSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build, type Rolldown } from 'vite';
import { prepare } from './prepare';
import { compressFolder } from './site/compress';
import { creditsFor } from './site/credits';
import { escapeNonAscii } from './site/escapeNonAscii';
import { writePacks } from './site/packs';
import { bundleScript, pageScripts, pageStyle } from './site/pageScripts';
import { slimPixi } from './site/slimPixi';
import { writeVersion } from './site/version';

const root = fileURLToPath(new URL('..', import.meta.url));

/**
 * Modules that several screens share. They are loaded at the start, because a phone's web view never repeats an import
 * that has failed.
 */
const engine = {
  name: 'engine',
  test: /node_modules|src\/(engine|layouts)\/|\.layout\.ts$/,
  minShareCount: 2,
};
/** Modules that the scripts `game` and `features` share */
const framework = { name: 'framework', test: /src\//, minShareCount: 2 };

/** Source file of each script, by the script's name. */
type Entries = Record<string, string>;

/** The game's scripts in the order in which they run. */
const scripts: Entries = {
  game: join(root, 'src/boot/main.ts'),
  features: join(root, 'src/boot/features.ts'),
};

async function buildGame(outDir: string, input: Entries): Promise<Rolldown.OutputChunk[]> {
  const result = await build({
    root,
    base: './',
    plugins: [slimPixi(), escapeNonAscii()],
    logLevel: 'warn',
    // Always false, even when tests build the game, so that they test the same code that players receive.
    define: { 'import.meta.env.DEV': 'false' },
    build: {
      outDir,
      emptyOutDir: true,
      copyPublicDir: false,
      modulePreload: false,
      rolldownOptions: {
        input,
        output: {
          // The game's scripts have a hash in their names, because only the manifest refers to them.
          entryFileNames: ({ name }) => (name in scripts ? 'assets/[name]-[hash].js' : '[name].js'),
          codeSplitting: { groups: [engine, framework] },
        },
      },
    },
  });
  const { output } = [result].flat()[0] as Rolldown.RolldownOutput;
  return output.filter((file) => file.type === 'chunk');
}

/** Returns the files and everything that they import, in loading order: each file comes after its own imports. */
function importsOf(
  files: string[],
  chunks: Rolldown.OutputChunk[],
  found: string[] = [],
): string[] {
  for (const file of files) {
    if (found.includes(file)) continue;
    importsOf(chunks.find(({ fileName }) => fileName === file)!.imports, chunks, found);
    found.push(file);
  }
  return found;
}

/**
 * Builds the game into a folder. `others` are additional scripts that share the game's modules, through which tests can
 * access the game.
 */
export async function buildSite(outDir: string, others: Entries = {}): Promise<void> {
  const chunks = await buildGame(outDir, { ...scripts, ...others });
  const game = Object.keys(scripts).map((name) => chunks.find((chunk) => chunk.name === name)!);
  const files = game.map(({ fileName }) => fileName);
  const initial = importsOf(files, chunks).filter((file) => !files.includes(file));
  const manifest = { initial, game: files };
  writeFileSync(join(outDir, 'manifest.json'), JSON.stringify(manifest));
  writeFileSync(join(outDir, 'index.html'), await completePage());
  cpSync(join(root, 'resource'), join(outDir, 'resource'), {
    recursive: true,
    filter: (path) => path !== join(root, 'resource/art'),
  });
  writePacks(join(outDir, 'resource'));
  const names = chunks.map(({ fileName }) => fileName);
  writeVersion(join(outDir, 'resource'), names);
  const folder = join(outDir, 'resource/scripts');
  mkdirSync(folder);
  for (const name of ['framework.js', 'platform.js'] as const) {
    writeFileSync(join(folder, name), await bundleScript(pageScripts[name], true));
  }
  const modules = chunks.flatMap(({ moduleIds }) => moduleIds);
  writeFileSync(join(outDir, 'credits.txt'), creditsFor(modules));
  await compressFolder(outDir);
}

/** Returns the start page with its script and style inside, which saves two requests. */
async function completePage(): Promise<string> {
  const script = await bundleScript(pageScripts['start.js'], true);
  const style = readFileSync(pageStyle, 'utf8');
  return readFileSync(join(root, 'index.html'), 'utf8')
    .replace(/<script src="[^"]*start.js".*<\/script>/, () => `<script>${script}</script>`)
    .replace(/<link rel="stylesheet".*>/, () => `<style>${style}</style>`);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  await prepare();
  await buildSite(join(root, 'dist'));
  console.log('The page for players is in dist/');
}
