import type { CollectionDTO } from '#framework/net/messages.generated';
import { grid2Map } from '#world/map/cells';
import type { Battlefield } from './Battlefield';
import type { Hero } from './Hero';
import type { Handlers } from './messages';

const NO_TEXT = 0;
/**
 * Milliseconds that a hero has to stand beside a gathering point. Clients count five seconds, but connections vary in
 * speed.
 */
const GATHERING_MS = 4000;
/**
 * Maximum distance in pixels between a hero and the point that it gathers. Clients gather from up to 128 pixels, but
 * report the hero's position less exactly.
 */
const REACH = 256;

export const gathering: Handlers = {
  1208: (field, hero, { guid }) => {
    if (hero.isAlive) gather(field, hero, guid);
    else refuse(field, hero, guid);
  },
};

/**
 * Gives a gathering point to a hero that has stood beside it for long enough. If a slow connection has reported the
 * hero's arrival late, the reply waits until the time has passed.
 */
function gather(field: Battlefield, hero: Hero, guid: number): void {
  const point = field.gatheringPoints.get(guid);
  const wait = hero.place.arrival + GATHERING_MS - field.now;
  const isThere = point && field.units.has(hero.id) && isBeside(hero, point);
  if (!isThere) refuse(field, hero, guid);
  else if (wait > 0) field.after(wait, () => gather(field, hero, guid));
  else {
    field.tell(hero, 1208, { code: { ok: true }, guid });
    field.gather(hero, guid);
  }
}

/** Refuses to gather, but without a message: the player has seen that another hero was faster. */
function refuse(field: Battlefield, hero: Hero, guid: number): void {
  field.tell(hero, 1208, { code: { ok: false, code: NO_TEXT }, guid });
}

/** Returns whether the hero stands beside a gathering point, or is on its way there. */
export function isBeside({ place }: Hero, { x, y }: CollectionDTO): boolean {
  const goal = place.at(Number.POSITIVE_INFINITY);
  const centre = grid2Map({ x, y });
  return Math.hypot(goal.x - centre.x, goal.y - centre.y) <= REACH;
}
