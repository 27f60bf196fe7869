import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import type { GUnit } from '../../units/GUnit';

/** What a hit has done to a unit. The server knows the first seven; the last two are hits as the client shows them. */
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

/** Faces up to here look to the right, up or down. */
const LAST_RIGHT_FACE = 3;

/** A number that is to float over a unit. It keeps the place, because the unit may be gone when its turn comes. */
export class DmgInfo {
  harm = 0;
  dmg = 0;
  /** The hit comes from the hero or one of its followers. */
  casterIsSelf = true;
  /** The feet of whoever is hit, and how far above them its chest and its head are. */
  x = 0;
  y = 0;
  hurtY = 0;
  headY = 0;
  /** The hero is hit. */
  isSelf = false;
  /** 1 when the caster looks to the right, else -1. */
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
