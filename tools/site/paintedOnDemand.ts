import { posix } from 'node:path';
import type { Plugin } from 'vite';
import type { Workshop } from '#tools/art/Workshop';
import { pathOf } from './pathOf';

const FOLDER = '/resource/zhcn';

/**
 * Delays requests until the tables are ready. A request for a picture that is not painted yet waits for it, and the
 * picture is painted next.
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
