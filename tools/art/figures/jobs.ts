import type { ArtJob } from '../job';
import { heroJobs } from './heroes';
import { monsterJobs } from './monsters';
import { mountJobs } from './mounts';

export const jobs: ArtJob[] = [...heroJobs, ...monsterJobs, ...mountJobs];
