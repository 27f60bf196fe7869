import { copyFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { VERSION } from '#content/settings';
import type { ResourceConfig } from '#engine/files/ResourceManager';

const folder = fileURLToPath(new URL('../../resource/', import.meta.url));
const here = fileURLToPath(new URL('.', import.meta.url));

type Resource = ResourceConfig['resources'][number];

const file = (type: string, url: string): Resource => ({
  name: url.replace(/^.*\/|\.\w+$/g, ''),
  type,
  url,
});

/** Picture of the loading screen. Its address is the same as on the start page, so that it is not loaded twice. */
const loadingPicture: Resource = {
  name: 'resource/loading_new.jpg',
  type: 'image',
  url: 'm_loading.jpg?v=20181220',
};

const files: Resource[] = [
  loadingPicture,
  file('image', 'logo.png'),
  file('json', 'config/game.json'),
  file('json', 'config/basic.json'),
  file('json', 'config/code.json'),
  file('json', 'config/dirty.json'),
  file('json', 'config/namelib.json'),
  file('zip', 'config/cfgs.zip'),
  file('json', 'config/cfgsex.json'),
  file('json', 'config/running.json'),
  file('text', 'agreement.txt'),
  file('text', 'privacy.txt'),
  file('sound', 'zhcn/sound/bgMusic01.mp3'),
  { name: 'cloud@sheet', type: 'sheet', url: 'zhcn/p/cloud/cloud.json' },
  file('sheet', 'zhcn/p/chat/emoticons.json'),
];

/** Groups of files that the game loads together, in the order in which it needs them at its start */
const groups = {
  preloader: ['preloader', 'game'],
  firstbatch: ['errortips', 'alert', 'basic', 'code', 'dirty'],
  server: ['server'],
  createrole: ['createrole', 'namelib'],
  preload: ['lib', 'libbasic', 'mainui', 'cfgs', 'cfgsex'],
  agreement: ['agreement'],
  privacy: ['privacy'],
};

/** The game's list of files. It does not contain the UI packages, because the game has a list of its own for them. */
const resourceConfig: ResourceConfig = { resources: files, groups };

/** Writes all files below `resource/` that are neither pictures nor tables. */
export function writeGameFiles(): void {
  writeFileSync(`${folder}default.res.json`, JSON.stringify(resourceConfig));
  writeFileSync(`${folder}version.json`, JSON.stringify({ version: VERSION }));
  for (const name of ['agreement.txt', 'privacy.txt']) copyFileSync(here + name, folder + name);
}
