import type { ArtJob } from '../../job';
import { moods } from '../landscape';
import { landscape, page } from '../pictureJobs';

export const eventPictures: ArtJob[] = [
  landscape('p/vitality/bg_02.jpg', { ...page, sky: moods.dawn, sun: [0.5, 0.2], seed: 41 }),
  landscape('p/vitality/bg_03.jpg', { ...page, sky: moods.night, sun: [0.5, 0.22], seed: 47 }),
];
