import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { sourceFolder } from '../folders';
import type { ArtJob } from '../job';

const LAYOUTS = '../../src/layouts';
const FONT = 'font/titles.json';

export const jobs: ArtJob[] = [
  {
    name: 'titles',
    sources: [
      'fonts/titleFont.ts',
      '../sample-world/index.ts',
      ...readdirSync(join(sourceFolder, LAYOUTS))
        .filter((name) => name.endsWith('.ts'))
        .map((file) => `${LAYOUTS}/${file}`),
    ],
    files: [FONT],
    async paint() {
      const { titleFont } = await import('./titleFont');
      return [{ path: FONT, data: Buffer.from(JSON.stringify(await titleFont())) }];
    },
  },
];
