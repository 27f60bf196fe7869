import type { Point } from '#engine/geometry';
import { pointPolarAdd } from '#framework/util/geometry';
import { random2 } from '#framework/values/numbers';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { faceToAngel } from '../../render/FaceToUtils';
import { AreaType } from '../areas';

/** Effects keep this distance from the edge of the area. */
const MARGIN = 20;

/** A point on the ground that a skill covers, around a point or ahead of somebody who stands there. */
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

const spread = (most: number): number => random2(-most, most);
