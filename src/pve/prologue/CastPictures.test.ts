import { beforeEach, expect, it, vi } from 'vitest';
import { resources } from '#engine/files/resources';
import { Core } from '#framework/core/Core';
import { getResUrl } from '#tables/getResUrl';
import type { HeroVO } from '#world/HeroVO';
import { resMgr } from '#world/render/frames/ResMgr';
import * as files from '#world/units/figureFiles';
import { fillTables } from '../../../test/tables';
import { CastPictures } from './CastPictures';
import { readCast } from './cast';

beforeEach(() => {
  vi.restoreAllMocks();
  Core.hero = { gender: 0 } as HeroVO;
  fillTables((rows) => {
    const value = '1|unit|1|1,4|10001|4\r1|unit|2|0,2|10010|0\r1|talk|10010|来战|900';
    rows.add('Story', { id: 1, value, comment: '' });
    rows.add('Monster', { id: 1, pst: 'hero_01', pak: 'hero_01' });
    rows.add('Monster', { id: 2, pst: 'boss_06', pak: 'boss_06' });
  });
});

it("the hero in the opening battle is a man or a woman, like the player's own hero", () => {
  const looks = () => readCast().map(({ pst }) => pst);
  expect(looks()).toEqual(['hero_01', 'boss_06']);
  Core.hero!.gender = 1;
  expect(looks()).toEqual(['hero_02', 'boss_06']);
});

it('when the opening battle ends, releases pictures that were never shown and stops loading others', async () => {
  const sheets = ['seen.png', 'unseen.png', 'late.png', 'never.png'];
  vi.spyOn(files, 'sheetsOf').mockResolvedValue(sheets);
  const cast = new CastPictures();
  const arrival = vi.spyOn(files, 'whenLoaded').mockImplementation(async (path) => {
    if (path === 'late.png') cast.dispose();
  });
  vi.spyOn(resMgr, 'getRes').mockImplementation((path) =>
    path === 'seen.png' ? { dispose() {} } : undefined,
  );
  const released = new Set<string>();
  vi.spyOn(resources, 'destroyRes').mockImplementation((url) => Boolean(released.add(url)));
  await cast.fetch();
  expect(arrival).toHaveBeenCalledTimes(3);
  expect([...released]).toEqual(['unseen.png', 'late.png'].map(getResUrl));
});
