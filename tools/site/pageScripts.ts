/** The classic scripts of the boot page, which run before the game and share nothing with it. */
import { fileURLToPath } from 'node:url';
import { build } from 'vite';

const source = (path: string): string => fileURLToPath(new URL(`../../${path}`, import.meta.url));

/** The files in `resource/scripts/` by their names. */
export const pageScripts = {
  'framework.js': source('src/platform-framework/main.ts'),
  'start.js': source('src/boot/page/start.ts'),
  'platform.js': source('src/boot/adapter/main.ts'),
};

export const pageStyle = source('src/boot/page/page.css');

/** One file that runs in any order with others. */
export async function bundleScript(entry: string, minify: boolean): Promise<string> {
  const result = await build({
    configFile: false,
    logLevel: 'error',
    build: {
      write: false,
      minify,
      target: 'es2022',
      lib: { entry, formats: ['iife'], name: 'script' },
    },
  });
  const [output] = [result].flat();
  if (!output || !('output' in output)) throw new Error(`cannot bundle ${entry}`);
  return output.output[0].code;
}
