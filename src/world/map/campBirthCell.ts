import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { CampBattleDB } from '#tables/camp/CampBattleDB';

/** Returns the cell where members of the hero's camp (guild) start in a battle between camps. */
export function campBirthCell(): readonly number[] | undefined {
  const row = singleton(CampBattleDB).tribeBattleCfg;
  const cells = row ? [row.bornPoint1, row.bornPoint2, row.bornPoint3] : [];
  return cells[Number(Core.hero?.camp) - 1];
}
