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
  /** When the blow hits, counted from its begin. */
  private landing = 1;
  private reach = 1;
  /** A crowd does not breathe as one. */
  private readonly breath = BREATH_MS * Math.random();
  /** How far the body leaves its place. */
  x = 0;
  y = 0;
  /** To the right, in degrees. */
  lean = 0;
  /** How tall the body is for its size. */
  height = 1;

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

  reset(): void {
    this.blow = this.hit = this.drop = Number.NEGATIVE_INFINITY;
  }

  update(now: number, face: number): void {
    const ahead = lunge(now - this.blow, this.landing);
    const back = recoil(now - this.hit);
    const { x, y } = FACE_POS[face]!;
    const way = this.reach * ahead + Math.min(0, back);
    this.x = way * x;
    this.y = way * y * FLATNESS - heightOfFall(now - this.drop);
    this.lean = (ahead * LEAN + back * HIT_LEAN) * x;
    this.height =
      1 +
      (ahead + back) * STRETCH -
      kneeling(now - this.drop - FALL_MS) +
      BREATH * Math.sin(((now + this.breath) / BREATH_MS) * 2 * Math.PI);
  }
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
  const share = Math.min(1, ms / RECOIL_MS);
  return RECOIL * Math.sin(share * 2 * Math.PI) * (1 - share);
}

function heightOfFall(ms: number): number {
  return ms >= FALL_MS ? 0 : FALL * (1 - (ms / FALL_MS) ** 2);
}

function kneeling(ms: number): number {
  return ms <= 0 || ms >= KNEEL_MS ? 0 : KNEEL * Math.sin((ms / KNEEL_MS) * Math.PI);
}
