import type { Point } from '#engine/geometry';
import { recyclable } from '#framework/core/recyclable';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { grid2Map, map2Grid } from '#world/map/cells';
import { PathSearch } from '#world/paths/PathSearch';
import { getFaceTo8$ } from '#world/render/FaceToUtils';
import type { Battlefield } from './Battlefield';
import { Hero } from './Hero';
import type { Unit } from './Unit';

/** Distance in pixels from which units attack, unless their ordinary attack reaches farther. */
const DEFAULT_REACH = 120;
const MIN_DISTANCE_X = 60;
/** Horizontal distance at which a unit stands beside its enemy, so that both are fully visible. */
const SIDE_DISTANCE = 86;
/** Horizontal distance to a boss, which is wider and has a long title. */
const BOSS_SIDE_DISTANCE = 100;
/** Pixels by which a boss stands higher on the screen than its enemy, so that it appears behind the enemy. */
const BOSS_OFFSET_Y = 16;
/**
 * Distances in pixels within which a unit covers the one behind it. The title above the head covers more than the body.
 */
const COVERED = { aside: 90, below: 200 };
/**
 * Vertical offsets in pixels between a unit and its enemy, tried in this order until a place is free. All are within
 * reach of the shortest attack.
 */
const ROW_OFFSETS = [0, 44, -44];
/** Space in pixels that a fighter needs. */
const FIGHTER_SPACE = { aside: 50, below: 30 };
/** Distance in pixels from which a boss can be attacked. Many fighters have room there. */
const BOSS_REACH = 128;
/** Distances of places around a boss or an opponent, in pixels, chosen so that no names or titles overlap */
const distances = [
  [-124, -10],
  [124, 10],
  [-104, 70],
  [104, -70],
  [87, 90],
  [-87, -90],
] as const;
/** Distance in pixels that a bot walks at least when it changes its position. */
const CHANGE_OF_SIDE = 110;
/** Time at which every unit has reached the place to which it is walking now. */
const ARRIVED = Number.POSITIVE_INFINITY;
/** Width of a hero's name with the title, as a multiple of its height. */
const NAME_ASPECT = 3;
/**
 * An attacker's id divided by this number leaves a remainder that determines its place, so that attackers spread out.
 * It is a prime number, because ids of players are a thousand apart.
 */
const PLACE_CHOICES = 97;

