import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import type { MarriedPeopleDTO, RoleDTO } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { copyto } from '#framework/values/objects';
import { Currency } from '#tables/items/Currency';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import type { SkillVO } from './combat/SkillVO';

/** The player's hero. The account service keeps it current; nearly every screen reads it. */
export class HeroVO implements RoleDTO {
  id = 0;
  /** Name without the server's prefix, which `name` includes */
  realname = '';
  job = '';
  /** Gender: 0 male, 1 female */
  gender = 0;
  level = 0;
  exp = 0;
  /** Id of the hero's camp (guild); "0" without one */
  camp = '0';
  armsIllusion = 0;
  clothesIllusion = 0;
  titleid = 0;
  curMountID = 0;
  armsIllusionLevel = 0;
  clothesIllusionLevel = 0;
  /** The hero's spouse, if it is married */
  dto: MarriedPeopleDTO | undefined;
  spiritPetId = 0;
  vipLevel = 0;
  fabao: number[] = [];
  ctime = 0;

  power = 0;
  /** Amounts of all currencies, by item id */
  moneyMaps: Partial<Record<string, { id: string; count: number }>> = {};
  heroAttribute: Property | undefined;
  curHp: number | undefined;
  skillList: SkillVO[] = [];
  xiuxianTitle = 0;
  maxMountRate = 1;

  private fullName = '';
  private levelExp: number | undefined;

  get name(): string {
    return this.fullName;
  }
  set name(value: string) {
    this.fullName = value;
    this.realname = getRealName(value);
  }

  get coin(): number {
    return this.moneyMaps[Currency.COIN]?.count ?? 0;
  }

  get diamond(): number {
    return this.moneyMaps[Currency.DIAMOND]?.count ?? 0;
  }

  get maxHp(): number {
    return this.heroAttribute?.maxHp ?? 0;
  }
  /**
   * Announces that the hero's maximum hit points have changed. Ignores the value, because the getter reads it from
   * `heroAttribute`.
   */
  set maxHp(_value: number) {
    dispatch(Events.HERO_MAX_HP_CHANGED);
  }

  /** Experience needed to complete the current level. It is looked up in the tables at the first access. */
  get maxExp(): number {
    this.levelExp ??= singleton(RoleDB).getExpByJobAndLevel(this.job, this.level);
    return this.levelExp;
  }

  updateMaxExp(): void {
    this.levelExp = undefined;
  }

  /**
   * Copies the role's data from the server. If the data lack a spouse or treasures, the hero's old ones are removed.
   */
  takeRole(role: RoleDTO): void {
    copyto({ dto: undefined, fabao: [], ...role }, this);
    this.updateMaxExp();
  }

  updataRoleLevel(level: number): void {
    if (level && level !== this.level) {
      this.level = level;
      this.updateMaxExp();
    }
    dispatch(Events.HERO_LEVEL_CHANGED);
  }

  updataCurrentLevelExp(exp: number): void {
    if (exp === this.exp) return;
    this.exp = exp;
    dispatch(Events.HERO_EXP_CHANGED);
  }

  addSkill(skill: SkillVO): void {
    this.skillList.push(skill);
  }

  getSkillList(): SkillVO[] {
    return this.skillList;
  }

  recycleSkill(): void {
    for (const skill of this.skillList.splice(0)) skill.recycle();
  }

  /** Resets all fields, so that the next login can fill the same object. */
  onRecycle(): void {
    this.recycleSkill();
    Object.assign(this, new HeroVO());
  }
}
