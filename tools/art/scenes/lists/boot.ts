import { encodeScene } from '../../common/canvas';
import type { ArtJob } from '../../job';
import { loneCloud } from '../cloudSheet';
import { paintLoadingPicture } from '../loading';
import { paintLogo } from '../logo';
import { drawing, FIRST_QUALITY, seenFirst } from '../pictureJobs';
import { paintTerrace } from '../terrace';

export const bootPictures: ArtJob[] = [
  {
    name: 'loading',
    sources: ['scenes/loading.ts'],
    // The boot page shows the first one before it knows where the game's pictures lie.
    definition: FIRST_QUALITY,
    files: ['../m_loading.jpg', '../loading_new.jpg'],
    async paint() {
      const data = await encodeScene(paintLoadingPicture(), FIRST_QUALITY);
      return this.files.map((path) => ({ path, data }));
    },
  },
  drawing('../logo.png', 'logo', paintLogo),
  seenFirst('p/server/cloud.png', 'cloudSheet', loneCloud),
  seenFirst('p/createrole/terrace.jpg', 'terrace', () => paintTerrace('sunrise')),
];
