import { festival } from '#tables/balance/festival';
import { MapType } from '#tables/map/MapType';
import { FESTIVAL_CARD_ID, PayType } from '#tables/shop/PayType';
import type { MapId } from '#tools/art/maps/places';
import { addMap } from '../maps';
import { bossRow } from '../pve/bosses';
import type { World } from '../World';

const GROUND: MapId = '1466';
/** Bosses of the festival by name and figure, one for each day. */
const beasts = [
  ['赤焰年兽', 'boss_13'],
  ['玄冰年兽', 'boss_14'],
  ['金鳞年兽', 'boss_15'],
  ['紫电年兽', 'boss_16'],
] as const;
/** Level shown in the boss's description. In the fight, the boss has the hero's level. */
const LEVEL = 30;

export function addFestival(world: World): void {
  beasts.forEach(([name, figure], index) => {
    const id = festival.bosses[index]!;
    world.add('Monster', bossRow({ id, name, figure, level: LEVEL, layers: 9 }));
    addMap(world, { id, resPath: GROUND, mapType: MapType.FESTIVAL_BOSS });
  });
  world.add('PlatformIds', { id: FESTIVAL_CARD_ID, type: PayType.FESTIVAL_CARD, index: 1 });
}
