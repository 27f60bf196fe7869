import { relative } from 'node:path';
import type { Plugin } from 'vite';

/**
 * Files that the game server and the painters load only when they start. Files of the page are loaded again
 * automatically.
 */
const READ_AT_START = /^(server|content|tools\/art|src\/tables)\/.*\.ts$|\/message-schema\.json$/;
const TEST = /\.test\.ts$/;
/**
 * Time in milliseconds without another change, after which the notice is printed. A `git pull` changes many files at
 * once.
 */
const QUIET_MS = 300;

/** Prints a notice when a file has changed that the running `npm start` will not load again. */
export const restartNotice: Plugin = {
  name: 'restart-notice',
  configureServer({ watcher, config }) {
    let timer: NodeJS.Timeout | undefined;
    watcher.on('change', (changed) => {
      const file = relative(config.root, changed).replaceAll('\\', '/');
      if (!READ_AT_START.test(file) || TEST.test(file)) return;
      clearTimeout(timer);
      timer = setTimeout(
        () => console.log(`${file} has changed. Restart "npm start" to use it.`),
        QUIET_MS,
      );
    });
  },
};
