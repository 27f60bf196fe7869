import type { Live } from '#engine/ui/ui';
import { d_dependProxy } from '#framework/core/FHost';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { AsyncPanel } from '#framework/modules/AsyncPanel';
import { CodeUtil } from '#framework/tips/CodeUtil';
import type { SpiritPetDevelopCfg } from '#tables/pet/SpiritPetDevelopCfg';
import type { Property } from '#tables/role/Property';
import { listGains } from '#ui/raising/listGains';
import { PillMediator } from '#ui/raising/PillMediator';
import { SpiritPetProxy } from './SpiritPetProxy';
import type { SpiritPetService } from './SpiritPetService';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.LINGCHONG_TUNSHI]: LingchongTunshiMediator;
  }
}

const MORE_AT = 4751;

/** Dialogue that feeds pills to a kind of spirit pet. */
export class LingchongTunshiMediator extends PillMediator<
  SpiritPetDevelopCfg,
  Live<'lingchong', 'LingchongTunshi'>
> {
  @d_dependProxy(ServiceId.SPIRIT_PET) service!: SpiritPetService;

  override init(): void {
    this.view = new AsyncPanel('lingchong', 'LingchongTunshi', { hasMaskShape: true });
  }

  updateTunshi(pills: SpiritPetDevelopCfg): void {
    this.showPills(pills, { tips: false });
    this.skin.m_txtDesc.text = `描述：${this.item.describe}`;
  }

  protected get itemId() {
    return this.pills!.item[0];
  }
  protected get eaten() {
    return singleton(SpiritPetProxy).danInfo[this.pills!.id] ?? 0;
  }
  protected get most() {
    return singleton(SpiritPetProxy).getMaxDanLimit(this.pills!);
  }
  protected get hasDot() {
    return singleton(SpiritPetProxy).getLingchongDanSteak(this.pills!);
  }

  protected get hint() {
    if (this.most === 0) {
      return `灵宠达到${this.pills!.limit[0]?.[0] ?? 1}阶开启${this.item.name}`;
    }
    const next = singleton(SpiritPetProxy).getNextDanLimit(this.pills!);
    return next ? CodeUtil.getMsg(MORE_AT, next) : undefined;
  }

  protected showGains(gains: Property): void {
    listGains(this.skin.m_shuxingList, gains);
  }

  protected eat(count: number): void {
    this.service.spiritPetUseDan_C2S({ id: this.pills!.id, count });
  }
}
