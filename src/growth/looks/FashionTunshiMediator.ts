import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { formatCNNumber, NumberToChinese } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import type { AttributeCfg } from '#tables/role/AttributeCfg';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { BagProxy } from '#ui/bag/BagProxy';
import { updateItemSlot2 } from '#ui/items/itemSlots';
import type { LookRow, PillRow } from '#ui/looks/LookLevels';
import { type LookLine, lineOf } from '#ui/looks/lookLines';
import { showPills } from '#ui/raising/showPills';

const GREEN = 0x088108;
const MORE_AT = 3151;

/** Feeds a look pills, one or as many as it may eat. */
export class FashionTunshiMediator extends screen('fashiontunshi', 'FashionTunshi', {
  hasMaskShape: true,
}) {
  private line!: LookLine;
  private pills: PillRow | undefined;

  override afterAllReady(): void {
    this.skin.m_btnTunshi1.onClick(() => this.feed(1));
    this.skin.m_btnTunshi2.onClick(this.feedAll, this);
  }

  override sleep(): void {
    this.pills = undefined;
  }

  updateFashion(look: LookRow): void {
    this.line = lineOf(look);
    this.pills = this.line.levels().getPills(look.id);
    if (!this.pills) {
      this.close();
      return;
    }
    const { m_item, m_txtName, m_txtDesc } = this.skin;
    const { name, describe } = this.item;
    updateItemSlot2(this.item, m_item);
    m_txtName.text = name;
    m_txtDesc.text = describe;
    this.refresh();
  }

  private get item(): ItemCfg {
    return singleton(GoodsConfigParse).getDaojuConfigByID(this.pills!.item[0])!;
  }
  get owned(): number {
    return singleton(BagProxy).getItemCount(this.pills!.item[0]);
  }
  get eaten(): number {
    return this.line.levels().danInfo[this.pills!.id] ?? 0;
  }
  get most(): number {
    return this.line.levels().getMaxDanLimit(this.pills!);
  }

  @d_interest(Events.FASHION_DAN_USED)
  @d_interest(Events.FABAO_DAN_USED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    const { pills } = this;
    if (!pills) return;
    const hasDot = this.line.levels().checkTunshiSteakById(pills);
    showPills(this.skin, this, hasDot);
    this.showGains(pills);
    this.showHint(pills);
  }

  private showGains(pills: PillRow): void {
    const { m_shuxingList, m_zdl } = this.skin;
    const each = pills as unknown as Property;
    const rows = (Object.values($DD.Attribute) as AttributeCfg[]).filter(
      ({ name }) => (each[name] ?? 0) > 0,
    );
    const gains = Object.fromEntries(rows.map(({ name }) => [name, each[name]! * this.eaten]));
    m_shuxingList.itemRenderer = (index, row) => {
      const { name, describe } = rows[index]!;
      row.m_txtShuxing.text = `${describe}:${UBB.color(` +${gains[name]}`, GREEN)}`;
    };
    m_shuxingList.count = rows.length;
    m_zdl.m_txtZdl.text = formatCNNumber(singleton(RoleDB).caculateZDLObj(gains));
  }

  private showHint(pills: PillRow): void {
    const { m_txtDesc2 } = this.skin;
    const next = this.most === 0 ? pills.limit[0]?.[0] : this.line.levels().getNextDanLimit(pills);
    m_txtDesc2.visible = next !== undefined && next > 0;
    if (next) m_txtDesc2.text = CodeUtil.getMsg(MORE_AT, this.line.name, NumberToChinese(next));
  }

  // ---- what the player does

  private feed(count: number): void {
    this.line.feed!(this.pills!.id, count);
  }

  private feedAll(): void {
    const count = Math.min(this.owned, this.most - this.eaten);
    if (count > 0) this.feed(count);
    else showItemWay(this.item);
  }
}
