import type { Property } from '../role/Property';
import type { RoleDB } from '../role/RoleDB';
import type { IntimacyCfg } from './IntimacyCfg';
import type { MarriageDB } from './MarriageDB';

interface CoupleLife {
  /** Row of the couple's intimacy level. */
  intimacy: IntimacyCfg | undefined;
  houseLevel: number;
  /** Levels of the house's skills, by skill id. */
  skills: Partial<Record<number, number>>;
}

/** Returns the attributes that marriage gives to each of the couple. Skills of the house count once per level. */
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
