import type { ServerFeature } from '#server/Game';
import { roleRecord } from '#server/rules/records';
import { ok } from '#server/rules/refuse';

const kept = roleRecord('settings', () => ({ entries: [] as readonly string[] }));

/** Short texts that the client stores with the role. Each save replaces all of them. */
export const settings = (): ServerFeature => ({
  answers: {
    1791: (player, { data = [] }) => {
      kept(player).entries = data;
      return ok;
    },
    1792: (player) => ({ data: [...kept(player).entries] }),
  },
});
