import type { Point } from '#engine/geometry';
import { recyclable } from '#framework/core/recyclable';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { grid2Map, map2Grid } from '#world/map/cells';
import { PathSearch } from '#world/paths/PathSearch';
import { getFaceTo8$ } from '#world/render/FaceToUtils';
import type { Battlefield } from './Battlefield';
import { Hero } from './Hero';
import type { Unit } from './Unit';

/** How near somebody comes before it strikes. */
const ARM = 120;
const NEAREST_SIDE = 60;
/** Where it takes its place, an arm and a sword fit between the two. */
const OWN_SIDE = 86;
/** A boss is broad, and has a title as long as the hero's. */
const LARGE_SIDE = 100;
/** How far a boss stands behind its enemy, as the player sees it. */
const LARGE_BEHIND = 16;
/** Who stands before another hides it. The title above the head covers more than the body does. */
const HIDDEN = { aside: 90, below: 200 };
/** Where its place is taken, somebody stands a little below or above it. The shortest blow reaches from there, too. */
const ROWS = [0, 44, -44];
/** So much room a fighter takes. */
const ROOM = { aside: 50, below: 30 };
/** Many find room around a boss. Even the shortest blow reaches it from there. */
const AROUND_BOSS = 128;
/** Nobody's name and title lie on another's. */
const aroundBoss = [
  [-124, -10],
  [124, 10],
  [-104, 70],
  [104, -70],
  [87, 90],
  [-87, -90],
] as const;
/** A time when everybody stands where it is going now. */
const ARRIVED = Number.POSITIVE_INFINITY;
/** How many times as wide as high a name is, with the title above it. */
const NAME_SHAPE = 3;
/** A prime: ids of players lie a thousand apart. */
const KINDS_OF_PLACES = 97;

/** One moment of a unit that fights without a client: a step towards its enemy, or the skill that it casts now. */
export function pursue(
  field: Battlefield,
  unit: Unit,
  enemy: Unit,
  skillIds: readonly string[],
  speed: number,
): SkillCfg | undefined {
  const { now } = field;
  if (unit.isStriking(now)) return undefined;
  const skills = field.realm.getSkills(skillIds);
  const distance = field.distance(unit, enemy);
  const isFar = distance > (enemy.isLarge ? AROUND_BOSS : reachOf(skills));
  if (isFar || hides(field, unit, enemy)) {
    const step = awaits(unit, enemy) ? undefined : findStep(field, unit, enemy, isFar);
    if (step) walk(field, unit, step, speed);
    if (isFar || step) return undefined;
  }
  for (let index = skills.length - 1; index >= 0; index--) {
    const skill = skills[index]!;
    if (skill.distanceValid < distance || unit.getCooldown(skill, now) > 0) continue;
    unit.cast(skill, now);
    return skill;
  }
  return undefined;
}

function reachOf(skills: readonly SkillCfg[]): number {
  let reach = ARM;
  for (const { distanceValid } of skills) reach = Math.max(reach, distanceValid);
  return reach;
}

/** Players want to see their hero: nobody stands right before or behind it. */
function hides({ now }: Battlefield, { place, isLarge }: Unit, enemy: Unit): boolean {
  return !isLarge && Math.abs(place.at(now).x - enemy.place.at(now).x) < NEAREST_SIDE;
}

/** Neighbours and robots come to a boss. If it went to them, it would lead all others across the map. */
function awaits({ isLarge }: Unit, enemy: Unit): boolean {
  return isLarge && enemy.driver !== undefined && !isPerson(enemy);
}

const isPerson = (unit: Unit): boolean => unit instanceof Hero && unit.hasClient;

/**
 * Players want to see what they fight or defend, whomever that fights itself: it steps out from behind their heroes. Who
 * is defended stays near its own place; a boss comes next to a hero, on the side that is nearer to its place. False
 * when it may stay where it is.
 */
export function stepOut(
  field: Battlefield,
  unit: Unit,
  home: Point,
  speed: number,
  isDefended = false,
): boolean {
  const { now } = field;
  if (unit.isStriking(now)) return false;
  const persons = field
    .find(Hero)
    .filter((hero) => isPerson(hero) && hero.isAlive && !hero.place.isWalking(now))
    .map(({ place }) => place.at(now));
  const isSeen = (place: Point) => persons.every((person) => !lieOnEachOther(person, place));
  const from = unit.place.at(now);
  if (isSeen(from)) return false;
  const fromHome = ({ x, y }: Point) => Math.hypot(x - home.x, y - home.y);
  const [step] = (isDefended ? [home] : persons)
    .flatMap(({ x, y }) =>
      [-LARGE_SIDE, LARGE_SIDE].map((aside) => ({ x: x + aside, y: y - LARGE_BEHIND })),
    )
    .filter((place) => isSeen(place) && field.isClear(from, place))
    .sort((one, other) => fromHome(one) - fromHome(other));
  if (step) walk(field, unit, step, speed);
  return step !== undefined;
}

