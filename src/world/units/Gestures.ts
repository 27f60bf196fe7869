import { whiteFilter } from '#engine/display/filters';
import { Global } from '#framework/clock/Global';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { Animation } from '../render/Animation';
import { AniRender } from '../render/AniRender';
import { FACE_POS } from '../render/FaceToUtils';
import { ShakeManage } from '../render/view/shakes/ShakeManage';
import { BodyMotion, FALL_MS, LEAP_MS } from './BodyMotion';
import type { GUnit } from './GUnit';

const FLASH_MS = 80;
/** How much farther than others a boss lunges, and where its blow hits the ground. */
const BOSS_REACH = 1.8;
const DUST_AHEAD = 70;
/** Where dust rises around somebody who lands, and how much more of it. */
const LANDING_DUST = [-1.1, 1.1, 0];
const MUCH = 1.7;
const UP_AND_DOWN = 3;

/** What a unit does with its body besides its actions: it lunges, bends back, leaps and falls, and the ground answers. */
export class Gestures {
  private readonly motion = new BodyMotion(Global.now);

  constructor(private readonly unit: GUnit) {}

  /** Somebody has hit the unit. */
  bend(): void {
    this.motion.recoil(Global.now);
  }

  /** The hero has. */
  flash(): void {
    this.unit.uModel.filters = [whiteFilter];
    Global.clearCallLater(this.endFlash, this);
    Global.callLater(this.endFlash, FLASH_MS, this);
  }

  private endFlash(): void {
    Global.clearCallLater(this.endFlash, this);
    this.unit.uModel.filters = null;
  }

  /** A blow of the unit begins. That of a boss carries far. */
  strike(action: number = Animation.ATTACK): void {
    const { pstInfo, isBoss, scale } = this.unit;
    const landing = pstInfo?.frames[action]?.timeOfHit;
    if (landing) this.motion.strike(Global.now, landing, isBoss ? BOSS_REACH / scale : 1);
  }

  /** A heavy blow shakes up the ground before the unit. */
  hitGround(): void {
    const { x, y } = FACE_POS[this.unit.faceTo]!;
    this.raiseDust(x, y);
  }

  /** Comes down from the sky, after so many milliseconds up there, and the ground feels it. */
  dropIn(delay = 0): void {
    this.motion.fall(Global.now + delay);
    Global.callLater(this.land, delay + FALL_MS, this);
  }

  private land(): void {
    singleton(ShakeManage).shakeStage(UP_AND_DOWN);
    this.touchDown();
  }

  /** Leaps so many pixels aside and up, and comes down where it was. */
  leap(aside: number, up: number): void {
    const { scale } = this.unit;
    this.motion.leap(Global.now, aside / scale, up / scale);
    Global.callLater(this.touchDown, LEAP_MS, this);
  }

  private touchDown(): void {
    for (const aside of LANDING_DUST) this.raiseDust(aside, aside ? 0 : 0.6, MUCH);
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

  /** Moves the body on, with each frame. */
  move(): void {
    const { unit, motion } = this;
    const wasUp = motion.leapY < 0;
    motion.update(Global.now, unit.faceTo, unit.isBoss);
    const { uModel } = unit;
    uModel.x = motion.x;
    uModel.y = motion.y;
    uModel.slant = motion.lean;
    uModel.scaleY = motion.height;
    if (wasUp || motion.leapY < 0) {
      const { scale } = unit;
      const { lift } = unit.ui;
      lift.x = motion.leapX * scale;
      lift.y = motion.leapY * scale;
    } else if (!unit.flying) return;
    unit.placeHead();
  }

  /** Whatever the body was doing, it stands upright now. */
  standStill(): void {
    this.motion.reset();
    this.move();
  }

  /** For the pool. */
  stop(): void {
    this.endFlash();
    Global.clearCallLater(this.land, this);
    Global.clearCallLater(this.touchDown, this);
    this.motion.reset();
  }
}
