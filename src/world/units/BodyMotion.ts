import { FACE_POS } from '../render/FaceToUtils';

/** Durations of an attack's forward movement in milliseconds: before the hit, and after it */
const RUSH_MS = 60;
const FOLLOW_MS = 30;
const DRAW_BACK = -10;
/** Distance of an attack's forward movement in pixels */
export const LUNGE = 9;

const RECOIL_MS = 320;
/** Minimum time between two recoils, so that a body stands upright most of the time even under many hits */
const MIN_RECOIL_INTERVAL = 500;
const RECOIL = -20;
/** Share of a recoil that moves the body of a boss, because boss fights consist of many hits. */
const HEAVY_RECOIL = 0.3;

/** Degrees that a body leans for each pixel that it moves: first while it attacks, then after it was hit */
const LEAN = 0.6;
const HIT_LEAN = 1.1;
/**
 * Share by which a body's height changes for each pixel that it moves: it crouches when it draws back, and stretches
 * when it lunges.
 */
const STRETCH = 0.006;
const BREATH_MS = 2100;
const BREATH = 0.012;
/**
 * Share by which the body of a boss grows with each breath. It is larger than `BREATH`, because only the shoulders of a
 * boss move visibly.
 */
const HEAVY_BREATH = 0.025;
/** Interval at which a heavy body shifts its weight, lifts a foot and stamps */
const STAMP_EVERY_MS = 4700;
const LIFT_MS = 450;
const STAMP_MS = 90;
const STAMP_LEAN = 6;
const STAMP_STRETCH = 0.03;
const STAMP_KNEEL = 0.3;
/** Durations of a leap in milliseconds: the whole leap, the way up, and the way down, which is even quicker */
export const LEAP_MS = 850;
const RISE_MS = 200;
const DIVE_MS = 130;
/** Duration and height of a hop, and the minimum time between two, so that a fight stays readable */
const HOP_MS = 420;
const HOP_HEIGHT = 26;
const MIN_HOP_INTERVAL = 1600;
/** Height in pixels from which a body falls. It starts above the edge of the screen, and lands on its knees. */
const FALL = 900;
export const FALL_MS = 380;
const KNEEL_MS = 260;
const KNEEL = 0.24;
/** Shortens vertical movements, because the ground is seen from the side */
const FLATNESS = 0.5;

/**
 * Movements of a body in addition to its animations: it breathes, lunges with each attack, bends back when it is hit,
 * hops, leaps and falls.
 */
export class BodyMotion {
  private attackStart = Number.NEGATIVE_INFINITY;
  private recoilStart = Number.NEGATIVE_INFINITY;
  private fallStart = Number.NEGATIVE_INFINITY;
  private leapStart = Number.NEGATIVE_INFINITY;
  private hopStart = Number.NEGATIVE_INFINITY;
  private hopAside = 0;
  private aside = 0;
  private up = 0;
  /** Milliseconds from the start of the attack until it hits */
  private landing = 1;
  private reach = 1;
  private forward = 1;
  private readonly firstBreath: number;
  /** Offset of the body from its place, in pixels */
  x = 0;
  y = 0;
  /** Vertical part of the offset that is not in the air: that of the body's shadow */
  groundY = 0;
  /**
   * Offset of the body by leaps and hops, in pixels. It is included in `x` and `y`. The unit's name moves by this offset
   * only.
   */
  jumpX = 0;
  jumpY = 0;
  /** Angle by which the body leans to the right, in degrees */
  lean = 0;
  /** Height relative to the usual one */
  height = 1;

  constructor(now = 0) {
    // A random start, so that a crowd doesn't breathe in unison
    this.firstBreath = now - BREATH_MS * Math.random();
  }

  /**
   * Starts an attack that hits after `landing` milliseconds. `reach` multiplies the distance by which the body draws back,
   * `forward` that of the lunge.
   */
  strike(now: number, landing: number, reach: number, forward = reach): void {
    this.attackStart = now;
    this.landing = landing;
    this.reach = reach;
    this.forward = forward;
  }

  /** Bends the body back after a hit, but not during its own attack. */
  recoil(now: number): void {
    if (now < this.recoilStart + MIN_RECOIL_INTERVAL || now < this.attackStart + 2 * this.landing)
      return;
    this.recoilStart = now;
  }

  fall(now: number): void {
    this.fallStart = now;
  }

  /** Lets the body leap sideways and up by this many pixels, and return. */
  leap(now: number, aside: number, up: number): void {
    this.leapStart = now;
    this.aside = aside;
    this.up = up;
  }

