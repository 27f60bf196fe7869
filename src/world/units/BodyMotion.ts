import { FACE_POS } from '../render/FaceToUtils';

/** Before its hit a blow shoots forwards for so long, and a little farther after it. */
const RUSH_MS = 60;
const FOLLOW_MS = 30;
const DRAWN = -9;
const STRIKE = 20;

const RECOIL_MS = 200;
/** Under a hail of blows a body still stands, most of the time. */
const REST_MS = 500;
const RECOIL = -13;

/** How far the body leans for each pixel that it is ahead, in degrees. */
const LEAN = 0.22;
/** The ground is seen from the side. */
const FLATNESS = 0.5;

/** How far a body leaves its place in a fight: it draws back and lunges with each blow, and gives way when it is hit. */
export class BodyMotion {
  private blow = Number.NEGATIVE_INFINITY;
  private hit = Number.NEGATIVE_INFINITY;
  /** When the blow hits, counted from its begin. */
  private landing = 1;
  private reach = 1;
  x = 0;
  y = 0;
  /** Forwards, in degrees. */
  lean = 0;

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

  reset(): void {
    this.blow = this.hit = Number.NEGATIVE_INFINITY;
  }

  /** False while the body stays where it is. */
  update(now: number, face: number): boolean {
    const ahead = this.reach * lunge(now - this.blow, this.landing) + recoil(now - this.hit);
    if (ahead === 0 && this.x === 0 && this.y === 0) return false;
    const { x, y } = FACE_POS[face]!;
    this.x = ahead * x;
    this.y = ahead * y * FLATNESS;
    this.lean = ahead * x * LEAN;
    return true;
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

const recoil = (ms: number): number =>
  ms < RECOIL_MS ? RECOIL * Math.sin((ms / RECOIL_MS) * Math.PI) : 0;
