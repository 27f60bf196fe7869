import type { Point } from '#engine/geometry';
import { pointPolarAdd } from '#framework/util/geometry';
import { random2 } from '#framework/values/numbers';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { faceToAngel } from '../../render/FaceToUtils';
import { AreaType } from '../areas';

/** Distance of the effects from the edge of the area, in pixels */
const MARGIN = 20;

/** Returns a random point in the area of a skill, which is around the given point or ahead of it. */
export function randomPoint(
  { areaType, rang, width }: SkillCfg,
  { x, y }: Readonly<Point>,
  faceTo: number,
): Point {
  switch (areaType) {
    case AreaType.CIRCLE_AROUND_CASTER:
    case AreaType.CIRCLE_AROUND_TARGET:
      return { x: x + random2(-rang, rang), y: y + random2(-rang, rang) };
    case AreaType.BOX_AROUND_CASTER:
      return { x: x + spread((width - MARGIN) >> 1), y: y + spread((rang - MARGIN) >> 1) };
  }
  const distance = Math.hypot(10 + random2(0, width - MARGIN), spread((rang >> 1) - MARGIN));
  return pointPolarAdd({ x, y }, distance, distance, faceToAngel(faceTo));
}

const spread = (max: number): number => random2(-max, max);
