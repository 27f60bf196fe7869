import { paintCourt } from './court';
import { planField } from './field';
import { paintFork } from './fork';
import { paintIslands } from './islands';
import { desert, fire, forest, ghost, marsh, snow } from './moods';
import type { PaintedMap } from './PaintedMap';
import type { MapId } from './places';
import { paintStage } from './stage';

/** How each map is painted: its main script, and what to call. */
export const plans: Record<MapId, readonly [script: string, plan: () => PaintedMap]> = {
  '1305': ['field', () => planField('1305', forest)],
  '1306': ['field', () => planField('1306', ghost)],
  '1307': ['field', () => planField('1307', fire)],
  '1308': ['field', () => planField('1308', snow)],
  '1309': ['field', () => planField('1309', desert)],
  '1310': ['field', () => planField('1310', marsh)],
  '1421': ['stage', paintStage],
  '1422': ['fork', paintFork],
  '1423': ['islands', paintIslands],
  '1424': ['court', paintCourt],
};
