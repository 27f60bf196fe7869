import type { ArtJob } from '../job';
import { playSong } from './song';

export const jobs: ArtJob[] = [
  {
    name: 'bgMusic01',
    sources: ['music/song.ts'],
    paint: async () => ({
      files: [{ path: 'sound/bgMusic01.mp3', data: await playSong().toMp3() }],
    }),
  },
];
