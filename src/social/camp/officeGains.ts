import { singleton } from '#framework/core/singleton';
import { accMul } from '#framework/values/numberTexts';
import { CampDB } from '#tables/camp/CampDB';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';

/** Returns what a leader or deacon gains from an office: combat power, and the bonus on offline income as a text. */
export function officeGains(office: number): { power: number; income: string } {
  const row = singleton(CampDB).getJob(office)!;
  const gains: Property = {};
  singleton(RoleDB).addProperties(gains, row);
  return {
    power: singleton(RoleDB).caculateZDLObj(gains),
    income: `+${accMul(100, row.income)}%`,
  };
}
