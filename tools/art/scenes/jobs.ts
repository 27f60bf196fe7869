import { toJpeg, toPng } from '../common/canvas';
import { pictureSheet } from '../common/pictureSheet';
import type { ArtFile, ArtJob } from '../job';
import { cloudPictures } from './cloudSheet';
import { combinedSkills, paintName, paintPet } from './combined';
import { paintDefaultBody } from './defaultBody';
import { paintLight } from './light';
import { paintLoadingPicture } from './loading';
import { paintLogo } from './logo';
import { panelPatterns } from './panel';
import { rain } from './rain';
import { speakers } from './speakers';
import { paintTerrace } from './terrace';

export const jobs: ArtJob[] = [
  job('loading', async () => {
    const data = await toJpeg(paintLoadingPicture());
    // The boot page shows the first one before it knows where the game's pictures lie.
    return [
      { path: '../m_loading.jpg', data },
      { path: '../loading_new.jpg', data },
    ];
  }),
  job('logo', async () => [{ path: '../logo.png', data: await toPng(paintLogo()) }]),
  job('terrace', async () => [
    { path: 'p/createrole/terrace.jpg', data: await toJpeg(paintTerrace()) },
  ]),
  job('panel', () =>
    Promise.all(
      Object.entries(panelPatterns).map(async ([name, paint]) => ({
        path: `p/lib/${name}.png`,
        data: await toPng(paint()),
      })),
    ),
  ),
  job('light', async () => [{ path: 'p/lib/rays.png', data: await toPng(paintLight()) }]),
  job('speakers', () =>
    Promise.all(
      Object.entries(speakers).map(async ([name, paint]) => ({
        path: `p/dialogue/${name}.png`,
        data: await toPng(paint(), { quality: 80 }),
      })),
    ),
  ),
  job('combined', async () => {
    const files: ArtFile[] = [];
    for (const [id, skill] of Object.entries(combinedSkills)) {
      files.push({
        path: `p/heji/a${id}.png`,
        data: await toPng(paintPet(skill), { quality: 80 }),
      });
      files.push({ path: `p/heji/n${id}.png`, data: await toPng(paintName(skill)) });
    }
    return files;
  }),
  job('cloudSheet', () => pictureSheet('p/cloud/cloud', cloudPictures())),
  job('defaultBody', async () => [
    { path: 'o/o_defaultbody.png', data: await toPng(paintDefaultBody()) },
  ]),
  job('rain', async () => [
    { path: 'p/rain/rain.json', data: new TextEncoder().encode(JSON.stringify(rain)) },
  ]),
];

function job(name: string, files: () => Promise<ArtFile[]>): ArtJob {
  return {
    name,
    // This script imports the painters of all scenes, so what counts of it is the function alone.
    sources: [`scenes/${name}.ts`],
    definition: String(files),
    paint: async () => ({ files: await files() }),
  };
}
