import { expect, it, vi } from 'vitest';
import { resources } from '#engine/files/resources';
import { Core } from '#framework/core/Core';
import { MapType } from '#tables/map/MapType';
import { createHero, leaveWorld, line } from '../../../test/field';
import { stepFrames, useSteppedClock } from '../../../test/frames';

const FIELD = 1001;
const NEXT_FIELD = 1002;
const STAGE = 2001;

function change(mapId: number, mapType: number): void {
  line.push(1201, { code: { ok: true }, mapId, line: 1, x: 11, y: 40, mapType });
  stepFrames(1000);
}

it.each([
  ['is released if the hero has entered another map', NEXT_FIELD, true],
  ['is kept if the hero has returned to this map', FIELD, false],
])('the late picture of a map that the hero has left %s', (_, next, isReleased) => {
  useSteppedClock();
  const asked = new Map<string, () => unknown>();
  const released: string[] = [];
  vi.spyOn(resources, 'getResByUrl').mockImplementation((url, arrival: any) => {
    asked.set(url, () => arrival(undefined, url));
  });
  vi.spyOn(resources, 'destroyRes').mockImplementation((url) => released.push(url) > 0);
  createHero();
  change(FIELD, MapType.FIELD);
  Core.isLoadCompleteMiniMap = true;
  change(STAGE, MapType.STAGE);
  asked.clear();
  stepFrames(3000);
  const ground = [...asked].filter(([url]) => url.includes('/m/'));
  change(next, MapType.FIELD);
  released.length = 0;
  for (const [, arrive] of ground) arrive();
  expect(ground.length).toBeGreaterThan(0);
  expect(ground.some(([url]) => released.includes(url))).toBe(isReleased);
  leaveWorld();
  vi.useRealTimers();
  vi.restoreAllMocks();
});
