import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import type {
  EntryDTO3,
  EntryDTO4,
  EntryDTO5,
  EntryDTO9,
  MarriageSeekingDTO,
} from '#framework/net/messages.generated';
import { $DD } from '#tables/DD';
import { gainsOfCouple } from '#tables/marriage/gainsOfCouple';
import type { HouseSkillCfg } from '#tables/marriage/HouseSkillCfg';
import { MarriageDB } from '#tables/marriage/MarriageDB';
import type { MarryInstanceCfg } from '#tables/marriage/MarryInstanceCfg';
import { CoupleTaskState } from '#tables/marriage/MarryTaskCfg';
import { purse } from '#tables/purse';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';

/**
 * State of marriage: the wishes of singles on the wall, and the couple's tasks, house and dungeon. The hero's own `dto`
 * names the spouse.
 */
export class MarriageProxy {
  marriageSeekingList: MarriageSeekingDTO[] = [];
  /** The couple's daily tasks, by id. */
  taskData: Partial<Record<number, EntryDTO4>> = {};
  /** Number of today's tasks whose reward the spouse has claimed. `myActivity` is the number for the hero. */
  activity = 0;
  myActivity = 0;
  /** Numbers of the claimed rewards for finished tasks, from 1. */
  taskProgressRewardIds: number[] = [];
  houseLevel = 0;
  houseExp = 0;
  /** Levels of the house skills by id. Locked skills are missing. */
  skillData: Partial<Record<number, number>> = {};
  fubenCount = 0;
  fubenBuyCount = 0;
  partnerZdl = 0;
  /** Id of the chosen dungeon's table row. */
  fubenID = 0;
  /** Fighters in the dungeon, with the damage that each of them has dealt. */
  playerList: EntryDTO5[] = [];

  private get db(): MarriageDB {
    return singleton(MarriageDB);
  }

  // ---- attributes of the couple, and skills of its house

  getMarriageProperty(): Property | undefined {
    const { dto } = Core.hero!;
    if (!dto) return undefined;
    const intimacy = $DD.Intimacy[dto.intimacyLevel ?? 0];
    const { houseLevel, skillData: skills } = this;
    return gainsOfCouple(singleton(RoleDB), this.db, { intimacy, houseLevel, skills });
  }

  getFuben(): MarryInstanceCfg | undefined {
    return this.db.getFuben(Core.hero!.level);
  }

  /** Returns the table row of a house skill at its current level, or `step` levels higher. */
  getSkill(id: number, step = 0): HouseSkillCfg | undefined {
    return this.db.marryHouseSkillData[id]?.[(this.skillData[id] ?? 0) + step];
  }

  // ---- red dots

  getMarriageIntimacySteak(): boolean {
    const { dto } = Core.hero!;
    if (!dto || !$DD.Intimacy[(dto.intimacyLevel ?? 0) + 1]) return false;
    return hasPiece($DD.Marry[1]!.intimacyCost[0]);
  }

  getMarriageHouseSteak(): boolean {
    if (!Core.hero!.dto) return false;
    const { marryHouseSkillList } = this.db;
    return (
      this.canRaiseHouse() || marryHouseSkillList.some(({ skillid }) => this.canRaise(skillid))
    );
  }

  canRaiseHouse(): boolean {
    return Boolean($DD.HouseUp[this.houseLevel + 1]) && hasPiece($DD.Marry[1]!.houseCost[0]);
  }

  canRaise(skill: number): boolean {
    const now = this.getSkill(skill);
    const next = this.getSkill(skill, 1);
    return Boolean(now && next && this.houseLevel >= next.houesrLevel && purse.canPay(now.cost));
  }

  getMarriageTaskSteak(): boolean {
    if (!Core.hero!.dto) return false;
    const isDone = Object.values(this.taskData).some(
      (task) => task!.state === CoupleTaskState.DONE,
    );
    return isDone || $DD.Marry[1]!.reward.some((_, index) => this.canClaimProgress(index + 1));
  }

  /**
   * Returns whether both spouses have finished enough tasks for a reward that is not claimed yet. Rewards are counted
   * from 1.
   */
  canClaimProgress(index: number): boolean {
    const needed: number = $DD.Marry[1]!.reward[index - 1]![0];
    const done = Math.min(this.activity, this.myActivity);
    return done >= needed && !this.taskProgressRewardIds.includes(index);
  }

  getMarriageFubenSteak(): boolean {
    return Core.hero!.dto !== undefined && this.getFuben() !== undefined && this.fubenCount > 0;
  }

  // ---- updates from the server

  /** Updates the list of players who are looking for a partner. The hero's own entry comes first. */
  setWall(wishes: readonly MarriageSeekingDTO[]): void {
    this.marriageSeekingList = [...wishes];
    this.sortMarriageSeekingList();
    dispatch(Events.MARRIAGE_WALL_LOADED);
  }

  sortMarriageSeekingList(): void {
    const isOwn = ({ id }: MarriageSeekingDTO) => Number(id === Core.hero!.id);
    this.marriageSeekingList.sort((one, other) => isOwn(other) - isOwn(one));
  }

  updateTasks(tasks: readonly EntryDTO4[]): void {
    for (const task of tasks) this.taskData[task.key!] = task;
    this.updateMyActivity();
    dispatch(Events.MARRIAGE_TASKS_CHANGED);
  }

  updateMyActivity(): number {
    this.myActivity = this.db.marryTaskList.filter(
      ({ id }) => this.taskData[id]?.state === CoupleTaskState.CLAIMED,
    ).length;
    return this.myActivity;
  }

  setHouse(houseLevel: number, houseExp: number): void {
    Object.assign(this, { houseLevel, houseExp });
    dispatch(Events.MARRIAGE_HOUSE_CHANGED);
  }

  updateSkills(skills: readonly EntryDTO3[]): void {
    for (const { key, value } of skills) this.skillData[key!] = value;
    dispatch(Events.MARRIAGE_HOUSE_SKILLS_CHANGED);
  }

  /** Updates the damage that each fighter has dealt. The highest damage comes first. */
  setDamages(damages: readonly EntryDTO9[]): void {
    const { id, name, dto } = Core.hero!;
    const ranked = [...damages].sort((one, other) => other.key! - one.key!);
    this.playerList = ranked.map(({ key, value }) => ({
      key: key!,
      value: value!,
      value2: value === id ? name : (dto?.name ?? ''),
    }));
    dispatch(Events.MARRIAGE_DUNGEON_DAMAGE_CHANGED);
  }
}

const hasPiece = (id: string): boolean => purse.count(id) > 0;
