import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import type { GUnit } from '../../units/GUnit';

/** Types of hits. The server uses the first seven. The last two distinguish hits that the client shows differently. */
export const Harm = {
  HIT: 1,
  MISS: 2,
  CRITICAL: 3,
  HEAL: 4,
  POISON: 5,
  BURN: 6,
  BLEED: 7,
  PET_HIT: 100,
  COMBINED_HIT: 101,
} as const;

/** Units with a `faceTo` up to this value look right, up or down. */
const LAST_RIGHT_FACE = 3;

/**
 * A number to show above a unit. Contains the unit's position, because the unit may have gone when the number is due.
 */
export class DmgInfo {
  harm = 0;
  dmg = 0;
  /** Whether the hero or one of its followers has hit */
  casterIsSelf = true;
  /** Position of the target's feet, and the offsets of its chest and head from there */
  x = 0;
  y = 0;
  hurtY = 0;
  headY = 0;
  /** Whether the hero was hit */
  isSelf = false;
  /** 1 if the caster looks to the right, otherwise -1 */
  side = 1;

  declare recycle: () => void;

  static getInstance(harm: number, dmg: number, target: GUnit, caster: GUnit): DmgInfo {
    const info = recyclable(DmgInfo);
    const heroId = Core.hero?.id;
    info.harm = harm;
    info.dmg = dmg;
    info.casterIsSelf = caster.ownerId === heroId;
    const { x, y } = target.seenAt;
    info.x = x;
    info.y = y;
    info.hurtY = target.hurtY;
    info.headY = target.headY;
    info.isSelf = target.guid === heroId;
    info.side = caster.faceTo > LAST_RIGHT_FACE ? -1 : 1;
    return info;
  }
}
