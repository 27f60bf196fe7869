import type { Point } from '#engine/geometry';
import { recyclable } from '#framework/core/recyclable';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { grid2Map, map2Grid } from '#world/map/cells';
import { PathSearch } from '#world/map/PathSearch';
import { getFaceTo8$ } from '#world/render/FaceToUtils';
import type { Battlefield } from './Battlefield';
import type { Unit } from './Unit';

/** How near somebody comes before it strikes. */
const ARM = 90;
const NEAREST_SIDE = 60;
/** How far a boss stands behind its enemy, as the player sees it. */
const LARGE_BEHIND = 16;
/** Many find room around a boss. Even the shortest blow reaches it from there. */
const AROUND_BOSS = 128;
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
    const step = findStep(field, unit, enemy, isFar);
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

/** Players want to see their hero: nobody stands right before or behind it, and a boss not even half before it. */
function hides({ now }: Battlefield, { place, isLarge }: Unit, enemy: Unit): boolean {
  const [own, other] = [place.at(now), enemy.place.at(now)];
  return Math.abs(own.x - other.x) < NEAREST_SIDE || (isLarge && own.y > other.y);
}

function walk(field: Battlefield, unit: Unit, to: Point, speed: number): void {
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
 * Everybody has a place of its own to the left or right of an enemy, on the nearer side if that is free; around a boss on
 * either. When something stands between, the step leads to the next turn of the way there, if the unit has to come nearer
 * at all.
 */
function findStep(
  field: Battlefield,
  { id, place, isLarge }: Unit,
  enemy: Unit,
  isFar: boolean,
): Point | undefined {
  const from = place.at(field.now);
  const { x, y } = enemy.place.at(field.now);
  const own = id % KINDS_OF_PLACES;
  const [width, height] = enemy.isLarge ? [58, 90] : [30, 40];
  const lower = isLarge ? -LARGE_BEHIND : ((13 * own) % height) - height / 2;
  const isLeft = enemy.isLarge || from.x === x ? own % 2 === 1 : from.x < x;
  const first = isLeft ? -1 : 1;
  for (const side of [first, -first]) {
    const beside = { x: x + side * (NEAREST_SIDE + ((23 * own) % width)), y: y + lower };
    if (field.isClear(from, beside)) return beside;
  }
  if (!isFar) return undefined;
  const [start, goal] = [map2Grid({ ...from }), map2Grid({ x, y })];
  const search = recyclable(PathSearch);
  search.begin(field.map.walkGrid, start.x, start.y, goal.x, goal.y);
  search.runUntil(Number.POSITIVE_INFINITY);
  const turn = search.getTurns().at(-1);
  search.recycle();
  return turn && grid2Map(turn);
}
