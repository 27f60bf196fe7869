import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { Core } from '#framework/core/Core';
import type { GUnit } from './GUnit';

/** Half the width of a fighter with its sword arm, as a share of its height. */
const HALF_WIDTH = 0.6;
/** Vertical distance at which a fighter no longer covers the one behind it, as a share of its own height. */
const DEPTH = 1.05;
/**
 * Weight of vertical distances. Below 1, so that fighters move apart sideways: they are easier to tell apart side by
 * side.
 */
const VERTICAL_WEIGHT = 0.35;
/** Maximum offsets of a fighter in pixels, in addition to the shift of the whole group */
const MAX_OFFSET = { x: 130, y: 90 } as const;
const PASSING_DISTANCE = 24;
/** Interval at which overlaps are resolved. In between, fighters only move towards their new offsets. */
const UPDATE_MS = 80;
const CROWDED_UPDATE_MS = 160;
/** Number of fighters above which each is updated less often, because nobody notices. */
const CROWD_SIZE = 40;
/** Maximum speeds of a fighter and of the whole group, in pixels per millisecond */
const MAX_SPEED = 0.4;
const MAX_SHIFT_SPEED = 0.15;
/** Share of its offset that a fighter keeps per update once nobody is in its way. */
const OFFSET_DECAY = 0.8;
/** Maximum number of passes per update. Separating two fighters may push one of them into a third. */
const MAX_PASSES = 2;
/** When two fighters are separated, the one with the higher value moves farther. The player's hero has 0. */
const MOBILITY = { boss: 0.2, other: 1 } as const;
/** Speed factors per update. Slowing down on each reversal keeps fighters from swinging between their neighbours. */
const DAMPING = { reversing: 0.5, steady: 1.1 } as const;
/** Pixels by which the sort order may be off. An exact order would keep changing and make fighters jitter. */
const SORT_TOLERANCE = 16;
/**
 * Distances between hero and boss in pixels. Up to `near`, both are drawn around the centre of the screen. From there
 * to `far`, they are shifted less and less.
 */
const BOSS_DISTANCE = { near: 300, far: 520 } as const;
/** Horizontal centre of the screen, in pixels from the centre of the camera's view. */
const SCREEN_CENTRE = -25;

/** A unit in a fight, with the working values of the last update. */
interface Fighter {
  unit: GUnit;
  /** Position at which the unit should be drawn. */
  x: number;
  y: number;
  /** Offset that the unit reaches by the next update. */
  targetX: number;
  targetY: number;
  /**
   * Movement towards the position where the unit should be drawn, and the share of it that is made until the next
   * update.
   */
  stepX: number;
  stepY: number;
  speed: number;
  /** Height of the body; 0 for flying units, which cover nobody */
  height: number;
  mobility: number;
}

/**
 * Keeps fighters from covering each other. On the map, all attackers of an enemy may stand in the same place; this class
 * changes only where they are drawn, and as little as possible. The player's hero stays where it is, except in a boss
 * fight: there, the boss would be at the edge of the screen, so the whole group is shifted until both are centred.
 */
export class UnitSeparator {
  private readonly fighters: Fighter[] = [];
  private maxHeight = 0;
  private lastTick = 0;
  private nextUpdate = UPDATE_MS;
  /** Pixels by which the whole group is drawn farther to the right. */
  private shift = 0;

  get isCrowded(): boolean {
    return this.fighters.length > CROWD_SIZE;
  }

  add(unit: GUnit): void {
    if (this.indexOf(unit) >= 0) return;
    if (this.fighters.length === 0) tickMgr.add(this.tick, this);
    if (unit.offsetX === 0) unit.setOffset(this.shift, 0);
    const { offsetX, offsetY } = unit;
    const step = { stepX: 0, stepY: 0, speed: 1 };
    this.fighters.push({
      unit,
      x: 0,
      y: 0,
      targetX: offsetX,
      targetY: offsetY,
      ...step,
      height: 0,
      mobility: 0,
    });
  }

  remove(unit: GUnit): void {
    const index = this.indexOf(unit);
    if (index >= 0) this.fighters.splice(index, 1);
    if (this.fighters.length === 0) tickMgr.remove(this.tick, this);
  }

  private indexOf(unit: GUnit): number {
    return this.fighters.findIndex((fighter) => fighter.unit === unit);
  }

  private tick(): void {
    const { now } = Global;
    const progress = Math.min(1, (now - this.lastTick) / (this.nextUpdate - this.lastTick));
    for (const { unit, targetX, targetY } of this.fighters) {
      unit.setOffset(
        unit.offsetX + progress * (targetX - unit.offsetX),
        unit.offsetY + progress * (targetY - unit.offsetY),
      );
    }
    this.lastTick = now;
    if (now >= this.nextUpdate) this.update();
  }

  private update(): void {
    const time = this.isCrowded ? CROWDED_UPDATE_MS : UPDATE_MS;
    this.nextUpdate = Global.now + time;
    this.maxHeight = 0;
    for (const fighter of this.fighters) {
      readUnit(fighter, this.shift);
      this.maxHeight = Math.max(this.maxHeight, fighter.height);
    }
    this.sort();
    for (let pass = 0, isSettled = false; pass < MAX_PASSES && !isSettled; pass++) {
      isSettled = !this.separateAll();
    }
    this.shift += clampTo(MAX_SHIFT_SPEED * time, this.findShift() - this.shift);
    for (const fighter of this.fighters) setTarget(fighter, this.shift, MAX_SPEED * time);
  }

