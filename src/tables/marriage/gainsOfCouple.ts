import type { Property } from '../role/Property';
import type { RoleDB } from '../role/RoleDB';
import type { IntimacyCfg } from './IntimacyCfg';
import type { MarriageDB } from './MarriageDB';

interface CoupleLife {
  /** The row of the couple's intimacy. */
  intimacy: IntimacyCfg | undefined;
  houseLevel: number;
  /** The levels of the house's skills, by their ids. */
  skills: Partial<Record<number, number>>;
}

/** What a marriage gives each of the two. The house's skills count once for each of its levels. */
export function gainsOfCouple(
  roles: RoleDB,
  { marryHouseSkillList, marryHouseSkillData }: MarriageDB,
  { intimacy, houseLevel, skills }: CoupleLife,
): Property {
  const gains: Property = {};
  if (intimacy) roles.addProperties(gains, intimacy);
  for (const { skillid } of marryHouseSkillList) {
    const row = marryHouseSkillData[skillid]?.[skills[skillid] ?? 0];
    if (row) roles.addProperties(gains, row, houseLevel);
  }
  return gains;
}
