import type { ArtJob } from '../job';
import { heroJobs } from './heroes';

export const jobs: ArtJob[] = [...heroJobs];
