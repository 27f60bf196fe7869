import type { ServerFeature } from '../GameServer';

const HEARTBEAT_MS = 10_000;

/** What keeps a connection alive. */
export const connection: ServerFeature = {
  answers: {
    1005: () => ({ code: { ok: true }, interval: HEARTBEAT_MS }),
  },
};
