import { getDist } from '#framework/util/geometry';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { faceToRadius } from '../render/FaceToUtils';
import type { GUnit } from '../units/GUnit';

/** The ground that a hit covers. Units nearest to its centre are hit first. */
export interface Area {
  centre: GUnit;
  contains(unit: GUnit): boolean;
}

/** Shapes of the area that a skill hits, each with its position relative to the caster or the target */
export const AreaType = {
  CIRCLE_AROUND_CASTER: 1,
  CIRCLE_AROUND_TARGET: 2,
  BOX_AROUND_CASTER: 3,
  BOX_TO_TARGET: 4,
  THROWN_AROUND_CASTER: 5,
  THROWN_TO_TARGET: 6,
} as const;

export function areaOf(cfg: SkillCfg, caster: GUnit, target: GUnit): Area | undefined {
  switch (cfg.areaType) {
    case AreaType.CIRCLE_AROUND_CASTER:
      return circle(caster, cfg);
    case AreaType.CIRCLE_AROUND_TARGET:
      return circle(target, cfg);
    case AreaType.BOX_AROUND_CASTER:
    case AreaType.THROWN_AROUND_CASTER:
      return boxAround(caster, cfg);
    case AreaType.BOX_TO_TARGET:
    case AreaType.THROWN_TO_TARGET:
      return boxTowards(caster, target, cfg);
  }
  return undefined;
}

const circle = (centre: GUnit, { rang }: SkillCfg): Area => ({
  centre,
  contains: (unit) => getDist(unit, centre) <= rang,
});

const boxAround = (centre: GUnit, { width, rang }: SkillCfg): Area => ({
  centre,
  contains: ({ x, y }) =>
    Math.abs(x - centre.x) <= width >> 1 && Math.abs(y - centre.y) <= rang >> 1,
});

function boxTowards(centre: GUnit, target: GUnit, { width, rang }: SkillCfg): Area {
  const angle =
    target === centre
      ? faceToRadius(centre.faceTo)
      : Math.atan2(target.y - centre.y, target.x - centre.x);
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  return {
    centre,
    contains({ x, y }) {
      const ahead = (x - centre.x) * cos + (y - centre.y) * sin;
      const aside = (y - centre.y) * cos - (x - centre.x) * sin;
      return ahead >= 0 && ahead <= rang && Math.abs(aside) <= width / 2;
    },
  };
}
