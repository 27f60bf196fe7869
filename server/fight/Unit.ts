import type { Strength } from '#tables/balance/curve';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import type { Battlefield } from './Battlefield';
import type { Hero } from './Hero';
import { Place } from './Place';

/** A missile may still be in the air when the cast is over. */
const LONGEST_FLIGHT = 5000;
const BLOW_MS = 800;

/** Whoever fights on a map. */
export abstract class Unit {
  readonly place = new Place();
  /** Whether others may hurt it. */
  readonly isTarget: boolean = true;
  /** Would hide most of whoever stands behind it. */
  readonly isLarge: boolean = false;
  /** The id of the poison in its veins. */
  poison: number | undefined;
  /** Until then nothing hurts it. */
  shieldedUntil = 0;
  /** Until then it does nothing. */
  stunnedUntil = 0;
  private readonly castTimes = new Map<string, number>();
  private lastCast = Number.NEGATIVE_INFINITY;

  constructor(
    readonly id: number,
    public hp: number,
  ) {}

  abstract readonly strength: Strength;
  /** Units of the same team leave one another in peace. */
  abstract readonly team: number;
  /** The hero whose client plays the unit's casts and reports whom they hit. */
  abstract readonly driver: Hero | undefined;
  /** 0 for a skill that the unit lacks. */
  abstract getSkillLevel(skill: string): number;

  /** Somebody has hurt the unit, and it lives. */
  turnOn(_attacker: Unit): void {}
  /** The unit's last hit points have just gone. */
  abstract fall(field: Battlefield, slayer: Unit): void;
  /** Time has gone on. */
  act(_field: Battlefield): void {}

  get isAlive(): boolean {
    return this.hp > 0;
  }

  isShielded(now: number): boolean {
    return now < this.shieldedUntil;
  }

  isStunned(now: number): boolean {
    return now < this.stunnedUntil;
  }

  /** Whoever strikes does nothing else: it would cut off the blow before it lands. */
  isStriking(now: number): boolean {
    return now < this.lastCast + BLOW_MS;
  }

  cast(skill: SkillCfg, now: number): void {
    this.lastCast = now;
    this.castTimes.set(skill.id, now);
  }

  /** How long the unit has to wait before it may cast the skill; 0 or less when it may. */
  getCooldown({ id, cd1 }: SkillCfg, now: number): number {
    return this.sinceCast(id, cd1, now);
  }

  /** Whether a cast of the skill may still strike somebody. */
  canStrike({ id, skillTime }: SkillCfg, now: number): boolean {
    return this.sinceCast(id, skillTime + LONGEST_FLIGHT, now) >= 0;
  }

  /** What is left of a span that began with the skill's last cast. */
  private sinceCast(skill: string, span: number, now: number): number {
    return (this.castTimes.get(skill) ?? Number.NEGATIVE_INFINITY) + span - now;
  }
}
