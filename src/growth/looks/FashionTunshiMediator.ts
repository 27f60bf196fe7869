import type { Live } from '#engine/ui/ui';
import type { ScreenId } from '#framework/core/ScreenId';
import { AsyncPanel } from '#framework/modules/AsyncPanel';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { NumberToChinese } from '#framework/values/numberTexts';
import type { Property } from '#tables/role/Property';
import type { LookRow, PillRow } from '#ui/looks/LookLevels';
import { type LookLine, lineOf } from '#ui/looks/lookLines';
import { listGains } from '#ui/raising/listGains';
import { PillMediator } from '#ui/raising/PillMediator';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.FASHION_TUNSHI]: FashionTunshiMediator;
  }
}

const MORE_AT = 3151;

/** Dialogue that feeds pills to an outfit, a weapon skin or a magic treasure. */
export class FashionTunshiMediator extends PillMediator<
  PillRow,
  Live<'fashiontunshi', 'FashionTunshi'>
> {
  private line!: LookLine;

  override init(): void {
    this.view = new AsyncPanel('fashiontunshi', 'FashionTunshi', { hasMaskShape: true });
  }

  updateFashion(look: LookRow): void {
    this.line = lineOf(look);
    const pills = this.levels.getPills(look.id);
    if (pills) this.showPills(pills);
    else this.close();
  }

  private get levels() {
    return this.line.levels();
  }
  protected get itemId() {
    return this.pills!.item[0];
  }
  protected get eaten() {
    return this.levels.danInfo[this.pills!.id] ?? 0;
  }
  protected get most() {
    return this.levels.getMaxDanLimit(this.pills!);
  }
  protected get hasDot() {
    return this.levels.checkTunshiSteakById(this.pills!);
  }

  protected get hint() {
    const { pills, levels } = this;
    const next = this.most === 0 ? pills!.limit[0]?.[0] : levels.getNextDanLimit(pills!);
    return next ? CodeUtil.getMsg(MORE_AT, this.line.name, NumberToChinese(next)) : undefined;
  }

  protected showGains(gains: Property): void {
    listGains(this.skin.m_shuxingList, gains);
  }

  protected eat(count: number): void {
    this.line.feed!(this.pills!.id, count);
  }
}
