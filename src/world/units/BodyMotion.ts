import { FACE_POS } from '../render/FaceToUtils';

/** When a blow has drawn back, when it strikes, and when the body is back. */
const DRAWN_MS = 210;
const STRIKE_MS = 290;
const BACK_MS = 440;
const DRAWN = -9;
const STRIKE = 20;

const RECOIL_MS = 200;
const RECOIL = -13;
/** The ground is seen from the side. */
const FLATNESS = 0.5;

/** How far a body leaves its place in a fight: it draws back and lunges with each blow, and gives way when it is hit. */
export class BodyMotion {
  private blow = Number.NEGATIVE_INFINITY;
  private hit = Number.NEGATIVE_INFINITY;
  x = 0;
  y = 0;

  strike(now: number): void {
    this.blow = now;
  }

  recoil(now: number): void {
    this.hit = now;
  }

  reset(): void {
    this.blow = this.hit = Number.NEGATIVE_INFINITY;
  }

  update(now: number, face: number): void {
    const ahead = lunge(now - this.blow) + recoil(now - this.hit);
    const { x, y } = FACE_POS[face]!;
    this.x = ahead * x;
    this.y = ahead * y * FLATNESS;
  }
}

function lunge(ms: number): number {
  if (ms >= BACK_MS) return 0;
  if (ms < DRAWN_MS) return DRAWN * Math.sin((ms / DRAWN_MS) * (Math.PI / 2));
  if (ms < STRIKE_MS) {
    return DRAWN + ((STRIKE - DRAWN) * (ms - DRAWN_MS)) / (STRIKE_MS - DRAWN_MS);
  }
  return (STRIKE * (BACK_MS - ms)) / (BACK_MS - STRIKE_MS);
}

const recoil = (ms: number): number =>
  ms < RECOIL_MS ? RECOIL * Math.sin((ms / RECOIL_MS) * Math.PI) : 0;
