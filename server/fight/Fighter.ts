import type { SkillDTO, TeamRobotPlayerDTO } from '#framework/net/messages.generated';
import type { Attributes } from '#server/rules/HeroStrength';
import type { StoredRole } from '#server/store/Store';
import type { Hero } from './Hero';
import type { Realm } from './Realm';
import { skillsOf } from './skills';
import { Unit } from './Unit';

interface FighterOptions {
  team: number;
  /** The hero whose client plays it. */
  driver: Hero;
  /** The role's own unless others are given. */
  attributes?: Attributes;
}

/** The image of a player who is not there: a robot of a party, or somebody to be beaten. A hero's client plays it. */
export class Fighter extends Unit {
  readonly team: number;
  /** When its client has gone, another one takes over. */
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

  override fall(): void {}

  /** Robots and opponents of arenas are told of alike. */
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
