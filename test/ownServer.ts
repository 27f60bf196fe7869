/** For tests of what one player does: each has a server of its own, to which Yun has just come. */
import { beforeEach } from 'vitest';
import { features as all } from '#server/features';
import type { Feature } from '#server/Game';
import { ServerBed, type TestPlayer } from './serverBed';

export let bed: ServerBed;
export let yun: TestPlayer;

/** To be called at the head of a test file. */
export function useOwnServer(level = 1, features: readonly Feature[] = all): void {
  beforeEach(() => {
    bed = new ServerBed(features);
    yun = bed.join('云起', level);
  });
}
