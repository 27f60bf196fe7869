import { type MapId, places } from '#tools/art/maps/places';
import type { World } from './World';

const FIELD = 1;
const STAGE = 2;

interface Line {
  id: number;
  map: MapId;
  type: number;
  /** The monsters of each clearing in turn; the last ones fill the clearings that are left. */
  monsters: number[];
}

const lines: Line[] = [
  { id: 1001, map: '1305', type: FIELD, monsters: [101] },
  { id: 1002, map: '1423', type: FIELD, monsters: [102] },
  { id: 2001, map: '1421', type: STAGE, monsters: [101, 101, 201] },
  { id: 2002, map: '1421', type: STAGE, monsters: [102, 102, 201] },
];

export function addMaps(world: World): void {
  for (const { id, map, type, monsters } of lines) {
    world.add('MapLine', {
      id,
      resPath: map,
      mapType: type,
      reviveTime: 10,
      canFly: Number(type === FIELD),
    });
    const groups = places[map].clearings.map((_, index) => [monsters[index] ?? monsters.at(-1)!]);
    world.add('MonsterPoint', { id, monsterlist: groups });
  }
  world.add('OfflineIncome', { id: 1001, exp: 12, coin: 30, name: '1' });
  world.add('OfflineIncome', { id: 1002, exp: 30, coin: 75, name: '3' });
}
