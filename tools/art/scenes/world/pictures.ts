import { pictureSheet, sheetFiles } from '../../common/pictureSheet';
import type { ArtJob } from '../../job';
import { drawing } from '../pictureJobs';
import { cloudPictures } from './cloudSheet';
import { paintDefaultBody } from './defaultBody';
import { rain } from './rain';

export const worldPictures: ArtJob[] = [
  drawing('o/o_defaultbody.png', 'world/defaultBody', paintDefaultBody),
  {
    name: 'cloudSheet',
    sources: ['scenes/world/cloudSheet.ts'],
    files: sheetFiles('p/cloud/cloud'),
    paint: () => pictureSheet('p/cloud/cloud', cloudPictures()),
  },
  {
    name: 'rain',
    sources: ['scenes/world/rain.ts'],
    files: ['p/rain/rain.json'],
    paint: () => [{ path: 'p/rain/rain.json', data: Buffer.from(JSON.stringify(rain)) }],
  },
];