  /**
   * Sorts the fighters from left to right. An insertion sort, because hardly anything has changed since the last
   * update.
   */
  private sort(): void {
    const { fighters } = this;
    for (let i = 1; i < fighters.length; i++) {
      const one = fighters[i]!;
      let j = i;
      for (; j > 0 && fighters[j - 1]!.x > one.x + SORT_TOLERANCE; j--) {
        fighters[j] = fighters[j - 1]!;
      }
      fighters[j] = one;
    }
  }

  /**
   * Separates each fighter from those that it overlaps. Only those within reach to its left are checked. Returns
   * whether any two overlapped.
   */
  private separateAll(): boolean {
    const { fighters } = this;
    let hasMoved = false;
    for (let i = 1; i < fighters.length; i++) {
      const one = fighters[i]!;
      if (one.height === 0) continue;
      const left = one.x - HALF_WIDTH * (one.height + this.maxHeight) - SORT_TOLERANCE;
      for (let j = i - 1; j >= 0 && fighters[j]!.x > left; j--) {
        if (separate(one, fighters[j]!)) hasMoved = true;
      }
    }
    return hasMoved;
  }

  /** Returns the shift of the group that centres hero and boss; 0 without a boss nearby. */
  private findShift(): number {
    const { fighters } = this;
    const own = Core.unitEntity?.unit;
    let hero: Fighter | undefined;
    for (const fighter of fighters) if (fighter.unit === own) hero = fighter;
    if (!hero) return 0;
    const { x, y } = hero.unit;
    let boss: Fighter | undefined;
    let nearest: number = BOSS_DISTANCE.far;
    for (const fighter of fighters) {
      const { unit } = fighter;
      const distance = unit.isBoss ? Math.hypot(unit.x - x, unit.y - y) : nearest;
      if (distance >= nearest) continue;
      nearest = distance;
      boss = fighter;
    }
    if (!boss) return 0;
    const middle = (boss.x + hero.x) / 2 - x;
    const share = Math.min(
      1,
      (BOSS_DISTANCE.far - nearest) / (BOSS_DISTANCE.far - BOSS_DISTANCE.near),
    );
    return clampTo(MAX_OFFSET.x, share * (SCREEN_CENTRE - middle));
  }
}

/** Limits a value to the range from -limit to limit. */
const clampTo = (limit: number, value: number): number => Math.max(-limit, Math.min(limit, value));

function readUnit(fighter: Fighter, shift: number): void {
  const { unit } = fighter;
  fighter.x = unit.x + OFFSET_DECAY * (unit.offsetX - shift);
  fighter.y = unit.y + OFFSET_DECAY * unit.offsetY;
  fighter.height = unit.flying || unit.floats ? 0 : unit.bodyHeight;
  fighter.mobility = mobilityOf(unit);
}

/** Sets the offset for the next update, at most `maxStep` pixels from the present one. */
function setTarget(fighter: Fighter, shift: number, maxStep: number): void {
  const { unit, x, y, stepX, stepY } = fighter;
  fighter.stepX = clampTo(maxStep, shift + clampTo(MAX_OFFSET.x, x - unit.x) - unit.offsetX);
  fighter.stepY = clampTo(maxStep, clampTo(MAX_OFFSET.y, y - unit.y) - unit.offsetY);
  const isReversing = stepX * fighter.stepX + stepY * fighter.stepY < -1;
  fighter.speed = Math.min(1, fighter.speed * (isReversing ? DAMPING.reversing : DAMPING.steady));
  fighter.targetX = unit.offsetX + fighter.speed * fighter.stepX;
  fighter.targetY = unit.offsetY + fighter.speed * fighter.stepY;
}

/** Pushes two fighters apart until neither is within the ellipse around the other. Returns whether they overlapped. */
function separate(one: Fighter, other: Fighter): boolean {
  const { height } = one;
  const { height: otherHeight } = other;
  if (otherHeight === 0) return false;
  const dy = one.y - other.y;
  const depth = DEPTH * (dy > 0 ? height : otherHeight);
  if (Math.abs(dy) >= depth) return false;
  const width = HALF_WIDTH * (height + otherHeight);
  const dx = one.x - other.x;
  if (Math.abs(dx) >= width) return false;
  // Distances as shares of the ellipse's radii
  const x = dx / width;
  const y = dy / depth;
  const inside = 1 - x * x - y * y;
  if (inside <= 0) return false;
  // The two have passed each other on the map, but not on the screen yet. There, one goes around the other, above or
  // below.
  const mapDx = one.unit.x - other.unit.x;
  const isPassing = Math.abs(mapDx) > PASSING_DISTANCE && mapDx * dx < 0;
  const tieBreak = one.unit.guid > other.unit.guid ? 1 : -1;
  let pushX = isPassing ? 0 : x || 0.01 * tieBreak;
  let pushY = isPassing ? y || tieBreak : VERTICAL_WEIGHT * y;
  const length = Math.sqrt(pushX * pushX + pushY * pushY);
  pushX /= length;
  pushY /= length;
  const along = x * pushX + y * pushY;
  const distance = Math.sqrt(along * along + inside) - along;
  const share = one.mobility / (one.mobility + other.mobility);
  one.x += distance * pushX * width * share;
  one.y += distance * pushY * depth * share;
  other.x -= distance * pushX * width * (1 - share);
  other.y -= distance * pushY * depth * (1 - share);
  return true;
}

function mobilityOf(unit: GUnit): number {
  if (unit === Core.unitEntity?.unit) return 0;
  return unit.isBoss ? MOBILITY.boss : MOBILITY.other;
}
