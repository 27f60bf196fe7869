/** Tests of a single player's actions: each test has its own server with the player Yun. */
import { beforeEach } from 'vitest';
import { features as all } from '#server/features';
import type { Feature } from '#server/Game';
import { ServerBed, type TestPlayer } from './serverBed';

export let bed: ServerBed;
export let yun: TestPlayer;

/** Creates the server before each test. To be called at the start of a test file. */
export function useOwnServer(level = 1, features: readonly Feature[] = all): void {
  beforeEach(() => {
    bed = new ServerBed(features);
    yun = bed.join('云起', level);
  });
}
