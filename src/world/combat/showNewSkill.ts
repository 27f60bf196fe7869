import { singleton } from '#framework/core/singleton';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import { SkillDB } from '#tables/skill/SkillDB';
import { showActivation } from '../showActivation';

const PICTURE = 1;

/** Presents the icon of a new skill, which then flies to the button of the skill screen. */
export function showNewSkill(id: string): void {
  const skill = singleton(SkillDB).getSkillCfg(id);
  if (!skill) return;
  const icon = `${ResPrefix.P}skill/${appendPNG(skill.url)}`;
  showActivation('m_skill', icon, `获得${skill.name}`, PICTURE);
}
