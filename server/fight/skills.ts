import type { SkillDTO } from '#framework/net/messages.generated';
import type { StoredRole } from '#server/store/Store';
import type { Tables } from '#tables/DD';

/** Returns the skills that a role has at its level, each with its own level. */
export function skillsOf(tables: Pick<Tables, 'Role'>, { role, skills }: StoredRole): SkillDTO[] {
  const row = tables.Role[`${role.job}${role.level}`]!;
  return row.skill.map((skillType) => ({ skillType, level: skills?.[skillType] ?? 1 }));
}