/**
 * Updates a fighting unit without a client: it takes a step towards its enemy, or returns the skill that it casts now.
 */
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
  const isFar = distance > (enemy.isLarge ? BOSS_REACH : reachOf(skills));
  if (isFar || covers(field, unit, enemy)) {
    const step = waitsFor(unit, enemy) ? undefined : findStep(field, unit, enemy, isFar);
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

/** Returns the distance from which a unit can use all its skills. The ordinary attack is the first one. */
const reachOf = ([ordinary]: readonly SkillCfg[]): number =>
  Math.max(DEFAULT_REACH, ordinary?.distanceValid ?? 0);

/** Returns whether the unit is so close that one of the two covers the other. */
function covers({ now }: Battlefield, { place, isLarge }: Unit, enemy: Unit): boolean {
  return !isLarge && Math.abs(place.at(now).x - enemy.place.at(now).x) < MIN_DISTANCE_X;
}

/**
 * Returns whether a boss waits for its enemy. If it followed bots and robots, it would lead everybody across the map.
 */
function waitsFor({ isLarge }: Unit, enemy: Unit): boolean {
  return isLarge && enemy.driver !== undefined && !isPlayer(enemy);
}

const isPlayer = (unit: Unit): boolean => unit instanceof Hero && unit.hasClient;

/**
 * Moves a monster that players' heroes cover to where it is visible: a boss to the side of a hero, and a monster that
 * heroes defend to the side of its original place. Returns whether it moves.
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
  const heroes = field
    .find(Hero)
    .filter((hero) => isPlayer(hero) && hero.isAlive && !hero.place.isWalking(now))
    .map(({ place }) => place.at(now));
  const isSeen = (place: Point) => heroes.every((person) => !overlap(person, place));
  const from = unit.place.at(now);
  if (isSeen(from)) return false;
  const fromHome = ({ x, y }: Point) => Math.hypot(x - home.x, y - home.y);
  const [step] = (isDefended ? [home] : heroes)
    .flatMap(({ x, y }) =>
      [-BOSS_SIDE_DISTANCE, BOSS_SIDE_DISTANCE].map((aside) => ({
        x: x + aside,
        y: y - BOSS_OFFSET_Y,
      })),
    )
    .filter((place) => isSeen(place) && field.isClear(from, place))
    .sort((one, other) => fromHome(one) - fromHome(other));
  if (step) walk(field, unit, step, speed);
  return step !== undefined;
}

function overlap(one: Point, other: Point): boolean {
  return Math.abs(one.x - other.x) < COVERED.aside && Math.abs(one.y - other.y) < COVERED.below;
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

/**
 * Returns the next position for a unit that walks towards its enemy. If an obstacle is in the way and the enemy is out
 * of reach, this is the next turn of the path around it.
 */
function findStep(field: Battlefield, unit: Unit, enemy: Unit, isFar: boolean): Point | undefined {
  const from = unit.place.at(field.now);
  const to = enemy.place.at(field.now);
  const places = enemy.isLarge ? findRoom(field, unit, to) : placesBeside(unit, from, to);
  const isOpen = (place: Point) => field.isClear(from, place);
  const step =
    places.find((place) => isFree(field, unit, place) && isOpen(place)) ?? places.find(isOpen);
  return step || !isFar ? step : findTurn(field, from, to);
}

/** Walks to another place beside the enemy, at random, and to a free one if possible. */
export function changeSide(field: Battlefield, unit: Unit, enemy: Unit, speed: number): void {
  const from = unit.place.at(field.now);
  const places = placesAround(enemy.place.at(field.now))
    .filter((place) => Math.hypot(place.x - from.x, place.y - from.y) > CHANGE_OF_SIDE)
    .filter((place) => field.isClear(from, place));
  const free = places.filter((place) => isFree(field, unit, place));
  const choice = free.length > 0 ? free : places;
  const place = choice[Math.floor(choice.length * field.realm.random())];
  if (place) walk(field, unit, place, speed);
}

/** Takes a step towards a place, around obstacles. */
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

/** Returns whether no other unit is in a place or on its way there. */
function isFree(field: Battlefield, unit: Unit, { x, y }: Point): boolean {
  for (const other of field.units.values()) {
    if (other === unit || !other.isTarget || !other.isAlive) continue;
    const { x: otherX, y: otherY } = other.place.at(ARRIVED);
    if (Math.abs(otherX - x) < FIGHTER_SPACE.aside && Math.abs(otherY - y) < FIGHTER_SPACE.below)
      return false;
  }
  return true;
}

/**
 * Returns the places where a unit can stand beside its enemy, the nearest first. They depend on the unit's id, so that
 * several attackers spread out.
 */
function placesBeside({ id, isLarge }: Unit, from: Point, { x, y }: Point): Point[] {
  const own = id % PLACE_CHOICES;
  const lower = isLarge ? -BOSS_OFFSET_Y : ((13 * own) % 40) - 20;
  const isLeft = from.x === x ? own % 2 === 1 : from.x < x;
  const aside =
    (isLeft ? -1 : 1) * (isLarge ? BOSS_SIDE_DISTANCE : SIDE_DISTANCE + ((23 * own) % 30));
  return [aside, -aside].flatMap((distance) =>
    ROW_OFFSETS.map((row) => ({ x: x + distance, y: y + lower + row })),
  );
}

const placesAround = ({ x, y }: Point): Point[] =>
  distances.map(([aside, lower]) => ({ x: x + aside, y: y + lower }));

/** Returns the places around a boss, sorted by their distance from the names of other heroes, the farthest first. */
function findRoom(field: Battlefield, { id }: Unit, { x, y }: Point): Point[] {
  const others = field
    .find(Hero)
    .filter((hero) => hero.id !== id)
    .map(({ place }) => place.at(ARRIVED));
  const roomAt = (place: Point) =>
    Math.min(
      ...others.map((other) => Math.hypot((place.x - other.x) / NAME_ASPECT, place.y - other.y)),
    );
  return placesAround({ x, y }).sort((one, other) => roomAt(other) - roomAt(one));
}
