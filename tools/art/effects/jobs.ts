import type { ArtJob } from '../job';
import type { Effect } from './effect';
import { effects } from './effects';
import { lights } from './lights';
import { effectFile, effectRow, paintEffect, picturesOf, sketchCell } from './paintEffect';
import { lightFile, lightRows, paintLayers, paintLight } from './paintLight';
import { titles } from './titles';

export const jobs: ArtJob[] = [
  ...jobsOf('effects/effects.ts', effects),
  ...jobsOf('effects/titles.ts', titles),
  ...Object.entries(lights).map(([name, light]) => ({
    name,
    sources: ['effects/lights.ts', 'effects/paintLight.ts'],
    files: [lightFile(name)],
    sketch: () => paintLayers(light, sketchCell),
    rows: () => lightRows(name, light),
    paint: () => paintLight(name, light),
  })),
];

function jobsOf(source: string, all: Readonly<Record<string, Effect>>): ArtJob[] {
  return Object.entries(all).map(([key, effect]) => ({
    name: key,
    sources: [source, 'effects/paintEffect.ts'],
    files: [effectFile(key)],
    sketch: () => picturesOf(effect)(sketchCell),
    rows: () => [effectRow(key, effect)],
    paint: () => paintEffect(key, effect),
  }));
}
