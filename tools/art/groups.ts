import { existsSync } from 'node:fs';
import type { ArtJob, ContactSheet } from './job';

export const groups = ['figures', 'maps', 'scenes', 'icons', 'effects', 'numbers', 'music'];

/** What one group paints, from `GROUP/jobs.ts`; the name of each job begins with the group's. */
export async function jobsOf(group: string): Promise<ArtJob[]> {
  const jobs = await load<ArtJob>(group, 'jobs');
  return jobs.map((job) => ({ ...job, name: `${group}/${job.name}` }));
}

/** What the group's painter wants to look at, from `GROUP/sheets.ts`. */
export async function sheetsOf(group: string): Promise<ContactSheet[]> {
  return load<ContactSheet>(group, 'sheets');
}

async function load<Item>(group: string, list: 'jobs' | 'sheets'): Promise<Item[]> {
  const file = new URL(`./${group}/${list}.ts`, import.meta.url);
  return existsSync(file) ? (await import(file.href))[list] : [];
}
