import type { ArtJob } from '../job';
import { playSong } from './song';

const TRACK = 'sound/bgMusic01.mp3';

export const jobs: ArtJob[] = [
  {
    name: 'bgMusic01',
    sources: ['music/song.ts'],
    files: [TRACK],
    paint: async () => [{ path: TRACK, data: await playSong().toMp3() }],
  },
];
