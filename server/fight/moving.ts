import type { Point } from '#engine/geometry';
import { map2Grid } from '#world/map/cells';
import type { Battlefield } from './Battlefield';
import { HERO_SPEED, type Hero } from './Hero';
import { Monster } from './Monster';
import type { Handlers } from './messages';
import type { Unit } from './Unit';

const NO_TEXT = 0;

/** Handles movements of heroes and their followers, and shows them to the other players. */
export const moving: Handlers = {
  1202: (field, hero, move) => {
    const unit = findMovable(field, hero, move.id);
    if (!unit || move.mapID !== field.mapId) return;
    const from = { x: move.fromX, y: move.fromY };
    const to = { x: move.toX, y: move.toY };
    if (!isOnMap(field, map2Grid({ ...from })) || !isOnMap(field, map2Grid({ ...to }))) return;
    unit.place.walk(from, to, HERO_SPEED, field.now);
    field.tellAll(1202, move, hero);
  },

  /** Handles jumps. The client moves its own hero only when it receives this message back. */
  1203: (field, hero, jump) => {
    if (land(field, hero, jump.id, jump)) field.tellAll(1203, jump);
  },

  1204: (field, hero, flight) => {
    if (land(field, hero, flight.id, flight.points?.at(-1))) field.tellAll(1204, flight, hero);
  },

  1211: (field, hero, flight) => {
    if (flight.mapID !== field.mapId) return;
    if (land(field, hero, flight.id, flight.points?.at(-1))) field.tellAll(1211, flight, hero);
  },

  1205: (field, hero, landing) => {
    if (landing.mapID !== field.mapId) return;
    if (land(field, hero, landing.id, landing.point)) field.tellAll(1205, landing, hero);
  },

  1207: (field, hero) => {
    if (!hero.isAlive && field.rules.fallenRise) hero.revive(field);
    else field.tell(hero, 1207, { code: { ok: false, code: NO_TEXT } });
  },
};

/** Puts a flying or jumping unit where it lands. Returns false if that is impossible. */
function land(
  field: Battlefield,
  hero: Hero,
  id: number,
  cell: Readonly<Point> | undefined,
): boolean {
  const unit = findMovable(field, hero, id);
  if (!unit || !cell || !isOnMap(field, cell)) return false;
  unit.place.standOn(cell, field.now);
  return true;
}

/** Returns a unit that the client may move. Monsters move by themselves. */
function findMovable(field: Battlefield, hero: Hero, id: number): Unit | undefined {
  const unit = field.findDriven(hero, id);
  return unit instanceof Monster ? undefined : unit;
}

const isOnMap = ({ map }: Battlefield, { x, y }: Readonly<Point>): boolean =>
  map.walkGrid.contains(x, y);
