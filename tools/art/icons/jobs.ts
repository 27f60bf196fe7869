import { toPng } from '../common/canvas';
import type { ArtFile, ArtJob } from '../job';
import { activities } from './activities';
import { items } from './items';
import { menu } from './menu';
import type { IconPainter } from './painters';
import { skills } from './skills';
import { ways } from './ways';

export const jobs: ArtJob[] = [
  job('items', () => paintAll(items, 'i', 68)),
  // The atlas of things on the ground has cells of 36.
  job('drops', () => paintAll(items, 'i/m', 36), 'items'),
  job('skills', () => paintAll(skills, 'p/skill', 84)),
  job('skill-slots', () => paintAll(skills, 'i', 68), 'skills'),
  job('menu', () => paintAll(menu, 'p/main', 80)),
  job('previews', () => paintAll(menu, 'p/functionshow', 80), 'menu'),
  job('get-ways', () => paintAll(menu, 'p/tips', 60), 'menu'),
  job('activities', () => paintAll(activities, 'p/activitytime', 80)),
  job('ways', () => paintAll(ways, 'p/result', 80)),
];

function job(name: string, files: () => Promise<ArtFile[]>, table = name): ArtJob {
  return {
    name,
    sources: [`icons/${table}.ts`, 'icons/jobs.ts', 'icons/fluent.json'],
    paint: async () => ({ files: await files() }),
  };
}

function paintAll(
  table: Record<string, IconPainter>,
  folder: string,
  size: number,
): Promise<ArtFile[]> {
  return Promise.all(
    Object.entries(table).map(async ([name, paint]) => ({
      path: `${folder}/${name}.png`,
      data: await toPng(await paint(size), { quality: 80 }),
    })),
  );
}
