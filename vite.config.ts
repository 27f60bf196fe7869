import { fileURLToPath } from 'node:url';
import { defineConfig, type TestProjectInlineConfiguration } from 'vitest/config';

/** PixiJS in a single file, which Node.js loads four times as fast as its 700 modules. */
const bundledPixi = fileURLToPath(new URL('node_modules/pixi.js/dist/pixi.mjs', import.meta.url));

export default defineConfig({
  // A file that is missing is missing: without this its answer would be the page.
  appType: 'mpa',
  // All packages of the game are named here, so that nobody waits for a search through its modules.
  // Icons are single small files. Bundled, each new one would make every running server start over.
  optimizeDeps: {
    entries: [],
    include: ['fflate', 'pixi.js', 'pixi.js/filters'],
    exclude: ['@iconify-icons/game-icons'],
  },
  // What tools write while the game is open must not make its page start over.
  server: {
    watch: { ignored: ['**/.cache/**', '**/dist/**', '**/screenshots/**', '**/resource/**'] },
  },
  build: { target: 'es2022', chunkSizeWarningLimit: 2000 },
  test: {
    // The log of what went well is of no interest.
    silent: 'passed-only',
    // Keeps compiled modules between runs.
    experimental: { fsModuleCache: true },
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          alias: [{ find: /^pixi\.js$/, replacement: bundledPixi }],
          include: ['{src,server,content,tools,test/game}/**/*.test.ts'],
          globalSetup: 'test/prepare.ts',
          setupFiles: ['test/setup.ts'],
          // Only a hang should fail, not a busy machine.
          testTimeout: 120_000,
          hookTimeout: 120_000,
        },
      },
      {
        extends: true,
        // Each file drives a real page in Chromium.
        test: {
          name: 'browser',
          include: ['test/**/*.browser.ts'],
          globalSetup: 'test/prepare.ts',
          testTimeout: 120_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 60_000 } },
          // Pages without a graphics card starve on a busy machine.
          retry: 1,
          maxWorkers: 2,
        },
      },
      ...[1, 2, 3].map(playersLife),
    ],
  },
});

/** A fortnight that nobody wants to wait for after each change. Another seed gives other finds and other luck. */
function playersLife(seed: number): TestProjectInlineConfiguration {
  return {
    extends: true,
    test: {
      name: `player ${seed}`,
      include: ['test/player/fortnight.ts'],
      env: { SEED: String(seed) },
      globalSetup: 'test/prepare.ts',
      setupFiles: ['test/setup.ts'],
    },
  };
}
