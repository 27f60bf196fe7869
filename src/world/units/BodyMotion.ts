import { FACE_POS } from '../render/FaceToUtils';

/** Before its hit a blow shoots forwards for so long, and a little farther after it. */
const RUSH_MS = 60;
const FOLLOW_MS = 30;
const DRAWN = -10;
const STRIKE = 9;

const RECOIL_MS = 320;
/** Under a hail of blows a body still stands, most of the time. */
const REST_MS = 500;
const RECOIL = -20;

/** How far the body leans for each pixel that it is ahead, in degrees. */
const LEAN = 0.6;
const HIT_LEAN = 1.1;
/** Whoever draws back crouches, whoever shoots forwards is stretched, by this share for each pixel. */
const STRETCH = 0.006;
const BREATH_MS = 2100;
const BREATH = 0.012;
/** From far away one sees a large body breathe only by its shoulders. */
const HEAVY_BREATH = 0.025;
/** So often a heavy one shifts its weight, lifts a foot and stamps. */
const STAMP_EVERY_MS = 4700;
const LIFT_MS = 450;
const STAMP_MS = 90;
const STAMP_LEAN = 6;
const STAMP_STRETCH = 0.03;
const STAMP_KNEEL = 0.3;
/** Up in a moment, and down in a shorter one. */
export const LEAP_MS = 850;
const RISE_MS = 200;
const DIVE_MS = 130;
/** From over the screen's edge to the ground, where it goes down on its knees. */
const FALL = 900;
export const FALL_MS = 380;
const KNEEL_MS = 260;
const KNEEL = 0.24;
/** The ground is seen from the side. */
const FLATNESS = 0.5;

/**
 * How a body moves besides its pictures: it breathes, crouches and lunges with each blow, and bends back when it is hit.
 * Its feet stay on the ground.
 */
export class BodyMotion {
  private blow = Number.NEGATIVE_INFINITY;
  private hit = Number.NEGATIVE_INFINITY;
  private drop = Number.NEGATIVE_INFINITY;
  private start = Number.NEGATIVE_INFINITY;
  private aside = 0;
  private up = 0;
  /** When the blow hits, counted from its begin. */
  private landing = 1;
  private reach = 1;
  private readonly firstBreath: number;
  /** How far the body leaves its place. */
  x = 0;
  y = 0;
  /** How much of that is a leap, which takes the body's name along. */
  leapX = 0;
  leapY = 0;
  /** To the right, in degrees. */
  lean = 0;
  /** How tall the body is for its size. */
  height = 1;

  constructor(now = 0) {
    // A crowd does not breathe as one.
    this.firstBreath = now - BREATH_MS * Math.random();
  }

  /** `reach` tells how much farther than others the body lunges. */
  strike(now: number, landing: number, reach: number): void {
    this.blow = now;
    this.landing = landing;
    this.reach = reach;
  }

  /** A blow of its own is not broken off. */
  recoil(now: number): void {
    if (now < this.hit + REST_MS || now < this.blow + 2 * this.landing) return;
    this.hit = now;
  }

  fall(now: number): void {
    this.drop = now;
  }

  /** To a place in the air, as far aside and up, and back. */
  leap(now: number, aside: number, up: number): void {
    this.start = now;
    this.aside = aside;
    this.up = up;
  }

  reset(): void {
    this.blow = this.hit = this.drop = this.start = Number.NEGATIVE_INFINITY;
  }

  update(now: number, face: number, isHeavy = false): void {
    const ahead = lunge(now - this.blow, this.landing);
    const back = recoil(now - this.hit);
    const { x, y } = FACE_POS[face]!;
    const way = this.reach * ahead + Math.min(0, back);
    const leap = leaping(now - this.start);
    this.leapX = leap * this.aside;
    this.leapY = -leap * this.up;
    this.x = way * x + this.leapX;
    this.y = way * y * FLATNESS - heightOfFall(now - this.drop) + this.leapY;
    this.lean = (ahead * LEAN + back * HIT_LEAN) * x;
    this.height =
      1 +
      (ahead + back) * STRETCH -
      kneeling(now - this.drop - FALL_MS) -
      kneeling(now - this.start - LEAP_MS) +
      (isHeavy ? HEAVY_BREATH : BREATH) * swell((now - this.firstBreath) / BREATH_MS);
    if (isHeavy) this.stamp((now - this.firstBreath) % STAMP_EVERY_MS);
  }

  private stamp(ms: number): void {
    const lift = lifting(ms);
    this.lean += STAMP_LEAN * lift;
    this.height += STAMP_STRETCH * lift - STAMP_KNEEL * kneeling(ms - LIFT_MS - STAMP_MS);
  }
}

/** Up to 1, down to -1 and back with each breath: a sine would look the same, and take longer. */
function swell(breaths: number): number {
  const way = 1 - 2 * (breaths - Math.floor(breaths));
  return 4 * way * (1 - Math.abs(way));
}

/** The longer the blow is drawn, the longer it takes to come back. */
function lunge(ms: number, landing: number): number {
  const drawn = landing - RUSH_MS;
  const struck = landing + FOLLOW_MS;
  const back = 2 * landing;
  if (ms >= back) return 0;
  if (ms < drawn) return DRAWN * Math.sin((ms / drawn) * (Math.PI / 2));
  if (ms < struck) return DRAWN + ((STRIKE - DRAWN) * (ms - drawn)) / (struck - drawn);
  return STRIKE * Math.cos(((ms - struck) / (back - struck)) * (Math.PI / 2));
}

/** Far back at once, then a little forwards until it stands again. */
function recoil(ms: number): number {
  if (ms >= RECOIL_MS) return 0;
  const share = ms / RECOIL_MS;
  return RECOIL * Math.sin(share * 2 * Math.PI) * (1 - share);
}

/** Which share of its way a leap has taken. */
function leaping(ms: number): number {
  if (ms >= LEAP_MS) return 0;
  if (ms < RISE_MS) return Math.sin((ms / RISE_MS) * (Math.PI / 2));
  return 1 - Math.max(0, 1 - (LEAP_MS - ms) / DIVE_MS) ** 2;
}

/** How high a foot is: slowly up, and down at once. */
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
