import type {
  AttributeDTO,
  GoodsDTO,
  PlayerDTO,
  SkillDTO,
} from '#framework/net/messages.generated';
import type { Attributes } from '#server/rules/HeroStrength';
import type { StoredRole } from '#server/store/Store';
import type { RoleCfg } from '#tables/role/RoleCfg';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import type { Battlefield } from './Battlefield';
import type { Brain } from './Brain';
import { Pet } from './Pet';
import type { Realm } from './Realm';
import { skillsOf } from './skills';
import { Unit } from './Unit';

/** Walking speed in pixels per 800 milliseconds, also of the hero's followers. */
export const HERO_SPEED = 256;
/** Time after which a dead hero revives by itself. */
const REVIVAL_MS = 10_000;
/** Time without attacks after which a fight is over and the hero heals. */
const REST_MS = 3000;
/** Energy needed for a joint skill of hero and pet. */
const FULL_ENERGY = 100;

/** The hero of a player or a bot. It keeps its skills and its drops when it changes the map. */
export class Hero extends Unit {
  team = 0;
  readonly driver = this;
  pet: Pet | undefined;
  /** Drops that only this hero can pick up, by id. */
  readonly drops = new Map<number, GoodsDTO>();
  /** Energy for joint skills of hero and pet, 0 to 100. The pet determines how much each cast that hits adds. */
  energy = 0;
  private attributes: Attributes;
  private lastAttack = 0;
  private deathTime = 0;

  constructor(
    private readonly realm: Realm,
    readonly stored: StoredRole,
    /** Controls a hero without a client. */
    private readonly brain?: Brain,
  ) {
    const attributes = realm.attributesOf(stored);
    super(stored.role.id, attributes.hp);
    this.attributes = attributes;
    this.callPet();
  }

  /**
   * Lets the pet chosen by the player follow the hero from the next map on. If `stays` is set, the hero goes without a
   * pet.
   */
  callPet(stays = false): void {
    const row = stays ? undefined : this.realm.tables.PetChange[this.stored.petId ?? 0];
    if (row && this.pet) this.pet.row = row;
    else this.pet = row && new Pet(this.realm, this, row);
  }

  get hasClient(): boolean {
    return !this.brain;
  }

  get level(): number {
    return this.stored.role.level;
  }

  get row(): RoleCfg {
    const { job, level } = this.stored.role;
    return this.realm.tables.Role[`${job}${level}`]!;
  }

  get strength(): Attributes {
    return this.attributes;
  }

  get skills(): SkillDTO[] {
    return skillsOf(this.realm.tables, this.stored);
  }

  /** Returns the level of a skill, including joint skills of hero and pet. */
  override getSkillLevel(skill: string): number {
    if (this.row.skill.includes(skill)) return this.stored.skills?.[skill] ?? 1;
    return Number(this.pet?.row.combinationSkill.includes(skill) ?? false);
  }

  /** Updates the hero's attributes after its strength has changed. Damage that it has already taken remains. */
  grow(): void {
    const { hp } = this.attributes;
    this.attributes = this.realm.attributesOf(this.stored);
    if (this.isAlive) this.hp = Math.max(1, this.hp + this.attributes.hp - hp);
  }

  /** Records the time of an attack by the hero or against it. */
  fightsOn(now: number): void {
    this.lastAttack = now;
  }

  /** Returns whether the hero has enough energy for a skill. */
  canAfford({ isCombined }: SkillCfg): boolean {
    return !isCombined || this.energy >= FULL_ENERGY;
  }

  setEnergy(field: Battlefield, energy: number): void {
    const reached = Math.min(FULL_ENERGY, energy);
    if (reached === this.energy) return;
    this.energy = reached;
    field.tell(this, 1013, { dto: { energy: reached } });
  }

  override turnOn(attacker: Unit): void {
    this.brain?.struckBy(attacker);
  }

  override die(field: Battlefield): void {
    this.deathTime = field.now;
  }

  override act(field: Battlefield): void {
    const { now } = field;
    if (!this.isAlive) {
      if (field.rules.fallenRise && now >= this.deathTime + REVIVAL_MS) this.revive(field);
      return;
    }
    if (this.hp < this.strength.hp && now >= this.lastAttack + REST_MS) field.heal(this);
    this.brain?.act(field, this);
  }

  /** Restores all hit points and removes effects, before a fight on another map. */
  recover(): void {
    this.hp = this.strength.hp;
    this.shieldedUntil = this.stunnedUntil = 0;
  }

  revive(field: Battlefield): void {
    this.hp = this.strength.hp;
    field.tellHp(this);
    field.tellOfRevival(this);
  }

  getAttributes(): AttributeDTO {
    const { hp: maxHp, atk, def, crit, critDef, hit, dodge, critAdd, critReduce } = this.strength;
    const rates = { crit, critDef, hit, dodge, critAdd, critReduce };
    return { curHp: this.hp, maxHp, atk, def, ...rates, energy: this.energy };
  }

  toRecord(now: number): PlayerDTO {
    return {
      ...this.stored.role,
      curHp: this.hp,
      maxHp: this.strength.hp,
      pos: this.place.cellAt(now),
      xiuxianTitle: this.stored.rebirth ?? 0,
    };
  }
}
