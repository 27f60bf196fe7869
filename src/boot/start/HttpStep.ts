import { traceRelease } from '#framework/log/log';

/** Marks the milestones of a player's start in the log, by number. */
export const HttpStep = {
  send(step: number): void {
    traceRelease(`step=${step}`);
  },
};
