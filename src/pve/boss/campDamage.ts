import { singleton } from '#framework/core/singleton';
import type { EntryDTO6 } from '#framework/net/messages.generated';
import { CampDB } from '#tables/camp/CampDB';

/** Returns the damage of the camps as text, one line each. */
export function campDamageText(
  damages: readonly EntryDTO6[],
  nameOf = (name: string): string => name,
): string {
  const lines = damages.flatMap(({ key, value = 0 }) => {
    const camp = singleton(CampDB).getCamp(key);
    return camp ? `${nameOf(camp.name)}伤害:${value}` : [];
  });
  return lines.join('\r');
}

/** Returns the camp with the most damage, or undefined if there is no damage. */
export function leadingCamp(damages: readonly EntryDTO6[]): string | undefined {
  let leader: EntryDTO6 | undefined;
  for (const each of damages) {
    if (!singleton(CampDB).getCamp(each.key)) continue;
    if ((each.value ?? 0) > (leader?.value ?? 0)) leader = each;
  }
  return singleton(CampDB).getCamp(leader?.key)?.name;
}
