import type { ServerFeature } from '../GameServer';

const HEARTBEAT_MS = 10_000;

/** What every connection begins with, and what keeps it alive. */
export const connection: ServerFeature = {
  answers: {
    1001: () => ({ code: { ok: true }, serverInfoDTO: { curTime: Date.now() } }),
    1005: () => ({ code: { ok: true }, interval: HEARTBEAT_MS }),
  },
};
