import type { ArtJob } from '../job';
import { effects } from './effects';
import { paintEffect } from './paint-effect';

export const jobs: ArtJob[] = Object.entries(effects).map(([key, effect]) => ({
  name: key,
  sources: ['effects/effects.ts', 'effects/paint-effect.ts'],
  paint: () => paintEffect(key, effect),
}));
