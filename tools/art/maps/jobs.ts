import type { ArtJob } from '../job';
import { mapFiles, mapRow, paintMap } from './output';
import type { MapId } from './places';
import { plans } from './plans';

export const jobs: ArtJob[] = Object.entries(plans).map(([name, [script, plan]]) => {
  const id = name as MapId;
  return {
    name,
    sources: [`maps/${script}.ts`, 'maps/moods.ts', 'maps/output.ts'],
    files: mapFiles(id),
    rows: () => [{ table: 'maps', id, row: [...mapRow(id, plan())] }],
    paint: () => paintMap(id, plan()),
  };
});
