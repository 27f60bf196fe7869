/*
 * Places each entering session on one fixed map: the map's row names a resource, and that
 * resource's data supplies the position sent in 1201.
 */
import { createWorld } from '#tools/sample-world/index';
import type { ServerFeature } from '../GameServer';

const FIRST_MAP = 1001;

/** Where the hero is. */
export function map(): ServerFeature {
  const world = createWorld();
  return {
    entered(session) {
      const { resPath, mapType } = world.get('MapLine', FIRST_MAP)!;
      const [x, y] = world.maps[resPath]![6] as [number, number];
      session.push(1201, { code: { ok: true }, mapId: FIRST_MAP, line: 1, x, y, mapType });
    },
  };
}
