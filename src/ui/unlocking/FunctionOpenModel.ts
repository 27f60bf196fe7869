import type { GameEvent } from '#engine/EventDispatcher';
import { BaseModel } from '#framework/conditions/BaseModel';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { FunctionOpenCfg } from '#tables/screens/FunctionOpenCfg';
import { FunctionOpenDB } from '#tables/screens/FunctionOpenDB';
import { UnlockRule } from '#tables/screens/UnlockRule';
import { CCustomParser } from '../conditions/CCustomParser';
import { CLevelParser } from '../conditions/CLevelParser';
import { CServiceTimeParser } from '../conditions/CServiceTimeParser';
import { CXiuxianLevelParser } from '../conditions/CXiuxianLevelParser';
import { MaintaskParser } from '../conditions/MaintaskParser';

const ruleOfEvent: Partial<Record<string, number>> = {
  [Events.HERO_LEVEL_CHANGED]: UnlockRule.LEVEL,
  [Events.MAIN_TASK_CHANGED]: UnlockRule.MAIN_TASK,
  [Events.DAILY_REFRESH]: UnlockRule.SERVER_DAY,
  [Events.NEXT_STAGE_UPDATED]: UnlockRule.STAGE,
  [Events.BREAKTHROUGH_CHANGED]: UnlockRule.BREAKTHROUGH,
};

/** Unlocked screens, tabs and buttons. Created at the first login. */
export class FunctionOpenModel extends BaseModel<FunctionOpenCfg> {
  private readonly db = singleton(FunctionOpenDB);

  override init(): void {
    super.init();
    const { parser, db } = this;
    parser.regParser(new CLevelParser(UnlockRule.LEVEL, this));
    parser.regParser(new MaintaskParser(UnlockRule.MAIN_TASK, this));
    parser.regParser(new CServiceTimeParser(UnlockRule.SERVER_DAY, this));
    parser.regParser(new CCustomParser(UnlockRule.STAGE, this));
    parser.regParser(new CXiuxianLevelParser(UnlockRule.BREAKTHROUGH, this));
    this.evaluate(db.functionCfgList);
    dispatch(Events.FUNCTION_OPEN_CHANGED);
  }

  /** Returns whether a screen is unlocked, or one of its tabs. */
  checkModuleOpenByPanelID(screen: number, tab?: number): boolean {
    if (hasAlready(screen)) return true;
    const own = this.getFunctionCfg(screen);
    if (!own) return true;
    return this.isOpen(own) && (!isTab(tab) || this.isOpen(this.getFunctionCfg(screen, tab)));
  }

  /** Returns the table row that says when a screen unlocks, or one of its tabs. */
  getFunctionCfg(screen: number, tab?: number): FunctionOpenCfg | undefined {
    if (isTab(tab)) return this.db.mediatorFunctionPageCfg[screen]?.[tab];
    return this.db.mediatorFunctionCfg[screen];
  }

  checkFunctionIsOpen(rowId: number): boolean {
    return this.db.taskObj[rowId]?.isOpen ?? false;
  }

  /** Returns the text that tells the player when a screen unlocks. A tab may have a text of its own. */
  getUnlockText(screen: number, tab?: number): string {
    const row = this.getFunctionCfg(screen, tab) ?? this.getFunctionCfg(screen);
    return this.parser.getCompeteDes(row);
  }

  /** Unlocks features after a change of the hero. Their icons fly in only if they unlock after the login. */
  @d_interest(Events.HERO_LEVEL_CHANGED)
  @d_interest(Events.MAIN_TASK_CHANGED)
  @d_interest(Events.DAILY_REFRESH)
  @d_interest(Events.NEXT_STAGE_UPDATED)
  @d_interest(Events.BREAKTHROUGH_CHANGED)
  protected recheck({ type, data }: GameEvent): void {
    this.evaluate(this.db.functionCfgMap[ruleOfEvent[type]!] ?? []);
    dispatch(Events.FUNCTION_OPEN_CHANGED, data !== false && data !== 0);
  }

  private evaluate(rows: readonly FunctionOpenCfg[]): void {
    for (const row of rows) row.isOpen = this.parser.parserComplete(row);
  }

  /** Returns whether a feature is unlocked. A tab without a row of its own unlocks with its screen. */
  private isOpen(row: FunctionOpenCfg | undefined): boolean {
    return !row || row.isOpen === true;
  }
}

const isTab = (tab: number | undefined): tab is number => tab !== undefined && tab >= 0;

/** Returns whether the hero owns a mount or spirit pet already, whose screen is then visible early. */
function hasAlready(screen: number): boolean {
  const { curMountID = 0, spiritPetId = 0 } = Core.hero ?? {};
  return (
    (screen === ScreenId.MOUNT && curMountID > 0) ||
    (screen === ScreenId.LINGCHONG && spiritPetId > 0)
  );
}
