import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { layoutFiles } from '#tools/layouts';
import { sourceFolder } from '../folders';
import type { ArtJob } from '../job';

const SOURCE = '../../src';
/** Folder of shared layouts, which also contain titles. */
const PARTS = `${SOURCE}/layouts/parts`;
const FONT = 'font/titles.json';

export const jobs: ArtJob[] = [
  {
    name: 'titles',
    sources: [
      'fonts/titleFont.ts',
      '../../content/index.ts',
      `${SOURCE}/layouts/kit.ts`,
      ...readdirSync(join(sourceFolder, PARTS)).map((file) => `${PARTS}/${file}`),
      ...layoutFiles().map((file) => `${SOURCE}/${file}`),
    ],
    files: [FONT],
    async paint() {
      const { titleFont } = await import('./titleFont');
      return [{ path: FONT, data: Buffer.from(JSON.stringify(await titleFont())) }];
    },
  },
];
