import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { Core } from '#framework/core/Core';
import type { GUnit } from './GUnit';

/** Half the room of a body, with an arm and a sword, by its height. */
const HALF = 0.6;
/** Who stands so many times its height below another neither hides it nor is struck through it. */
const DEPTH = 1.05;
/** Fighters are best told apart side by side: they rather make way to the left or right than up or down. */
const UPRIGHT = 0.35;
const FARTHEST = { aside: 130, below: 90 } as const;
const PASSING = 24;
/** So often they look for room; in between they only walk there. */
const LOOK_MS = 80;
const LOOK_IN_CROWD_MS = 160;
/** Nobody can watch how each of so many moves. */
const CROWD = 40;
/** How far they get in a millisecond, each by itself and all together. */
const SPEED = 0.4;
const SHIFT_SPEED = 0.15;
/** What is left of a way that nobody needs any more, from look to look. */
const HOMEWARDS = 0.8;
/** One who has made way for somebody may come to stand before somebody else. */
const ROUNDS = 2;
const WEIGHT = { boss: 0.2, other: 1 } as const;
/** Whoever is sent back where it has just come from, by one neighbour after the other, soon stands still between them. */
const PACE = { slower: 0.5, faster: 1.1 } as const;
/** Who meets whom first matters a little: two side by side would tremble if their order changed with each pixel. */
const SLACK = 16;
/** Within this distance hero and boss share the middle of the screen; from the farther one on they come towards it. */
const DUEL = { near: 300, far: 520 } as const;
/** The middle of the screen lies so far to the left of that of the camera's view. */
const MIDDLE = -25;

/** Somebody in a fight, where it finds room on the screen, and what a look at it asks again and again. */
interface Fighter {
  unit: GUnit;
  x: number;
  y: number;
  /** How far from its place it goes until the next look. */
  aside: number;
  below: number;
  /** The way there from where it is seen, and how much of it the fighter takes. */
  wayX: number;
  wayY: number;
  pace: number;
  /** 0 for those who are above the others' heads. */
  height: number;
  weight: number;
}

/**
 * Whoever fights stands within reach of its enemy, and so may the enemy's enemies: on the map they would stand inside one
 * another. On the screen they make way, as little as needed, and go round one another. The player's hero stays where it is,
 * unless it fights a boss, which would stand at the edge: then all move aside until the two have the middle between them.
 */
export class Elbowroom {
  private readonly crowd: Fighter[] = [];
  private tallest = 0;
  private last = 0;
  private nextLook = LOOK_MS;
  /** How far to the right all stand, for the sake of hero and boss. */
  private shift = 0;

  get isCrowded(): boolean {
    return this.crowd.length > CROWD;
  }

  add(unit: GUnit): void {
    if (this.placeOf(unit) >= 0) return;
    if (this.crowd.length === 0) tickMgr.add(this.arrange, this);
    if (unit.aside === 0) unit.makeWay(this.shift, 0);
    const { aside, below } = unit;
    const way = { wayX: 0, wayY: 0, pace: 1 };
    this.crowd.push({ unit, x: 0, y: 0, aside, below, ...way, height: 0, weight: 0 });
  }

  remove(unit: GUnit): void {
    const place = this.placeOf(unit);
    if (place >= 0) this.crowd.splice(place, 1);
    if (this.crowd.length === 0) tickMgr.remove(this.arrange, this);
  }

  private placeOf(unit: GUnit): number {
    return this.crowd.findIndex((each) => each.unit === unit);
  }

  private arrange(): void {
    const { now } = Global;
    const share = Math.min(1, (now - this.last) / (this.nextLook - this.last));
    for (const { unit, aside, below } of this.crowd) {
      unit.makeWay(
        unit.aside + share * (aside - unit.aside),
        unit.below + share * (below - unit.below),
      );
    }
    this.last = now;
    if (now >= this.nextLook) this.findRoom();
  }

  private findRoom(): void {
    const time = this.isCrowded ? LOOK_IN_CROWD_MS : LOOK_MS;
    this.nextLook = Global.now + time;
    this.tallest = 0;
    for (const fighter of this.crowd) {
      look(fighter, this.shift);
      this.tallest = Math.max(this.tallest, fighter.height);
    }
    this.line();
    for (let round = 0, isSettled = false; round < ROUNDS && !isSettled; round++) {
      isSettled = !this.partAll();
    }
    this.shift += within(SHIFT_SPEED * time, this.findMiddle() - this.shift);
    for (const fighter of this.crowd) setOut(fighter, this.shift, SPEED * time);
  }

