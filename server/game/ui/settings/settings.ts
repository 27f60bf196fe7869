import type { ServerFeature } from '#server/Game';
import { roleRecord } from '#server/rules/records';
import { ok } from '#server/rules/refuse';

const kept = roleRecord('settings', () => ({ entries: [] as readonly string[] }));

/** Small texts that the client keeps with the role. Each save replaces them all. */
export const settings = (): ServerFeature => ({
  answers: {
    1791: (player, { data = [] }) => {
      kept(player).entries = data;
      return ok;
    },
    1792: (player) => ({ data: [...kept(player).entries] }),
  },
});
