import { whiteFilter } from '#engine/display/filters';
import { Global } from '#framework/clock/Global';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { Animation } from '../render/Animation';
import { AniRender } from '../render/AniRender';
import { FACE_POS } from '../render/FaceToUtils';
import { ShakeManage } from '../render/view/shakes/ShakeManage';
import { BodyMotion, FALL_MS, LEAP_MS, LUNGE } from './BodyMotion';
import type { GUnit } from './GUnit';

const FLASH_MS = 80;
/**
 * Factor by which a boss lunges farther than other units, and distance in pixels from the boss to the dust that its
 * hits raise
 */
const BOSS_REACH = 1.8;
const DUST_AHEAD = 70;
/** Horizontal positions of the dust clouds around a unit that has landed, and their scale */
const LANDING_DUST = [-1.1, 1.1, 0];
const LANDING_DUST_SCALE = 1.7;
const VERTICAL_SHAKE = 3;
const LONGEST_HOP = 70;
/** Distance in pixels that a player's weapon reaches, and the longest step forward with an ordinary attack */
const WEAPON_REACH = 75;
const LONGEST_STEP = 50;

/**
 * Moves the body of a unit in addition to its animations: it lunges, bends back, leaps and falls. Dust rises where it
 * hits or lands.
 */
export class Gestures {
  private readonly motion = new BodyMotion(Global.now);

  constructor(private readonly unit: GUnit) {}

  /** Bends the body back after a hit. */
  bend(): void {
    this.motion.recoil(Global.now);
  }

  /** Lets the unit flash white after a hit by the hero's side. */
  flash(): void {
    this.unit.uModel.filters = [whiteFilter];
    Global.clearCallLater(this.endFlash, this);
    Global.callLater(this.endFlash, FLASH_MS, this);
  }

  private endFlash(): void {
    Global.clearCallLater(this.endFlash, this);
    this.unit.uModel.filters = null;
  }

  /** Lets the body lunge with an attack. Bosses lunge farther, and players as far as their weapon has to reach. */
  strike(action: number = Animation.ATTACK, target?: GUnit): void {
    const { pstInfo, isBoss, isRole, scale } = this.unit;
    const landing = pstInfo?.frames[action]?.timeOfHit;
    if (!landing) return;
    const reach = isBoss ? BOSS_REACH / scale : 1;
    const forward = isRole && target ? this.gapTo(target) / LUNGE / scale : reach;
    this.motion.strike(Global.now, landing, reach, forward);
  }

  /**
   * Returns how many pixels a player steps forward to reach a target with its weapon. Steps up and down the screen look
   * shorter, because the ground is seen from the side.
   */
  private gapTo({ seenAt, isRole }: GUnit): number {
    const { x, y } = this.unit.seenAt;
    const distance = Math.hypot(seenAt.x - x, seenAt.y - y) - WEAPON_REACH;
    // Another player often steps forward, too, and both must remain visible.
    const longest = isRole ? LONGEST_STEP / 2 : LONGEST_STEP;
    return Math.max(LUNGE, Math.min(longest, distance));
  }

  /** Raises dust in front of the unit, for a heavy attack. */
  hitGround(): void {
    const { x, y } = FACE_POS[this.unit.faceTo]!;
    this.raiseDust(x, y);
  }

  /** Lets the unit fall from the sky after a delay in milliseconds. The ground shakes when it lands. */
  dropIn(delay = 0): void {
    this.motion.fall(Global.now + delay);
    Global.callLater(this.land, delay + FALL_MS, this);
  }

  private land(): void {
    singleton(ShakeManage).shakeStage(VERTICAL_SHAKE);
    this.touchDown();
  }

  /** Lets the body hop a part of the way to another unit, and back. With a negative share, it hops away from it. */
  hopTowards(other: GUnit, share: number): void {
    const { seenAt, scale } = this.unit;
    const way = share * (other.seenAt.x - seenAt.x);
    // Two players often hop towards each other at the same time.
    const longest = share > 0 && other.isRole ? LONGEST_HOP / 2 : LONGEST_HOP;
    this.motion.hop(Global.now, Math.max(-longest, Math.min(longest, way)) / scale);
  }

  /** Lets the unit leap sideways and up by this many pixels, and land where it was. */
  leap(aside: number, up: number): void {
    const { scale } = this.unit;
    this.motion.leap(Global.now, aside / scale, up / scale);
    Global.callLater(this.touchDown, LEAP_MS, this);
  }

  private touchDown(): void {
    for (const aside of LANDING_DUST) this.raiseDust(aside, aside ? 0 : 0.6, LANDING_DUST_SCALE);
  }

  private raiseDust(aside: number, ahead: number, scale = 1): void {
    const { x, y } = this.unit.seenAt;
    AniRender.getAni('dust', {
      parent: layerTree.getLayer(LayerId.EFFECTS_UNDER_UNITS),
      x: x + DUST_AHEAD * aside,
      y: y + (DUST_AHEAD / 2) * ahead,
      scale,
      play: true,
    });
  }

  /** Updates the body in each frame. */
  move(): void {
    const { unit, motion } = this;
    const wasUp = motion.jumpY < 0;
    motion.update(Global.now, unit.faceTo, unit.isBoss);
    unit.uModel.slant = motion.lean;
    unit.uModel.scaleY = motion.height;
    this.place();
    if (wasUp || motion.jumpY < 0) {
      const { scale } = unit;
      const { lift } = unit.ui;
      lift.x = motion.jumpX * scale;
      lift.y = motion.jumpY * scale;
    } else if (!unit.flying) return;
    unit.placeHead();
  }

  /** Puts the body where its movements have taken it. The shadow and the rings below it follow on the ground. */
  place(): void {
    const { unit, motion } = this;
    const { body, halo, scale } = unit;
    body.x = halo.x = unit.seenX + motion.x * scale;
    body.y = unit.seenY + unit.z + motion.y * scale;
    halo.y = unit.seenY + motion.groundY * scale;
  }

  /** Ends all movements and puts the body upright. */
  standStill(): void {
    this.motion.reset();
    this.move();
  }

  /** Resets the object when its unit returns to the pool. */
  stop(): void {
    this.endFlash();
    Global.clearCallLater(this.land, this);
    Global.clearCallLater(this.touchDown, this);
    this.motion.reset();
  }
}
