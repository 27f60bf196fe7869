import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { accMul, formatCNNumber } from '#framework/values/numberTexts';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import type { MountDevelopCfg } from '#tables/mount/MountDevelopCfg';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { BagProxy } from '#ui/bag/BagProxy';
import { updateItemSlot2 } from '#ui/items/itemSlots';
import { showPills } from '#ui/raising/showPills';
import { LONGHUN, levelOfRank, MountProxy } from './MountProxy';
import type { MountService } from './MountService';

const GREEN = 0x087c02;
const OPENS_AT = 3951;
const MORE_AT = 3952;

/** Feeds the mount pills of a kind, one or as many as it may eat. */
export class MountTunshiMediator extends screen('mounttunshi', 'MountTunshi', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.MOUNT) private service!: MountService;
  private pills: MountDevelopCfg | undefined;

  override afterAllReady(): void {
    this.skin.m_btnTunshi1.onClick(() => this.feed(1));
    this.skin.m_btnTunshi2.onClick(() => {
      this.feed(Math.min(this.owned, this.most - this.eaten));
    });
  }

  override sleep(): void {
    this.pills = undefined;
  }

  updateTunshi(pills: MountDevelopCfg): void {
    const { m_txtTitle, m_item, m_txtName, m_txtDesc } = this.skin;
    this.pills = pills;
    const { item } = this;
    updateItemSlot2(item, m_item, 0, { tips: false });
    m_txtTitle.text = pills.id === LONGHUN ? '龙魂' : '凤魄';
    m_txtName.text = item.name;
    m_txtDesc.text = item.describe;
    this.refresh();
  }

  private get item(): ItemCfg {
    return singleton(GoodsConfigParse).getDaojuConfigByID(this.pills!.consume[0])!;
  }
  get owned(): number {
    return singleton(BagProxy).getItemCount(this.pills!.consume[0]);
  }
  get eaten(): number {
    return singleton(MountProxy).countOf(this.pills!);
  }
  get most(): number {
    return singleton(MountProxy).getMaxDanLimit(this.pills!);
  }

  @d_interest(Events.MOUNT_DAN_USED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    if (!this.pills) return;
    const hasDot = singleton(MountProxy).canEat(this.pills);
    showPills(this.skin, this, hasDot);
    this.showGains(this.pills);
    this.showHint(this.pills);
  }

  private showGains(pills: MountDevelopCfg): void {
    const { m_zdl, m_txtShuxing } = this.skin;
    const gains = this.gainsOf(pills);
    const text =
      pills.id === LONGHUN
        ? `${Math.trunc(accMul(100, pills.increasePercent)) * this.eaten}%`
        : getShuxingStr(gains, undefined, ' ');
    m_zdl.m_txtZdl.text = formatCNNumber(singleton(RoleDB).caculateZDLObj(gains));
    m_txtShuxing.text = `当前属性已加成：${UBB.color(text, GREEN)}`;
  }

  /** A share of what the level gives, or so much for each pill. */
  private gainsOf(pills: MountDevelopCfg): Property {
    const isShare = pills.id === LONGHUN;
    const row = isShare ? singleton(MountProxy).levelCfg : pills;
    const gains: Property = {};
    singleton(RoleDB).addProperties(gains, row ?? {}, this.eaten);
    if (!isShare) return gains;
    for (const name in gains) {
      gains[name] = Math.trunc(accMul(gains[name]!, pills.increasePercent));
    }
    return gains;
  }

  private showHint(pills: MountDevelopCfg): void {
    const { m_txtDesc2 } = this.skin;
    const next = singleton(MountProxy).getNextDanLimit(pills);
    const isClosed = this.most === 0;
    m_txtDesc2.visible = isClosed || next !== undefined;
    if (isClosed) {
      const level = levelOfRank(pills.limit[0]?.[0] ?? 1);
      m_txtDesc2.text = CodeUtil.getMsg(OPENS_AT, level, this.item.name);
    } else if (next) m_txtDesc2.text = CodeUtil.getMsg(MORE_AT, levelOfRank(next));
  }

  private feed(count: number): void {
    if (count < 1 || this.owned < count) showItemWay(this.item);
    else if (this.pills!.id === LONGHUN) this.service.useMountLonghun_C2S({ count });
    else this.service.useMountFenghun_C2S({ count });
  }
}
