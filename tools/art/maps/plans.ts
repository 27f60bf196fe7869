import { paintArena } from './arena';
import { paintBattleground } from './battleground';
import { paintCourt } from './court';
import { planField } from './field';
import { paintFork } from './fork';
import { planIslands } from './islands';
import { planLair } from './lair';
import { looks } from './lairs';
import { planLand } from './lands';
import { forest } from './moods';
import type { PaintedMap } from './PaintedMap';
import type { LairId, MapId } from './places';
import { planStage } from './stage';
import type { yards } from './yards';

type Plan = readonly [script: string, plan: () => PaintedMap];

const land = (id: Parameters<typeof planLand>[0]) => ['lands', () => planLand(id)] as const;
const stage = (id: keyof typeof yards) => ['stage', () => planStage(id)] as const;

const lairs = Object.fromEntries(
  (Object.keys(looks) as LairId[]).map((id) => [id, ['lairs', () => planLair(id)] as const]),
) as Record<LairId, Plan>;

/** Main script of each map, and the function that paints it. */
export const plans: Record<MapId, Plan> = {
  ...lairs,
  '1305': ['field', () => planField('1305', forest)],
  '1306': land('1306'),
  '1307': land('1307'),
  '1308': land('1308'),
  '1309': land('1309'),
  '1310': land('1310'),
  '1422': ['fork', paintFork],
  '1423': ['islands', () => planIslands('1423')],
  '1424': ['court', paintCourt],
  '1425': ['battleground', paintBattleground],
  '1426': ['arena', paintArena],
  '1311': land('1311'),
  '1312': land('1312'),
  '1313': land('1313'),
  '1314': land('1314'),
  '1315': land('1315'),
  '1316': land('1316'),
  '1317': land('1317'),
  '1318': land('1318'),
  '1319': land('1319'),
  '1320': land('1320'),
  '1321': land('1321'),
  '1322': land('1322'),
  '1323': land('1323'),
  '1324': land('1324'),
  '1325': land('1325'),
  '1326': land('1326'),
  '1327': land('1327'),
  '1328': land('1328'),
  '1329': land('1329'),
  '1330': land('1330'),
  '1331': land('1331'),
  '1332': land('1332'),
  '1333': land('1333'),
  '1421': stage('1421'),
  '1432': stage('1432'),
  '1433': stage('1433'),
  '1434': stage('1434'),
  '1436': stage('1436'),
};