  /** From left to right, so that each meets only its neighbours. Nearly all stand in that order since the last look. */
  private line(): void {
    const { crowd } = this;
    for (let i = 1; i < crowd.length; i++) {
      const one = crowd[i]!;
      let j = i;
      for (; j > 0 && crowd[j - 1]!.x > one.x + SLACK; j--) crowd[j] = crowd[j - 1]!;
      crowd[j] = one;
    }
  }

  /** Whether somebody had to make way. */
  private partAll(): boolean {
    const { crowd } = this;
    let hasParted = false;
    for (let i = 1; i < crowd.length; i++) {
      const one = crowd[i]!;
      if (one.height === 0) continue;
      const reach = one.x - HALF * (one.height + this.tallest) - SLACK;
      for (let j = i - 1; j >= 0 && crowd[j]!.x > reach; j--) {
        if (part(one, crowd[j]!)) hasParted = true;
      }
    }
    return hasParted;
  }

  /** How far all have to move so that hero and boss share the middle. */
  private findMiddle(): number {
    const { crowd } = this;
    const own = Core.unitEntity?.unit;
    let hero: Fighter | undefined;
    for (const fighter of crowd) if (fighter.unit === own) hero = fighter;
    if (!hero) return 0;
    const { x, y } = hero.unit;
    let boss: Fighter | undefined;
    let least: number = DUEL.far;
    for (const fighter of crowd) {
      const { unit } = fighter;
      const distance = unit.isBoss ? Math.hypot(unit.x - x, unit.y - y) : least;
      if (distance >= least) continue;
      least = distance;
      boss = fighter;
    }
    if (!boss) return 0;
    const middle = (boss.x + hero.x) / 2 - x;
    const share = Math.min(1, (DUEL.far - least) / (DUEL.far - DUEL.near));
    return within(FARTHEST.aside, share * (MIDDLE - middle));
  }
}

const within = (limit: number, value: number): number => Math.max(-limit, Math.min(limit, value));

function look(fighter: Fighter, shift: number): void {
  const { unit } = fighter;
  fighter.x = unit.x + HOMEWARDS * (unit.aside - shift);
  fighter.y = unit.y + HOMEWARDS * unit.below;
  fighter.height = unit.flying || unit.floats ? 0 : unit.bodyHeight;
  fighter.weight = weightOf(unit);
}

/** Towards the room that it has found, so many pixels at most. */
function setOut(fighter: Fighter, shift: number, most: number): void {
  const { unit, x, y, wayX, wayY } = fighter;
  fighter.wayX = within(most, shift + within(FARTHEST.aside, x - unit.x) - unit.aside);
  fighter.wayY = within(most, within(FARTHEST.below, y - unit.y) - unit.below);
  const isBack = wayX * fighter.wayX + wayY * fighter.wayY < -1;
  fighter.pace = Math.min(1, fighter.pace * (isBack ? PACE.slower : PACE.faster));
  fighter.aside = unit.aside + fighter.pace * fighter.wayX;
  fighter.below = unit.below + fighter.pace * fighter.wayY;
}

/** Around each body lies an oval in which nobody else stands. Tells whether the two had to part. */
function part(one: Fighter, other: Fighter): boolean {
  const { height } = one;
  const { height: rivalHeight } = other;
  if (rivalHeight === 0) return false;
  const down = one.y - other.y;
  const depth = DEPTH * (down > 0 ? height : rivalHeight);
  if (Math.abs(down) >= depth) return false;
  const width = HALF * (height + rivalHeight);
  const right = one.x - other.x;
  if (Math.abs(right) >= width) return false;
  // Both as shares of the oval
  const x = right / width;
  const y = down / depth;
  const inside = 1 - x * x - y * y;
  if (inside <= 0) return false;
  const between = one.unit.x - other.unit.x;
  const isPassing = Math.abs(between) > PASSING && between * right < 0;
  const first = one.unit.guid > other.unit.guid ? 1 : -1;
  // Who is about to pass another goes round it.
  let wayX = isPassing ? 0 : x || 0.01 * first;
  let wayY = isPassing ? y || first : UPRIGHT * y;
  const length = Math.sqrt(wayX * wayX + wayY * wayY);
  wayX /= length;
  wayY /= length;
  const along = x * wayX + y * wayY;
  const push = Math.sqrt(along * along + inside) - along;
  const share = one.weight / (one.weight + other.weight);
  one.x += push * wayX * width * share;
  one.y += push * wayY * depth * share;
  other.x -= push * wayX * width * (1 - share);
  other.y -= push * wayY * depth * (1 - share);
  return true;
}

function weightOf(unit: GUnit): number {
  if (unit === Core.unitEntity?.unit) return 0;
  return unit.isBoss ? WEIGHT.boss : WEIGHT.other;
}
