import type { ArtJob } from '../job';
import { effects } from './effects';
import { effectFile, effectRow, paintEffect, sketchEffect } from './paintEffect';

export const jobs: ArtJob[] = Object.entries(effects).map(([key, effect]) => ({
  name: key,
  sources: ['effects/effects.ts', 'effects/paintEffect.ts'],
  files: [effectFile(key)],
  sketch: () => sketchEffect(effect),
  rows: () => [effectRow(key, effect)],
  paint: () => paintEffect(key, effect),
}));
