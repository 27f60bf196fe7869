import { paintBattleground } from './battleground';
import { paintCourt } from './court';
import { planField } from './field';
import { paintFork } from './fork';
import { paintIslands } from './islands';
import { bamboo, desert, fire, forest, ghost, highland, marsh, snow } from './moods';
import type { PaintedMap } from './PaintedMap';
import type { MapId } from './places';
import { planStage } from './stage';
import type { yards } from './yards';

const stage = (id: keyof typeof yards) => ['stage', () => planStage(id)] as const;

/** How each map is painted: its main script, and what to call. */
export const plans: Record<MapId, readonly [script: string, plan: () => PaintedMap]> = {
  '1305': ['field', () => planField('1305', forest)],
  '1306': ['field', () => planField('1306', ghost)],
  '1307': ['field', () => planField('1307', fire)],
  '1308': ['field', () => planField('1308', snow)],
  '1309': ['field', () => planField('1309', desert)],
  '1310': ['field', () => planField('1310', marsh)],
  '1422': ['fork', paintFork],
  '1423': ['islands', paintIslands],
  '1424': ['court', paintCourt],
  '1425': ['battleground', paintBattleground],
  '1311': ['field', () => planField('1311', bamboo, 'camp')],
  '1312': ['field', () => planField('1312', highland, 'ruin')],
  '1421': stage('1421'),
  '1431': stage('1431'),
  '1432': stage('1432'),
  '1433': stage('1433'),
  '1434': stage('1434'),
  '1435': stage('1435'),
  '1436': stage('1436'),
  '1437': stage('1437'),
  '1438': stage('1438'),
  '1439': stage('1439'),
  '1440': stage('1440'),
};
