/*
 * Joins several groups of art jobs into one list; heroes and monsters are plans that unitJobs
 * still expands, while the others arrive as finished jobs.
 */
import type { ArtJob } from '../job';
import { granderJobs, heroes, stanceJobs, weaponJobs } from './heroes';
import { monsters } from './monsters';
import { mountJobs } from './mounts';
import { spiritJobs } from './spirits';
import { treasureJobs } from './treasures';
import { unitJobs } from './unitJobs';

export const jobs: ArtJob[] = [
  ...[...heroes, ...monsters].flatMap(unitJobs),
  ...weaponJobs,
  ...granderJobs,
  ...stanceJobs,
  ...spiritJobs,
  ...treasureJobs,
  ...mountJobs,
];
