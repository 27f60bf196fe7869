import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { formatCNNumber } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import type { SpiritPetDevelopCfg } from '#tables/pet/SpiritPetDevelopCfg';
import type { AttributeCfg } from '#tables/role/AttributeCfg';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { BagProxy } from '#ui/bag/BagProxy';
import { updateItemSlot2 } from '#ui/items/itemSlots';
import { showPills } from '#ui/raising/showPills';
import { SpiritPetProxy } from './SpiritPetProxy';
import type { SpiritPetService } from './SpiritPetService';

const GREEN = 0x088108;
const MORE_AT = 4751;

/** Feeds a kind of spirit pet pills, one or as many as it may eat. */
export class LingchongTunshiMediator extends screen('lingchong', 'LingchongTunshi', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.SPIRIT_PET) private service!: SpiritPetService;
  private pill: SpiritPetDevelopCfg | undefined;

  override afterAllReady(): void {
    this.skin.m_btnTunshi1.onClick(() => this.feed(1));
    this.skin.m_btnTunshi2.onClick(() => {
      this.feed(Math.min(this.owned, this.most - this.eaten));
    });
  }

  override sleep(): void {
    this.pill = undefined;
  }

  updateTunshi(pill: SpiritPetDevelopCfg): void {
    const { m_item, m_txtName, m_txtDesc } = this.skin;
    this.pill = pill;
    const { item } = this;
    updateItemSlot2(item, m_item, 0, { tips: false });
    m_txtName.text = item.name;
    m_txtDesc.text = `描述：${item.describe}`;
    this.refresh();
  }

  private get item(): ItemCfg {
    return singleton(GoodsConfigParse).getDaojuConfigByID(this.pill!.item[0])!;
  }
  get owned(): number {
    return singleton(BagProxy).getItemCount(this.pill!.item[0]);
  }
  get eaten(): number {
    return singleton(SpiritPetProxy).danInfo[this.pill!.id] ?? 0;
  }
  get most(): number {
    return singleton(SpiritPetProxy).getMaxDanLimit(this.pill!);
  }

  @d_interest(Events.SPIRIT_PET_DAN_USED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    if (!this.pill) return;
    const hasDot = singleton(SpiritPetProxy).getLingchongDanSteak(this.pill);
    showPills(this.skin, this, hasDot);
    this.showGains(this.pill);
    this.showHint(this.pill);
  }

  private showGains(pill: SpiritPetDevelopCfg): void {
    const { m_shuxingList, m_zdl } = this.skin;
    const gains: Property = {};
    singleton(RoleDB).addProperties(gains, pill, this.eaten);
    const rows = (Object.values($DD.Attribute) as AttributeCfg[]).filter(
      ({ name }) => name in gains,
    );
    m_shuxingList.itemRenderer = (index, row) => {
      const { name, describe } = rows[index]!;
      row.m_txtShuxing.text = `${describe}:${UBB.color(` +${gains[name]}`, GREEN)}`;
    };
    m_shuxingList.count = rows.length;
    m_zdl.m_txtZdl.text = formatCNNumber(singleton(RoleDB).caculateZDLObj(gains));
  }

  private showHint(pill: SpiritPetDevelopCfg): void {
    const { m_txtDesc2 } = this.skin;
    const next = singleton(SpiritPetProxy).getNextDanLimit(pill);
    const isClosed = this.most === 0;
    m_txtDesc2.visible = isClosed || next !== undefined;
    if (isClosed) m_txtDesc2.text = `灵宠达到${pill.limit[0]?.[0] ?? 1}阶开启${this.item.name}`;
    else if (next) m_txtDesc2.text = CodeUtil.getMsg(MORE_AT, next);
  }

  private feed(count: number): void {
    if (count < 1 || this.owned < count) showItemWay(this.item);
    else this.service.spiritPetUseDan_C2S({ id: this.pill!.id, count });
  }
}
