import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import type { PetDTO, PetFightDTO, PointDTO } from '#framework/net/messages.generated';
import { withoutNulls } from '#framework/values/lists';
import type { PetChangeCfg } from '#tables/pet/PetChangeCfg';
import { PetDB } from '#tables/pet/PetDB';
import type { PetUpgradeCfg } from '#tables/pet/PetUpgradeCfg';
import { petAttributes } from '#tables/pet/petAttributes';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { SkillDB } from '#tables/skill/SkillDB';
import { SkillVO } from '#world/combat/SkillVO';
import type { PetModel } from './PetModel';

/** Highest level of the pet. Higher levels in server records are lowered to it. */
const HIGHEST_LEVEL = 1000;

/** The hero's pet. All its looks share its level. Without a look, the hero has no pet yet. */
export class PetVO {
  // Values of the pet as a unit on the map
  id = 0;
  name = '';
  curHp = 0;
  maxHp = 0;
  faceTo = 0;
  pos: PointDTO | undefined;
  ownerId = 0;

  level = 1;
  exp = 0;
  /** Skills of the current look, in the order in which they are unlocked. */
  skillList: SkillVO[] = [];
  private look = 0;

  constructor(private readonly model: PetModel) {}

  /** Id of the current look. */
  get templateId(): number {
    return this.look;
  }
  set templateId(id: number) {
    if (this.takeLook(id)) dispatch(Events.PET_SKILLS_CHANGED);
  }

  get cfg(): PetChangeCfg | undefined {
    return singleton(PetDB).getPetCfg(this.look);
  }

  get levelCfg(): PetUpgradeCfg | undefined {
    return singleton(PetDB).levelDic[this.level];
  }

  get nextLevelCfg(): PetUpgradeCfg | undefined {
    return singleton(PetDB).levelDic[this.level + 1];
  }

  // ---- data from the server

  decode({ templateId = 0, level, exp, changeinfo = [], huanhuaInfo }: PetDTO): void {
    const { fashionInfo } = this.model;
    const before = this.level;
    const hasNewLook = this.takeLook(templateId);
    this.exp = exp || this.exp;
    for (const { key = 0, value = 1 } of withoutNulls(huanhuaInfo)) fashionInfo[key] = value;
    for (const id of changeinfo) fashionInfo[Number(id)] ??= 1;
    if (level) this.level = level < HIGHEST_LEVEL ? level : HIGHEST_LEVEL;
    // The unlocked skills depend on the pet's look and on its level.
    if (hasNewLook || this.level !== before) dispatch(Events.PET_SKILLS_CHANGED);
  }

  /**
   * Applies the server's record of the pet on the map. It may be older than other messages, so the level never falls.
   */
  decode2(record: PetFightDTO): void {
    const { id, name, curHp, maxHp, faceTo, pos, ownerId, templateId, level } = record;
    Object.assign(this, { id, name, curHp, maxHp, faceTo, pos, ownerId });
    this.decode({ templateId, level: Math.max(level ?? 0, this.level) });
  }

  private takeLook(id: number): boolean {
    if (id === this.look) return false;
    this.look = id;
    for (const skill of this.skillList) skill.recycle();
    this.skillList = (this.cfg?.skill ?? []).flatMap((skill) => {
      const row = singleton(SkillDB).getSkillCfg(skill);
      return row ? SkillVO.getInstance(row) : [];
    });
    return true;
  }

  // ---- derived values

  /** Attributes of the pet from its level, looks and gear. */
  get petAttribute(): Property {
    const { fashionInfo, slotEquip } = this.model;
    return petAttributes(singleton(RoleDB), {
      level: this.levelCfg,
      looks: singleton(PetDB).pets.flatMap((row) => {
        const level = fashionInfo[row.id];
        return level ? { row, level } : [];
      }),
      gear: [...slotEquip.values()].map(({ cfg }) => cfg),
    });
  }

  /** Returns the unlocked skills. */
  getSkillList(): SkillVO[] {
    const { skillLimitDic } = singleton(PetDB);
    return this.skillList.filter(
      (_, index) => this.level >= (skillLimitDic[index + 1] ?? Number.POSITIVE_INFINITY),
    );
  }

  /** Returns a skill by its index, whether it is unlocked or not. */
  getSkillByIndex(index: number): SkillVO | undefined {
    return this.skillList[index];
  }
}
