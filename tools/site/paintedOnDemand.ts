import { posix } from 'node:path';
import type { Plugin } from 'vite';
import type { Workshop } from '#tools/art/Workshop';
import { pathOf } from './pathOf';

const FOLDER = '/resource/zhcn';

/**
 * Delays requests for files until the game's tables are ready. If a picture is requested that is not painted yet, it is
 * painted next, and the request waits for it.
 */
export function paintedOnDemand(prepared: Workshop | Promise<Workshop>): Plugin {
  return {
    name: 'painted-on-demand',
    configureServer({ middlewares }) {
      middlewares.use(async (request, _, next) => {
        const workshop = await prepared;
        await workshop.fetch(posix.relative(FOLDER, pathOf(request))).then(() => next(), next);
      });
    },
  };
}
