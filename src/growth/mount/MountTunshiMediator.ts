import type { Live } from '#engine/ui/ui';
import { d_dependProxy } from '#framework/core/FHost';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { AsyncPanel } from '#framework/modules/AsyncPanel';
import { UBB } from '#framework/text/UBB';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { accMul } from '#framework/values/numberTexts';
import type { MountDevelopCfg } from '#tables/mount/MountDevelopCfg';
import { levelOfRank } from '#tables/mount/mountRanks';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { PillMediator } from '#ui/raising/PillMediator';
import { LONGHUN, MountProxy } from './MountProxy';
import type { MountService } from './MountService';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.MOUNT_TUNSHI]: MountTunshiMediator;
  }
}

const GREEN = 0x087c02;
const OPENS_AT = 3951;
const MORE_AT = 3952;

/** Dialogue that feeds one of two kinds of pills to the mount. */
export class MountTunshiMediator extends PillMediator<
  MountDevelopCfg,
  Live<'mounttunshi', 'MountTunshi'>
> {
  @d_dependProxy(ServiceId.MOUNT) service!: MountService;

  override init(): void {
    this.view = new AsyncPanel('mounttunshi', 'MountTunshi', { hasMaskShape: true });
  }

  updateTunshi(pills: MountDevelopCfg): void {
    this.skin.m_txtTitle.text = pills.id === LONGHUN ? '龙魂' : '凤魄';
    this.showPills(pills, { tips: false });
  }

  protected get itemId() {
    return this.pills!.consume[0];
  }
  protected get eaten() {
    return singleton(MountProxy).countOf(this.pills!);
  }
  protected get most() {
    return singleton(MountProxy).getMaxDanLimit(this.pills!);
  }
  protected get hasDot() {
    return singleton(MountProxy).canEat(this.pills);
  }

  protected get hint() {
    const { limit } = this.pills!;
    if (this.most === 0) {
      return CodeUtil.getMsg(OPENS_AT, levelOfRank(limit[0]?.[0] ?? 1), this.item.name);
    }
    const next = singleton(MountProxy).getNextDanLimit(this.pills!);
    return next ? CodeUtil.getMsg(MORE_AT, levelOfRank(next)) : undefined;
  }

  /**
   * Attributes that the pills add. One kind of pill increases the attributes from the mount's level by a share, the
   * other adds a fixed amount.
   */
  protected override get gains(): Property {
    const { id, increasePercent } = this.pills!;
    if (id !== LONGHUN) return super.gains;
    const gains: Property = {};
    singleton(RoleDB).addProperties(gains, singleton(MountProxy).levelCfg ?? {}, this.eaten);
    for (const name in gains) gains[name] = Math.trunc(accMul(gains[name]!, increasePercent));
    return gains;
  }

  protected showGains(gains: Property): void {
    const { id, increasePercent } = this.pills!;
    const text =
      id === LONGHUN
        ? `${Math.trunc(accMul(100, increasePercent)) * this.eaten}%`
        : getShuxingStr(gains, undefined, ' ', true);
    this.skin.m_txtShuxing.text = `当前属性已加成：${UBB.color(text, GREEN)}`;
  }

  protected eat(count: number): void {
    if (this.pills!.id === LONGHUN) this.service.useMountLonghun_C2S({ count });
    else this.service.useMountFenghun_C2S({ count });
  }
}
