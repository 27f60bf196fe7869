import type { ArtJob } from '../job';
import { effects } from './effects';
import { paintEffect } from './paintEffect';

export const jobs: ArtJob[] = Object.entries(effects).map(([key, effect]) => ({
  name: key,
  sources: ['effects/effects.ts', 'effects/paintEffect.ts'],
  paint: () => paintEffect(key, effect),
}));
