import type { ArtJob } from '../job';
import { paintField } from './field';
import { paintIslands } from './islands';
import { mapFiles, mapRow, paintMap } from './output';
import type { PaintedMap } from './PaintedMap';
import type { MapId } from './places';
import { paintStage } from './stage';

export const jobs: ArtJob[] = [
  job('1305', 'field', paintField),
  job('1421', 'stage', paintStage),
  job('1423', 'islands', paintIslands),
];

function job(id: MapId, script: string, plan: () => PaintedMap): ArtJob {
  return {
    name: id,
    sources: [`maps/${script}.ts`, 'maps/output.ts'],
    files: mapFiles(id),
    rows: () => [{ table: 'maps', id, row: [...mapRow(id, plan())] }],
    paint: () => paintMap(id, plan()),
  };
}
