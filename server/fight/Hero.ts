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

/** Also of those who follow it. */
export const HERO_SPEED = 256;
/** An idle hero does not lie on the ground for ever. */
const REVIVAL_MS = 10_000;
/** A fight is over when nobody has struck for so long. */
const REST_MS = 3000;
/** What a skill costs that the hero and its pet cast together. */
const FULL_ENERGY = 100;

/** A player's hero. It keeps its skills and its loot from map to map. */
export class Hero extends Unit {
  team = 0;
  readonly driver = this;
  pet: Pet | undefined;
  /** What lies on the ground for this hero alone, by id. */
  readonly drops = new Map<number, GoodsDTO>();
  /** Rises with each cast that hits, as fast as the pet says. */
  energy = 0;
  private attributes: Attributes;
  private lastBlow = 0;
  private fallTime = 0;

  constructor(
    private readonly realm: Realm,
    readonly stored: StoredRole,
    /** Moves a hero that no client plays. */
    private readonly brain?: Brain,
  ) {
    const attributes = realm.attributesOf(stored);
    super(stored.role.id, attributes.hp);
    this.attributes = attributes;
    this.callPet();
  }

  /** Whoever follows the hero now comes with it to the next map. */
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

  /** The hero also casts what it does together with its pet. */
  override getSkillLevel(skill: string): number {
    if (this.row.skill.includes(skill)) return this.stored.skills?.[skill] ?? 1;
    return Number(this.pet?.row.combinationSkill.includes(skill) ?? false);
  }

  /** The hero has become stronger or weaker. Its wounds stay. */
  grow(): void {
    const { hp } = this.attributes;
    this.attributes = this.realm.attributesOf(this.stored);
    if (this.isAlive) this.hp = Math.max(1, this.hp + this.attributes.hp - hp);
  }

  /** The hero has struck somebody or has been struck. */
  fightsOn(now: number): void {
    this.lastBlow = now;
  }

  /** Whether the hero has the energy for a skill. */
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

  override fall(field: Battlefield): void {
    this.fallTime = field.now;
  }

  override act(field: Battlefield): void {
    const { now } = field;
    if (!this.isAlive) {
      if (field.rules.fallenRise && now >= this.fallTime + REVIVAL_MS) this.revive(field);
      return;
    }
    if (this.hp < this.strength.hp && now >= this.lastBlow + REST_MS) field.heal(this);
    this.brain?.act(field, this);
  }

  /** Comes to a map of its own fresh and whole. */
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
