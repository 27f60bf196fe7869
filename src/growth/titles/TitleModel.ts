import { BaseModel } from '#framework/conditions/BaseModel';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { TitleDTO } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { purse } from '#tables/purse';
import type { TitleCfg } from '#tables/role/TitleCfg';
import { TitleDB } from '#tables/role/TitleDB';
import { CClanParser } from '#ui/conditions/CClanParser';
import { CRankParser } from '#ui/conditions/CRankParser';
import { CTitleItemParser } from '#ui/conditions/CTitleItemParser';
import { CTitleLevelParser } from '#ui/conditions/CTitleLevelParser';
import { CVitalityParser } from '#ui/conditions/CVitalityParser';
import { MaintaskParser } from '#ui/conditions/MaintaskParser';

export const TitleState = { UNTESTED: 0, OPEN: 1, CLAIMABLE: 2, OWNED: 3 } as const;
export const TitleKind = {
  RANK: 1,
  LEVEL: 2,
  TASK: 3,
  ITEM: 4,
  CAMP: 5,
  BREAK: 6,
  GOALS: 7,
} as const;

/** State of the titles. Whether the hero owns a title is stored in the title's table row. */
export class TitleModel extends BaseModel<TitleCfg> {
  /** Time when the hero's special nameplate ends, or 0. */
  onlineTime = 0;

  override init(): void {
    super.init();
    const { parser } = this;
    this.task = singleton(TitleDB).dic;
    parser.regParser(new CRankParser(TitleKind.RANK, this));
    parser.regParser(new CTitleLevelParser(TitleKind.LEVEL, this));
    parser.regParser(new MaintaskParser(TitleKind.TASK, this));
    parser.regParser(new CTitleItemParser(TitleKind.ITEM, this));
    parser.regParser(new CClanParser(TitleKind.CAMP, this));
    parser.regParser(new CVitalityParser(TitleKind.BREAK, this));
    parser.regParser(new CVitalityParser(TitleKind.GOALS, this));
  }

  get rows(): TitleCfg[] {
    return Object.values(this.task) as TitleCfg[];
  }

  // ---- data from the server

  takeInfo(titles: readonly TitleDTO[], worn: number): void {
    this.resetTask();
    for (const title of titles) this.own(title);
    Core.hero!.titleid = worn;
    this.setTaskState();
    dispatch(Events.TITLES_LOADED);
  }

  /** Marks a title as owned by the hero. Returns undefined if the title has no table row. */
  own({ titleId = 0, titleRank, endTime }: TitleDTO): TitleCfg | undefined {
    const title = this.task[titleId];
    if (!title) return undefined;
    this.check.removeCheck(titleId);
    return Object.assign(title, {
      level: titleRank || 1,
      time: endTime ?? 0,
      state: TitleState.OWNED,
    });
  }

  withdraw(id: number): void {
    const title = this.task[id];
    if (!title) return;
    this.check.regCheck(title.limit, id, this.goalOf(title));
    Object.assign(title, { time: 0, level: 1, state: TitleState.UNTESTED });
  }

  resetTask(): void {
    this.setTasks(this.task, TitleState.UNTESTED);
  }

  setTaskState(): void {
    for (const title of this.rows) {
      if (title.state === TitleState.OWNED) continue;
      if (this.parser.parserComplete(title)) this.requestCompleteTask(title.id);
      else title.state = TitleState.OPEN;
    }
  }

  /** Shows the hero's special nameplate again after a change of the map, which creates a new figure. */
  @d_interest(Events.MAP_ENTERED)
  protected showPlate(): void {
    if (this.onlineTime > 0) Core.unitEntity?.unit?.setSpecialTitle(this.onlineTime);
  }

  // ---- earned titles

  protected override goalOf({ value }: TitleCfg): number {
    return value.length > 1 ? value[1] : value[0];
  }

  override requestCompleteTask(id: number): void {
    const title = this.task[id];
    if (!title || title.state === TitleState.OWNED || !this.parser.parserComplete(title)) return;
    this.check.removeCheck(id);
    title.state = TitleState.CLAIMABLE;
    dispatch(Events.TITLE_CONDITION_MET);
    if (title.special) getProxySync(ServiceId.TITLE)?.titleActivate_C2S({ titleId: id });
  }

  /** Requests the rankings on which titles depend, because places change while the hero plays. */
  askForPlaces(): void {
    const places = this.rows.filter(({ limit }) => limit === TitleKind.RANK);
    for (const type of new Set<number>(places.map(({ value }) => value[0]))) {
      getProxySync(ServiceId.RANK)?.getRankInfo_C2S({ type });
    }
  }

  /** Updates the titles that depend on a rank, because rankings arrive long after the login. */
  @d_interest(Events.RANK_LIST_RECEIVED)
  protected testRanks(): void {
    for (const title of this.rows) {
      if (title.limit !== TitleKind.RANK || title.state === TitleState.OWNED) continue;
      if (!this.parser.parserComplete(title)) title.state = TitleState.OPEN;
      else if (title.state !== TitleState.CLAIMABLE) this.requestCompleteTask(title.id);
    }
  }

  // ---- red dots

  updateTypeSteak(sort: number): boolean {
    return (singleton(TitleDB).typeDic[sort] ?? []).some(
      (title) => title.state === TitleState.CLAIMABLE || canRaise(title),
    );
  }

  updateSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.TITLE)) return false;
    return Object.keys(singleton(TitleDB).typeDic).some((sort) =>
      this.updateTypeSteak(Number(sort)),
    );
  }
}

/** Returns whether players make the title from items. Only such titles can be upgraded. */
export const isMade = ({ limit }: TitleCfg): boolean => limit === TitleKind.ITEM;

export const canPay = ({ value: [item, count] }: TitleCfg): boolean =>
  purse.canPay([String(item), Number(count)]);

export const canRaise = (title: TitleCfg): boolean =>
  isMade(title) && title.state === TitleState.OWNED && canPay(title);
