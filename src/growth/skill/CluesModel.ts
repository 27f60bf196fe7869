import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { GetShenwuInfo_S2C_Msg } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { purse } from '#tables/purse';
import { RoleDB } from '#tables/role/RoleDB';
import { SkillDB } from '#tables/skill/SkillDB';
import type { SupremeGroupCfg } from '#tables/skill/SupremeGroupCfg';

const TAB = 2;

/**
 * State of the divine weapons. A weapon is complete when the player has unlocked all its parts, called clues. Unlocked
 * clues and the weapons' levels are stored in their table rows.
 */
export class CluesModel {
  /** Divine weapons that can be assembled from clues. */
  get weapons(): SupremeGroupCfg[] {
    const { cluesTypeList, cluesLength } = singleton(SkillDB);
    return Array.from({ length: cluesLength }, (_, index) => cluesTypeList[index + 1]!);
  }

  // ---- data from the server

  load({ clueList = [], shenwuList }: GetShenwuInfo_S2C_Msg): void {
    for (const clue of clueList) this.markClue(clue);
    for (const { key, value } of withoutNulls(shenwuList)) this.markWeapon(key, value);
    dispatch(Events.SHENWU_LOADED);
  }

  unlockClue(id: number | undefined): void {
    this.markClue(id);
    dispatch(Events.SHENWU_CLUE_UNLOCKED);
  }

  activate(id: number | undefined, level: number | undefined): void {
    this.markWeapon(id, level);
    dispatch(Events.SHENWU_ACTIVATED);
  }

  upgrade(id: number | undefined, level: number | undefined): void {
    this.markWeapon(id, level);
    dispatch(Events.SHENWU_UPGRADED);
  }

  private markClue(id = 0): void {
    const clue = $DD.Clues[id];
    if (clue) clue.isActive = true;
  }

  private markWeapon(id = 0, level = 0): void {
    const weapon = singleton(SkillDB).cluesTypeList[id];
    if (weapon) Object.assign(weapon, { isActive: true, level });
  }

  // ---- red dots

  /** Returns whether a divine weapon can be improved. */
  getGroupSteak(id: number): boolean {
    const weapon = singleton(SkillDB).cluesTypeList[id];
    if (!weapon) return false;
    const { isActive, nextLevelInfo, clues } = weapon;
    if (isActive) return nextLevelInfo !== undefined && purse.canPay(nextLevelInfo.expend);
    if (weapon.isAllCluesActivite) return true;
    return clues.some((clue) => !clue.isActive && purse.canPay(clue.expend));
  }

  getCluesSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.SKILL, TAB)) return false;
    return this.weapons.some(({ supremeID }) => this.getGroupSteak(supremeID));
  }

  getPower(): number {
    const roles = singleton(RoleDB);
    return this.weapons.reduce(
      (sum, weapon) => sum + roles.caculateZDLObj(weapon.updateAttribute()),
      0,
    );
  }
}
