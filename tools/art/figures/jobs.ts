import type { ArtJob } from '../job';
import { heroJobs } from './heroes';
import { monsterJobs } from './monsters';

export const jobs: ArtJob[] = [...heroJobs, ...monsterJobs];
