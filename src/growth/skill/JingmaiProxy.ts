import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { JingmaiDTO } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { purse } from '#tables/purse';
import { RoleDB } from '#tables/role/RoleDB';
import type { MeridiansCfg } from '#tables/skill/MeridiansCfg';
import { SkillDB } from '#tables/skill/SkillDB';

const TAB = 1;

/** State of the hero's meridians. */
export class JingmaiProxy {
  jingmaiList: Partial<Record<number, JingmaiDTO>> = {};

  replace(meridians: readonly JingmaiDTO[]): void {
    this.jingmaiList = Object.fromEntries(meridians.map((each) => [each.id, each]));
    dispatch(Events.JINGMAI_CHANGED);
  }

  /** Updates a meridian's level and tier. Does nothing until the server has sent the list of all meridians. */
  update({ id, level = 0, rate }: JingmaiDTO): void {
    const meridian = this.jingmaiList[id!];
    if (!meridian) return;
    meridian.level = level;
    meridian.rate = rate || meridian.rate;
    dispatch(Events.JINGMAI_CHANGED);
  }

  isAwake(id: number): boolean {
    return (this.jingmaiList[id]?.level ?? 0) > 0;
  }

  /**
   * Returns the table row of a meridian's current tier and level. Meridians that the server doesn't mention are at
   * level 0.
   */
  getRow(id: number): MeridiansCfg | undefined {
    const { rate = 1, level = 0 } = this.jingmaiList[id] ?? {};
    return singleton(SkillDB).jingmaiDic[id]?.[rate]?.[level];
  }

  /** Returns whether the bag contains the price of a meridian's next step. Breakthroughs to the next tier are free. */
  isAffordable({ consume }: MeridiansCfg): boolean {
    return purse.canPay(consume);
  }

  /** Returns whether a meridian can be upgraded. */
  getSteak(id: number): boolean {
    const row = this.jingmaiList[id] && this.getRow(id);
    return Boolean(row && singleton(SkillDB).getNextJingmai(row) && this.isAffordable(row));
  }

  /** Returns whether any meridian can be upgraded, which causes a red dot. */
  updateSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.SKILL, TAB)) return false;
    return Object.values(this.jingmaiList).some((meridian) => this.getSteak(meridian!.id!));
  }

  getPower(): number {
    const rows = Object.keys(this.jingmaiList).map((id) => this.getRow(Number(id)));
    return rows.reduce((sum, row) => sum + (row ? singleton(RoleDB).caculateZDLObj(row) : 0), 0);
  }
}
