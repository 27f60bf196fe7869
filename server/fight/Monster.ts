import type { Point } from '#engine/geometry';
import type { MonsterDTO } from '#framework/net/messages.generated';
import { bossAt, monsterAt, type Strength } from '#tables/balance/curve';
import { type MonsterCfg, MonsterType } from '#tables/map/MonsterCfg';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import type { Battlefield } from './Battlefield';
import { strikeAlone } from './casting';
import { Hero } from './Hero';
import { dropLoot } from './loot';
import { pursue, stepOut } from './pursuit';
import { Unit } from './Unit';

const SPEED = 180;
/** Longest time in milliseconds that a projectile needs to reach its target. */
const MAX_FLIGHT_MS = 5000;
/** Distance in pixels up to which a monster pursues its enemy, and up to which players get a share of its loot. */
const PURSUIT_DISTANCE = 600;
/** Time for which a dead monster stays on the map. */
const CORPSE_MS = 1000;

export interface MonsterOptions {
  /** Group on the map, counted from 1. The monsters of a group respawn together. */
  group?: number;
  /** Team of the monster, 1 by default. Monsters that heroes defend belong to the heroes' team. */
  team?: number;
  /** Hit points, if they differ from those of the table. `maxHp` is the full number, if the monster is wounded. */
  hp?: number;
  maxHp?: number;
  /**
   * Level that determines the monster's strength, in place of that of its table row. Bosses then fight like ordinary
   * monsters, so that even weak heroes survive for a minute.
   */
  level?: number;
  /** Whether the monster attacks first, at any distance. */
  isAggressive?: boolean;
  /** Whether the monster never attacks. */
  isHelpless?: boolean;
  /** Whether all players nearby get loot when it dies. Otherwise strong heroes would leave nothing for new ones. */
  isShared?: boolean;
  onDeath?(): void;
}

export class Monster extends Unit {
  readonly team: number;
  readonly strength: Strength;
  readonly level: number;
  readonly group: number;
  override readonly isLarge: boolean;
  private readonly home: Readonly<Point>;
  private enemy: Unit | undefined;

  constructor(
    id: number,
    readonly row: MonsterCfg,
    cell: Readonly<Point>,
    private readonly options: MonsterOptions = {},
  ) {
    const { hp = row.hp, maxHp = hp, level = row.level, team = 1, group = 1 } = options;
    super(id, hp);
    this.team = team;
    this.group = group;
    this.isLarge = row.type === MonsterType.BOSS;
    const strengthAt = this.isLarge && !options.level ? bossAt : monsterAt;
    this.level = level;
    this.strength = { ...strengthAt(level), hp: maxHp };
    this.place.standOn(cell);
    this.home = this.place.at(0);
  }

  /** Hero whose client shows the monster's attacks. */
  get driver(): Hero | undefined {
    return this.enemy?.driver;
  }

  override getSkillLevel(skill: string): number {
    return Number(this.row.skill.includes(skill));
  }

  /**
   * Accepts any number of hits for some time after a cast, because several clients report the same hit, each for its
   * own hero.
   */
  override acceptHit({ id, skillTime }: SkillCfg, now: number): boolean {
    return this.untilAfterCast(id, skillTime + MAX_FLIGHT_MS, now) >= 0;
  }

  /** Fights back. A boss turns to whoever attacked it last, so that all its attackers see it fight. */
  override turnOn(attacker: Unit): void {
    const { isHelpless, isAggressive } = this.options;
    const isFree = !this.enemy || (this.isLarge && !isAggressive);
    if (isFree && !isHelpless) this.enemy = attacker.isTarget ? attacker : attacker.driver;
  }

  override die(field: Battlefield, slayer: Unit): void {
    const { driver } = slayer;
    if (driver) for (const hero of this.winners(field, driver)) dropLoot(field, hero, this);
    field.after(CORPSE_MS, () => field.remove(this));
    this.options.onDeath?.();
  }

  private winners(field: Battlefield, slayer: Hero): Hero[] {
    if (!this.options.isShared || !slayer.hasClient) return [slayer];
    const isNear = (hero: Hero) => hero.isAlive && field.distance(this, hero) <= PURSUIT_DISTANCE;
    return field.find(Hero).filter((hero) => hero === slayer || (hero.hasClient && isNear(hero)));
  }

  override act(field: Battlefield): void {
    if (!this.isAlive || this.isStunned(field.now) || this.place.isWalking(field.now)) return;
    const { isHelpless } = this.options;
    if ((this.isLarge || isHelpless) && stepOut(field, this, this.home, SPEED, isHelpless)) return;
    if (!this.isFighting(field)) {
      this.enemy = this.options.isAggressive ? field.findNearestEnemy(this) : undefined;
    }
    const { enemy, row } = this;
    const skill = enemy && pursue(field, this, enemy, row.skill, SPEED);
    if (skill) this.strike(field, enemy, skill);
  }

  private isFighting(field: Battlefield): boolean {
    const { enemy, options } = this;
    if (!enemy?.isAlive || !field.units.has(enemy.id)) return false;
    return options.isAggressive || field.distance(this, enemy) <= PURSUIT_DISTANCE;
  }

  /** Attacks an enemy. Clients show the attack and report the hit; an enemy without a client is hit at once. */
  private strike(field: Battlefield, enemy: Unit, skill: SkillCfg): void {
    const { driver } = enemy;
    if (driver && !driver.hasClient) {
      strikeAlone(field, this, skill, enemy);
      return;
    }
    const cast = {
      code: { ok: true },
      attackerId: this.id,
      skillType: skill.id,
      targetPoint: enemy.place.at(field.now),
      targetId: enemy.id,
    };
    if (driver && !field.rules.isParty) field.tell(driver, 1301, cast);
    else field.tellAll(1301, cast);
  }

  toRecord(now: number): MonsterDTO {
    const { row } = this;
    return {
      id: this.id,
      templateId: String(row.id),
      name: row.name,
      level: this.level,
      curHp: this.hp,
      maxHp: this.strength.hp,
      velocity: SPEED,
      attackSpeed: 1,
      faceTo: this.id % 8,
      ...this.place.cellAt(now),
      clientState: 0,
      camp: row.camp,
      teamId: this.group,
    };
  }
}
