import { expect, it, vi } from 'vitest';
import { SoundMgr } from '#world/map/SoundMgr';
import { Setting } from './Setting';

it('passes on the volume of the music as a whole number from 0 to 100', () => {
  const change = vi.spyOn(SoundMgr, 'changeBgVolume');
  for (const volume of [-5, 49.6, 130]) Setting.bgMusicVolume = volume;
  expect(change.mock.calls).toEqual([[0], [50], [100]]);
  expect(Setting.bgMusicVolume).toBe(100);
});
