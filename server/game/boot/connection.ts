/*
 * Replies to heartbeats without requiring a login, naming an interval of ten seconds.
 */
import type { ServerFeature } from '#server/Game';

const HEARTBEAT_MS = 10_000;

/** Answers heartbeats. */
export const connection = (): ServerFeature => ({
  beforeLogin: {
    1005: () => ({ code: { ok: true }, interval: HEARTBEAT_MS }),
  },
});
