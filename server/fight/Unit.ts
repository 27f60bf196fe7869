import type { Strength } from '#tables/balance/curve';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import type { Battlefield } from './Battlefield';
import type { Hero } from './Hero';
import { Place } from './Place';

/** Number of casts of a skill whose hits may still come. On a slow connection the next cast begins before they arrive. */
const OPEN_CASTS = 3;
const ATTACK_MS = 800;

/** Any unit that fights on a map. */
export abstract class Unit {
  readonly place = new Place();
  /** Whether other units can attack this one. */
  readonly isTarget: boolean = true;
  /** Whether the unit is so large that it covers those behind it. */
  readonly isLarge: boolean = false;
  /** Id of the poison effect on the unit. */
  poison: number | undefined;
  /** Time until which the unit takes no damage. */
  shieldedUntil = 0;
  /** Time until which the unit can't act. */
  stunnedUntil = 0;
  private readonly castTimes = new Map<string, number>();
  /** Number of hits that the client may still report, by skill. */
  private readonly hitsLeft = new Map<string, number>();
  private lastCast = Number.NEGATIVE_INFINITY;
  private hitPoints = 0;

  constructor(
    readonly id: number,
    hp: number,
  ) {
    this.hp = hp;
  }

  /** Hit points, always a whole number: clients only receive whole ones, and would take a unit with 0.4 for dead. */
  get hp(): number {
    return this.hitPoints;
  }
  set hp(value: number) {
    this.hitPoints = Math.ceil(value);
  }

  abstract readonly strength: Strength;
  /** Units of the same team don't attack each other. */
  abstract readonly team: number;
  /** Hero whose client controls the unit's casts and reports their hits. */
  abstract readonly driver: Hero | undefined;
  /** Returns the level of the unit's skill, or 0 if the unit does not have the skill. */
  abstract getSkillLevel(skill: string): number;

  /** Called when the unit has been attacked and is still alive. */
  turnOn(_attacker: Unit): void {}
  /** Called when the unit has died. */
  abstract die(field: Battlefield, slayer: Unit): void;
  /** Called in every update of the battlefield. */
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

  /** Returns whether the unit is attacking. Any other action would interrupt the attack before it hits. */
  isStriking(now: number): boolean {
    return now < this.lastCast + ATTACK_MS;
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

  /** Returns the milliseconds until `ms` have passed since the last cast of the skill. Negative after that. */
  protected untilAfterCast(skill: string, ms: number, now: number): number {
    return (this.castTimes.get(skill) ?? Number.NEGATIVE_INFINITY) + ms - now;
  }
}
