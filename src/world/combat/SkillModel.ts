import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { SkillDTO } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { SkillDB } from '#tables/skill/SkillDB';
import { SkillVO } from './SkillVO';

/** The skills that the hero has learned. */
export class SkillModel {
  private readonly skillMaps = new Map<string, SkillDTO>();

  getSkillLevelById(skillId: string): number {
    return this.skillMaps.get(skillId)?.level ?? 0;
  }

  isActiveThisSkill(skillId: string): boolean {
    return this.skillMaps.has(skillId);
  }

  /**
   * Returns the first skill that the hero has just learned. In the first list, after the login, no skill counts as new.
   */
  findNew(skills: readonly SkillDTO[]): SkillDTO | undefined {
    if (this.skillMaps.size === 0) return undefined;
    return skills.find(({ skillType }) => !this.isActiveThisSkill(skillType));
  }

  /** Replaces all skills. They are sorted by id, as texts: the hero casts the last ones first. */
  replace(skills: readonly SkillDTO[]): void {
    const hero = Core.hero!;
    hero.recycleSkill();
    this.skillMaps.clear();
    for (const skill of skills.toSorted(byId)) {
      const cfg = singleton(SkillDB).getSkillCfg(skill.skillType);
      if (cfg) hero.addSkill(SkillVO.getInstance(cfg, skill.level));
      this.skillMaps.set(skill.skillType, skill);
    }
    Core.unitEntity?.setSkills(hero.getSkillList());
    dispatch(Events.SKILL_LIST_CHANGED);
  }

  upgrade(skills: readonly SkillDTO[]): void {
    for (const skill of skills) {
      const known = Core.hero!.getSkillList().find(({ cfg }) => cfg.id === skill.skillType);
      if (known) known.level = skill.level || 1;
      this.skillMaps.set(skill.skillType, skill);
    }
    dispatch(Events.SKILLS_UPGRADED);
  }

  /** Returns whether the hero can upgrade a skill from this level to the next. */
  checkLevelup(skillId: string, level: number): boolean {
    const hero = Core.hero!;
    const db = singleton(SkillDB);
    if (!this.isActiveThisSkill(skillId) || level >= hero.level) return false;
    const row = level < db.getMaxSkillLevel() && db.getSkillLevelUpCfg(skillId, level);
    return row ? row.coin < hero.coin : false;
  }

  /** Returns whether the skill screen needs a red dot, because the hero can upgrade a skill. */
  badgeHasAllUpdate(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.SKILL, 0)) return false;
    return [...this.skillMaps].some(([id, { level }]) => this.checkLevelup(id, level));
  }
}

const byId = (a: SkillDTO, b: SkillDTO): number => (a.skillType < b.skillType ? -1 : 1);
