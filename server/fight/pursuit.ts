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

/** One moment of a unit that fights without a client: a step towards its enemy, or the skill that it casts now. */
export function pursue(
  field: Battlefield,
  unit: Unit,
  enemy: Unit,
  skillIds: readonly string[],
  speed: number,
): SkillCfg | undefined {
  const { now } = field;
  const skills = skillIds.map((id) => field.realm.tables.Skill[id]!);
  const distance = field.distance(unit, enemy);
  if (distance > Math.max(ARM, ...skills.map(({ distanceValid }) => distanceValid))) {
    approach(field, unit, enemy, speed);
    return undefined;
  }
  const skill = skills.findLast(
    (each) => each.distanceValid >= distance && unit.getCooldown(each, now) <= 0,
  );
  if (skill) unit.cast(skill, now);
  return skill;
}

/** Straight to the enemy where nothing stands between, otherwise to the next turn of the way. */
function approach(field: Battlefield, unit: Unit, enemy: Unit, speed: number): void {
  const { now } = field;
  const from = unit.place.at(now);
  const to = findStep(field, from, enemy.place.at(now));
  if (!to) return;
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

function findStep(field: Battlefield, from: Point, { x, y }: Point): Point | undefined {
  const way = 1 - ARM / Math.hypot(x - from.x, y - from.y);
  const beside = {
    x: Math.trunc(from.x + (x - from.x) * way),
    y: Math.trunc(from.y + (y - from.y) * way),
  };
  if (field.isClear(from, beside)) return beside;
  const [start, goal] = [map2Grid({ ...from }), map2Grid({ x, y })];
  const search = recyclable(PathSearch);
  search.begin(field.map.walkGrid, start.x, start.y, goal.x, goal.y);
  search.runUntil(Number.POSITIVE_INFINITY);
  const turn = search.getTurns().at(-1);
  search.recycle();
  return turn && grid2Map(turn);
}
