import type { Strength } from '#tables/balance/curve';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import type { Battlefield } from './Battlefield';
import type { Hero } from './Hero';
import { Place } from './Place';

/** Number of casts of a skill whose hits may still come. On a slow connection the next cast begins before they arrive. */
const OPEN_CASTS = 3;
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
  /** Number of hits that the client may still report, by skill. */
  private readonly hitsLeft = new Map<string, number>();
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

  cast({ id, hitCount }: SkillCfg, now: number): void {
    this.lastCast = now;
    this.castTimes.set(id, now);
    const hits = (this.hitsLeft.get(id) ?? 0) + hitCount;
    this.hitsLeft.set(id, Math.min(hits, OPEN_CASTS * hitCount));
  }

  /** Milliseconds until the unit may cast the skill; 0 or less if it may now. */
  getCooldown({ id, cd1 }: SkillCfg, now: number): number {
    return this.untilAfterCast(id, cd1, now);
  }

  /** Accepts a hit of the skill that a client reports, unless its casts have no hits left. */
  acceptHit({ id }: SkillCfg, _now: number): boolean {
    const hits = this.hitsLeft.get(id) ?? 0;
    this.hitsLeft.set(id, Math.max(0, hits - 1));
    return hits > 0;
  }

  /** Milliseconds until a given time after the skill's last cast is over. */
  protected untilAfterCast(skill: string, ms: number, now: number): number {
    return (this.castTimes.get(skill) ?? Number.NEGATIVE_INFINITY) + ms - now;
  }
}
