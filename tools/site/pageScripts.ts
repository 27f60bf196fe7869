/** Classic scripts of the start page. They run before the game and share no code with it. */
import { fileURLToPath } from 'node:url';
import { build } from 'vite';

const source = (path: string): string => fileURLToPath(new URL(`../../${path}`, import.meta.url));

/** Source files of the scripts in `resource/scripts/`, by name. */
export const pageScripts = {
  'framework.js': source('src/platform-framework/main.ts'),
  'start.js': source('src/boot/page/start.ts'),
  'platform.js': source('src/boot/adapter/main.ts'),
};

export const pageStyle = source('src/boot/page/page.css');

/** Bundles a script into one file that does not depend on others. */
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
