import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { showClientTips } from '#framework/tips/SystemTips';
import { accMul, formatCNNumber } from '#framework/values/numberTexts';
import type { ShengtiCfg } from '#tables/body/ShengtiCfg';
import { ShengtiDB } from '#tables/body/ShengtiDB';
import { getResUrl } from '#tables/getResUrl';
import type { ItemVO } from '#tables/items/ItemVO';
import { attributesIn, attributeValue } from '#tables/role/attributesIn';
import { BagProxy } from '#ui/bag/BagProxy';
import { iconOf } from '#ui/items/itemSlots';
import { showCount } from '#ui/raising/Cost';
import type { ShengtiService } from './ShengtiService';

const INK = 0x1a1a1f;
const RED = 0xff0000;
/** Attributes that are shares of the damage. Their names for players are in the table rows of the holy body. */
const SHARES: readonly string[] = ['harmAdd', 'harmReduce'];

/** Screen of the holy body. Each tab shows one of its lights, with the attributes of the current and the next level. */
export class ShengtiMediator extends screen('shengti', 'Shengti') {
  @d_dependProxy(ServiceId.SHENGTI) body!: ShengtiService;
  private cost: ItemVO | undefined;

  private get type(): number {
    return singleton(ShengtiDB).getTabs()[this.skin.m_tabList.selectedIndex]!.type;
  }

  override afterAllReady(): void {
    const { m_bg, m_tabList, m_btnLevelup, m_btnGetway, m_btnAttr } = this.skin;
    m_bg.url = getResUrl('p/shengti/bg.jpg');
    const tabs = singleton(ShengtiDB).getTabs();
    m_tabList.itemRenderer = (index, tab) => {
      const { name, type } = tabs[index]!;
      tab.title = name;
      tab.isShowRedPoint(this.body.getStatus(type), true, 0, 0);
    };
    m_tabList.count = tabs.length;
    m_tabList.onItemTap(() => this.refresh());
    m_btnLevelup.onClick(this.raise, this);
    m_btnGetway.onClick(this.showWay, this);
    m_btnAttr.onClick(this.showAttributes, this);
  }

  override awake(): void {
    const { m_tabList } = this.skin;
    if (m_tabList.selectedIndex < 0) m_tabList.selectedIndex = 0;
    this.refresh();
  }

  @d_interest(Events.SHENGTI_UPGRADED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    const { type, body, skin } = this;
    const level = body.getLevelByType(type);
    const now = singleton(ShengtiDB).getCfg(type, level)!;
    const next = singleton(ShengtiDB).getCfg(type, level + 1);
    skin.m_txtLv.text = String(level);
    skin.m_iconImg.url = getResUrl(`p/shengti/${now.bg || `body${type}`}.png`);
    skin.m_iconName.url = getResUrl(`p/shengti/${now.icon || `name${type}`}.png`);
    skin.m_zdl.m_txtZdl.text = level === 0 ? '0' : formatCNNumber(now.getZdl());
    this.showCost(next ?? now);
    skin.m_costInfo.visible = skin.m_btnLevelup.visible = next !== undefined;
    skin.m_txtAttrNextDesc.visible = next !== undefined;
    skin.m_txtMax.visible = next === undefined;
    this.showGains(level, now, next);
    skin.m_tabList.refresh();
    skin.m_btnLevelup.isShowRedPoint(body.getStatus(type));
  }

  private showCost(row: ShengtiCfg): void {
    this.cost = row.getCostItem();
    if (!this.cost) return;
    const { m_costItemIcon, m_txtItemCount } = this.skin.m_costInfo;
    const { cfg, count = 0 } = this.cost;
    const owned = singleton(BagProxy).getItemCount(cfg.id);
    m_costItemIcon.url = iconOf(cfg);
    showCount(m_txtItemCount, owned, count, { short: RED });
  }

  private showGains(level: number, now: ShengtiCfg, next: ShengtiCfg | undefined): void {
    const shown = level === 0 ? next : now;
    const rows = attributesIn(shown);
    const { m_attrList } = this.skin;
    m_attrList.itemRenderer = (index, line) => {
      const { name, describe } = rows[index]!;
      const label = `${SHARES.includes(name) ? now.harmDesc : describe}：`;
      const value = level === 0 ? 0 : attributeValue(now, name);
      line.m_txtCur.text = label + UBB.color(textOf(name, value), INK);
      line.m_txtNext.text = label + textOf(name, attributeValue(next, name));
      line.m_arrow.visible = line.m_txtNext.visible = next !== undefined;
    };
    m_attrList.count = rows.length;
  }

  // ---- actions of the player

  private raise(): void {
    const { type, body } = this;
    if (body.getStatus(type)) body.shengtiUpgrade_C2S({ type });
    else showClientTips('材料不足');
  }

  private showWay(): void {
    if (this.cost?.cfg.getUrl) showItemWay(this.cost.cfg);
    else showClientTips('未配置获取途径');
  }

  private showAttributes(): void {
    const attributes = this.body.getAttrinfos();
    if (!attributes) showClientTips('当前未有圣体升过级');
    else {
      mediatorExec(ScreenId.SHUXING_INFO, true, 'updateShuxing', true, attributes, '圣体属性');
    }
  }
}

/** Formats an attribute. Shares become percentages with one decimal. */
const textOf = (name: string, value: number): string =>
  SHARES.includes(name) ? `${Math.trunc(accMul(value, 1000)) / 10}%` : String(value);
