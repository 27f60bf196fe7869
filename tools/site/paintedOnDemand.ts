import { posix } from 'node:path';
import type { Plugin } from 'vite';
import type { Workshop } from '#tools/art/Workshop';
import { pathOf } from './pathOf';

const FOLDER = '/resource/zhcn';

/** Keeps requests until all is prepared, and one for a picture that is not painted yet until it is, which then comes next. */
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
