import type { SkillDTO, TeamRobotPlayerDTO } from '#framework/net/messages.generated';
import type { Attributes } from '#server/rules/HeroStrength';
import type { StoredRole } from '#server/store/Store';
import type { Hero } from './Hero';
import type { Realm } from './Realm';
import { skillsOf } from './skills';
import { Unit } from './Unit';

interface FighterOptions {
  team: number;
  /** Hero whose client controls the fighter. */
  driver: Hero;
  /** Attributes to use instead of those of the role. */
  attributes?: Attributes;
}

/** Copy of an absent player: a robot of a party, or an opponent. The client of a hero controls it. */
export class Fighter extends Unit {
  readonly team: number;
  /** Hero whose client controls the fighter. When it leaves, another one takes over. */
  driver: Hero;
  readonly strength: Attributes;
  private readonly skills: readonly SkillDTO[];

  constructor(
    realm: Realm,
    private readonly stored: StoredRole,
    { team, driver, attributes = realm.attributesOf(stored) }: FighterOptions,
  ) {
    super(stored.role.id, attributes.hp);
    this.strength = attributes;
    this.skills = skillsOf(realm.tables, stored);
    this.team = team;
    this.driver = driver;
  }

  get isOpponent(): boolean {
    return this.team !== this.driver.team;
  }

  override getSkillLevel(skill: string): number {
    return this.skills.find(({ skillType }) => skillType === skill)?.level ?? 0;
  }

  override die(): void {}

  /** Returns the record for clients, which is the same for robots and for opponents in an arena. */
  toRecord(now: number): TeamRobotPlayerDTO {
    const { role } = this.stored;
    return {
      ...role,
      curHp: this.hp,
      maxHp: this.strength.hp,
      pos: this.place.cellAt(now),
      skills: [...this.skills],
    };
  }
}
