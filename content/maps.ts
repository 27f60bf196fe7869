import { coinsOf, experienceOf } from '#tables/balance/curve';
import { KILLS_A_MINUTE_AWAY, LAST_STAGE } from '#tables/balance/levels';
import { MapType } from '#tables/map/MapType';
import { type MapId, places } from '#tools/art/maps/places';
import type { NewRow } from './Rows';
import { fieldMap, fieldMonster, fields, STAGES_OF_FIELD, stageBoss, stageMap } from './regions';
import type { World } from './World';

/** Value of `type` for map effects that do not move. */
const IN_PLACE = 0;

/** Maps of the fields in the order in which a hero reaches them, three in each region */
const grounds: readonly MapId[] = [
  ...(['1305', '1311', '1312'] as const),
  ...(['1423', '1313', '1314'] as const),
  ...(['1306', '1315', '1316'] as const),
  ...(['1307', '1317', '1318'] as const),
  ...(['1308', '1319', '1320'] as const),
  ...(['1309', '1321', '1322'] as const),
  ...(['1310', '1323', '1324'] as const),
  ...(['1325', '1326', '1327'] as const),
  ...(['1328', '1329', '1330'] as const),
  ...(['1331', '1332', '1333'] as const),
];
const WOODS: MapId = '1305';
/** Maps for the bosses of stages, one for each field */
const lordsGrounds: readonly MapId[] = [
  ...(['1431', '1471', '1472'] as const),
  ...(['1441', '1476', '1477'] as const),
  ...(['1442', '1475', '1478'] as const),
  ...(['1443', '1479', '1480'] as const),
  ...(['1444', '1481', '1482'] as const),
  ...(['1445', '1483', '1484'] as const),
  ...(['1446', '1485', '1486'] as const),
  ...(['1487', '1488', '1447'] as const),
  ...(['1448', '1490', '1489'] as const),
  ...(['1491', '1492', '1449'] as const),
];

/**
 * Maps for the bosses in the second half of the first fields, because new players fight many bosses in a short time
 */
const moreLordsGrounds: readonly MapId[] = ['1493', '1494', '1495'];

/** Returns the map on which the hero fights the boss of a stage. */
function groundOfLord(stage: number): MapId {
  const field = Math.floor((stage - 1) / STAGES_OF_FIELD);
  const isSecondHalf = (stage - 1) % STAGES_OF_FIELD >= STAGES_OF_FIELD / 2;
  return (isSecondHalf && moreLordsGrounds[field]) || lordsGrounds[field]!;
}

/** Adds a map with its visible weather, if it has any. */
export function addMap(world: World, row: NewRow<'MapLine'> & { resPath: MapId }): void {
  const { id, resPath } = row;
  world.add('MapLine', row);
  const ef = resPath === WOODS ? 'pond' : places[resPath].weather;
  if (ef) world.add('MapEf', { id, type: IN_PLACE, ef });
}

export function addMaps(world: World): void {
  for (const { number, level } of fields) {
    const id = fieldMap(number);
    const ground = grounds[number - 1]!;
    addMap(world, { id, resPath: ground, mapType: MapType.FIELD, reviveTime: 10, canFly: 1 });
    // The last group is of the stronger kind, too, so that a task's monsters are at most one group away.
    const monsterlist = places[ground].clearings.map((_, group, { length }) => [
      fieldMonster(number, group % 2 === 0 && group < length - 1 ? 0 : 1),
    ]);
    world.add('MonsterPoint', { id, monsterlist });
    world.add('OfflineIncome', {
      id,
      exp: Math.round(KILLS_A_MINUTE_AWAY * experienceOf(Math.max(1, level))),
      coin: Math.round(KILLS_A_MINUTE_AWAY * coinsOf(Math.max(1, level))),
      name: `${(number - 1) * STAGES_OF_FIELD + 1}-${number * STAGES_OF_FIELD}`,
    });
  }
  for (let stage = 1; stage <= LAST_STAGE; stage++) {
    const id = stageMap(stage);
    addMap(world, { id, resPath: groundOfLord(stage), mapType: MapType.STAGE, reviveTime: 10 });
    world.add('MonsterPoint', { id, monsterlist: [[stageBoss(stage)]] });
  }
}
