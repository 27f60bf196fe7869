import { encodeScene } from '../../common/canvas';
import type { ArtJob } from '../../job';
import { drawing, FIRST_QUALITY, seenFirst } from '../pictureJobs';
import { paintTerrace } from '../places/terrace';
import { loneCloud } from '../world/cloudSheet';
import { paintLoadingPicture } from './loading';
import { paintLogo } from './logo';

export const bootPictures: ArtJob[] = [
  {
    name: 'loading',
    sources: ['scenes/boot/loading.ts'],
    // Part of the definition, so that a change of the quality paints the picture again. The quality is low, because
    // every player waits for this picture.
    definition: FIRST_QUALITY,
    files: ['../m_loading.jpg', '../loading_new.jpg'],
    async paint() {
      const data = await encodeScene(paintLoadingPicture(), FIRST_QUALITY);
      return this.files.map((path) => ({ path, data }));
    },
  },
  drawing('../logo.png', 'boot/logo', paintLogo),
  seenFirst('p/server/cloud.png', 'world/cloudSheet', loneCloud),
  seenFirst('p/createrole/terrace.jpg', 'places/terrace', () => paintTerrace('sunrise')),
];