function lieOnEachOther(one: Point, other: Point): boolean {
  return Math.abs(one.x - other.x) < HIDDEN.aside && Math.abs(one.y - other.y) < HIDDEN.below;
}

function walk(field: Battlefield, unit: Unit, to: Readonly<Point>, speed: number): void {
  const { now } = field;
  const from = unit.place.at(now);
  unit.place.walk(from, to, speed, now);
  field.tellAll(1202, {
    id: unit.id,
    fromX: from.x,
    fromY: from.y,
    toX: to.x,
    toY: to.y,
    faceTo: getFaceTo8$(from, to),
    mapID: field.mapId,
  });
}

/** When something stands between, the step leads to the next turn of the way, if the unit has to come nearer at all. */
function findStep(field: Battlefield, unit: Unit, enemy: Unit, isFar: boolean): Point | undefined {
  const from = unit.place.at(field.now);
  const to = enemy.place.at(field.now);
  const places = enemy.isLarge ? findRoom(field, unit, to) : besides(unit, from, to);
  const isOpen = (place: Point) => field.isClear(from, place);
  const step =
    places.find((place) => isFree(field, unit, place) && isOpen(place)) ?? places.find(isOpen);
  return step || !isFar ? step : findTurn(field, from, to);
}

/** Walks towards a place, around whatever stands between. */
export function approach(field: Battlefield, unit: Unit, to: Readonly<Point>, speed: number): void {
  const from = unit.place.at(field.now);
  const step = field.isClear(from, to) ? to : findTurn(field, from, to);
  if (step) walk(field, unit, step, speed);
}

function findTurn(field: Battlefield, from: Point, to: Readonly<Point>): Point | undefined {
  const [start, goal] = [map2Grid({ ...from }), map2Grid({ ...to })];
  const search = recyclable(PathSearch);
  search.begin(field.map.walkGrid, start.x, start.y, goal.x, goal.y);
  search.runUntil(Number.POSITIVE_INFINITY);
  const turn = search.getTurns().at(-1);
  search.recycle();
  return turn && grid2Map(turn);
}

/** Whether nobody else stands in a place, or is on its way there. */
function isFree(field: Battlefield, unit: Unit, { x, y }: Point): boolean {
  for (const other of field.units.values()) {
    if (other === unit || !other.isTarget || !other.isAlive) continue;
    const { x: otherX, y: otherY } = other.place.at(ARRIVED);
    if (Math.abs(otherX - x) < ROOM.aside && Math.abs(otherY - y) < ROOM.below) return false;
  }
  return true;
}

/** Everybody has a place of its own to the left or right of an enemy, the one on the nearer side first. */
function besides({ id, isLarge }: Unit, from: Point, { x, y }: Point): Point[] {
  const own = id % KINDS_OF_PLACES;
  const lower = isLarge ? -LARGE_BEHIND : ((13 * own) % 40) - 20;
  const isLeft = from.x === x ? own % 2 === 1 : from.x < x;
  const aside = (isLeft ? -1 : 1) * (isLarge ? LARGE_SIDE : OWN_SIDE + ((23 * own) % 30));
  return [aside, -aside].flatMap((distance) =>
    ROWS.map((row) => ({ x: x + distance, y: y + lower + row })),
  );
}

/** The places around a boss, the one first whose name lies farthest from those of all others. */
function findRoom(field: Battlefield, { id }: Unit, { x, y }: Point): Point[] {
  const others = field
    .find(Hero)
    .filter((hero) => hero.id !== id)
    .map(({ place }) => place.at(ARRIVED));
  const roomAt = (place: Point) =>
    Math.min(
      ...others.map((other) => Math.hypot((place.x - other.x) / NAME_SHAPE, place.y - other.y)),
    );
  return aroundBoss
    .map(([aside, lower]) => ({ x: x + aside, y: y + lower }))
    .sort((one, other) => roomAt(other) - roomAt(one));
}
