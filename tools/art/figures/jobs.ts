import type { ArtJob } from '../job';
import { heroes, weaponJobs } from './heroes';
import { monsters } from './monsters';
import { mountJobs } from './mounts';
import { unitJobs } from './unitJobs';

export const jobs: ArtJob[] = [
  ...[...heroes, ...monsters].flatMap(unitJobs),
  ...weaponJobs,
  ...mountJobs,
];
