import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { Core } from '#framework/core/Core';
import type { GUnit } from './GUnit';

/** Half the room of a body, with an arm and a sword, by its height. */
const HALF = 0.52;
/** Who stands so many times its height below another neither hides it nor is struck through it. */
const DEPTH = 1.25;
const PIXELS_PER_MS = 0.4;
const FARTHEST = 130;
const PASSING = 24;
/** What is left of a way that nobody needs any more, frame by frame. */
const HOMEWARDS = 0.95;
/** One who has made way for somebody may come to stand before somebody else. */
const ROUNDS = 2;
const WEIGHT = { boss: 0.2, other: 1 } as const;

/**
 * Whoever fights stands within reach of its enemy, and so may the enemy's enemies: on the map they would stand inside one
 * another. On the screen they make way, to the left or right, as little as needed. The player's hero stays where it is.
 */
export class Elbowroom {
  private readonly crowd: GUnit[] = [];
  /** How far to the right of its place each one finds room. */
  private readonly ways: number[] = [];
  private last = 0;

  add(unit: GUnit): void {
    if (this.crowd.includes(unit)) return;
    if (this.crowd.length === 0) tickMgr.add(this.arrange, this);
    this.crowd.push(unit);
  }

  remove(unit: GUnit): void {
    const place = this.crowd.indexOf(unit);
    if (place >= 0) this.crowd.splice(place, 1);
    if (this.crowd.length === 0) tickMgr.remove(this.arrange, this);
  }

  private arrange(): void {
    const { crowd, ways } = this;
    for (let i = 0; i < crowd.length; i++) ways[i] = HOMEWARDS * crowd[i]!.aside;
    for (let round = 0; round < ROUNDS; round++) {
      for (let i = 1; i < crowd.length; i++) for (let j = 0; j < i; j++) this.part(i, j);
    }
    const step = PIXELS_PER_MS * (Global.now - this.last);
    this.last = Global.now;
    for (let i = 0; i < crowd.length; i++) {
      const unit = crowd[i]!;
      const way = Math.max(-FARTHEST, Math.min(FARTHEST, ways[i]!));
      unit.aside += Math.max(-step, Math.min(step, way - unit.aside));
    }
  }

  private part(i: number, j: number): void {
    const { crowd, ways } = this;
    const one = crowd[i]!;
    const other = crowd[j]!;
    const height = one.bodyHeight;
    const otherHeight = other.bodyHeight;
    const depth = (one.y - other.y) / (DEPTH * (one.y > other.y ? height : otherHeight));
    if (Math.abs(depth) >= 1 || one.flying || other.flying) return;
    const room = HALF * (height + otherHeight) * Math.sqrt(1 - depth * depth);
    const apart = one.x + ways[i]! - other.x - ways[j]!;
    if (Math.abs(apart) >= room) return;
    // Who is about to pass another does so; else everybody stays on its side.
    const between = one.x - other.x;
    const side = Math.abs(between) > PASSING ? between : apart || one.guid - other.guid;
    const push = Math.sign(side) * room - apart;
    const weight = weightOf(one);
    const share = weight / (weight + weightOf(other));
    ways[i]! += push * share;
    ways[j]! -= push * (1 - share);
  }
}

function weightOf(unit: GUnit): number {
  if (unit === Core.unitEntity?.unit) return 0;
  return unit.isBoss ? WEIGHT.boss : WEIGHT.other;
}
