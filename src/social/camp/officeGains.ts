import { singleton } from '#framework/core/singleton';
import { accMul } from '#framework/values/numberTexts';
import { CampDB } from '#tables/camp/CampDB';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';

/** What an office brings to who holds it: combat power, and how much more it earns while it is away. */
export function officeGains(office: number): { power: number; income: string } {
  const row = singleton(CampDB).getJob(office)!;
  const gains: Property = {};
  singleton(RoleDB).addProperties(gains, row);
  return {
    power: singleton(RoleDB).caculateZDLObj(gains),
    income: `+${accMul(100, row.income)}%`,
  };
}
