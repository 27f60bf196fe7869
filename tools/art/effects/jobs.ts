import type { ArtJob } from '../job';
import type { Effect } from './effect';
import { effects } from './effects';
import { effectFile, effectRow, paintEffect, sketchEffect } from './paintEffect';
import { titles } from './titles';

export const jobs: ArtJob[] = [
  ...jobsOf('effects/effects.ts', effects),
  ...jobsOf('effects/titles.ts', titles),
];

function jobsOf(source: string, all: Readonly<Record<string, Effect>>): ArtJob[] {
  return Object.entries(all).map(([key, effect]) => ({
    name: key,
    sources: [source, 'effects/paintEffect.ts'],
    files: [effectFile(key)],
    sketch: () => sketchEffect(effect),
    rows: () => [effectRow(key, effect)],
    paint: () => paintEffect(key, effect),
  }));
}