  /** Lets the body hop this many pixels to the side, and back. */
  hop(now: number, aside: number): void {
    if (now < this.hopStart + MIN_HOP_INTERVAL) return;
    this.hopStart = now;
    this.hopAside = aside;
  }

  reset(): void {
    this.attackStart =
      this.recoilStart =
      this.hopStart =
      this.fallStart =
      this.leapStart =
        Number.NEGATIVE_INFINITY;
  }

  update(now: number, face: number, isHeavy = false): void {
    const ahead = lunge(now - this.attackStart, this.landing);
    const back = recoil(now - this.recoilStart) * (isHeavy ? HEAVY_RECOIL : 1);
    const { x, y } = FACE_POS[face]!;
    const way = ahead * (ahead > 0 ? this.forward : this.reach) + Math.min(0, back);
    const leap = leaping(now - this.leapStart);
    const hop = hopping(now - this.hopStart);
    this.jumpX = leap * this.aside + hop * this.hopAside;
    this.jumpY = -leap * this.up - hop * HOP_HEIGHT;
    this.groundY = way * y * FLATNESS;
    this.x = way * x + this.jumpX;
    this.y = this.groundY - heightOfFall(now - this.fallStart) + this.jumpY;
    this.lean = (ahead * LEAN + back * HIT_LEAN) * x;
    this.height =
      1 +
      (ahead + back) * STRETCH -
      kneeling(now - this.fallStart - FALL_MS) -
      kneeling(now - this.leapStart - LEAP_MS) +
      (isHeavy ? HEAVY_BREATH : BREATH) * swell((now - this.firstBreath) / BREATH_MS);
    if (isHeavy) this.stamp((now - this.firstBreath) % STAMP_EVERY_MS);
  }

  private stamp(ms: number): void {
    const lift = lifting(ms);
    this.lean += STAMP_LEAN * lift;
    this.height += STAMP_STRETCH * lift - STAMP_KNEEL * kneeling(ms - LIFT_MS - STAMP_MS);
  }
}

/** Returns the phase of breathing, from -1 to 1. Looks like a sine, but is faster to calculate. */
function swell(breaths: number): number {
  const way = 1 - 2 * (breaths - Math.floor(breaths));
  return 4 * way * (1 - Math.abs(way));
}

/**
 * Returns the movement of an attack in pixels: a little back, forward for the hit, and back in place. The slower the
 * attack, the longer the return takes.
 */
function lunge(ms: number, landing: number): number {
  const drawn = landing - RUSH_MS;
  const struck = landing + FOLLOW_MS;
  const back = 2 * landing;
  if (ms >= back) return 0;
  if (ms < drawn) return DRAW_BACK * Math.sin((ms / drawn) * (Math.PI / 2));
  if (ms < struck) return DRAW_BACK + ((LUNGE - DRAW_BACK) * (ms - drawn)) / (struck - drawn);
  return LUNGE * Math.cos(((ms - struck) / (back - struck)) * (Math.PI / 2));
}

/** Returns the movement after a hit in pixels: far back at once, then a little forward until the body stands again. */
function recoil(ms: number): number {
  if (ms >= RECOIL_MS) return 0;
  const share = ms / RECOIL_MS;
  return RECOIL * Math.sin(share * 2 * Math.PI) * (1 - share);
}

/** Returns how far a hop has come, from 0 to 1 and back. */
function hopping(ms: number): number {
  return ms >= HOP_MS ? 0 : Math.sin((ms / HOP_MS) * Math.PI);
}

/** Returns the share of a leap's full height at this time, from 0 to 1. */
function leaping(ms: number): number {
  if (ms >= LEAP_MS) return 0;
  if (ms < RISE_MS) return Math.sin((ms / RISE_MS) * (Math.PI / 2));
  return 1 - Math.max(0, 1 - (LEAP_MS - ms) / DIVE_MS) ** 2;
}

/** Returns how high a stamping foot is, from 0 to 1: it rises slowly and comes down at once. */
function lifting(ms: number): number {
  if (ms < LIFT_MS) return Math.sin((ms / LIFT_MS) * (Math.PI / 2));
  return Math.max(0, 1 - (ms - LIFT_MS) / STAMP_MS);
}

function heightOfFall(ms: number): number {
  return ms >= FALL_MS ? 0 : FALL * (1 - (Math.max(0, ms) / FALL_MS) ** 2);
}

function kneeling(ms: number): number {
  return ms <= 0 || ms >= KNEEL_MS ? 0 : KNEEL * Math.sin((ms / KNEEL_MS) * Math.PI);
}
