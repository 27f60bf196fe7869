import type { LiveOf } from '#engine/ui/layout';
import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { screen } from '#framework/modules/screen';
import { getColorValueByIndex } from '#framework/text/colours';
import { UBB } from '#framework/text/UBB';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { ArtifactCfg } from '#tables/equipment/ArtifactCfg';
import { GodEquipsDB } from '#tables/equipment/GodEquipsDB';
import { MasteryType } from '#tables/equipment/MasteryType';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { attributesIn } from '#tables/role/attributesIn';
import { acceptTap } from '#ui/acceptTap';
import { BagProxy } from '#ui/bag/BagProxy';
import { EquipProxy } from '#ui/equip/EquipProxy';
import { iconOf, updateItemSlot2, updateNeedSlot } from '#ui/items/itemSlots';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import type { GodEquipsService } from './GodEquipsService';
import type { GodEquipItem, GodEquipPiece } from './godequips.layout';

const INK = 0x1a1a1f;
const Text = { TOP: 5201, SHORT: 5202, NO_WAY: 5205, GOD_EQUIPMENT: 4255 } as const;

/**
 * Screen of the god equipment. For the selected equipment slot, shows the worn piece, the next better one, and the
 * price of that.
 */
export class GodEquipsMediator extends screen('godequips', 'GodEquips') {
  @d_dependProxy(ServiceId.GOD_EQUIPS) gear!: GodEquipsService;
  private part = 0;
  private cost: ItemVO | undefined;

  private get parts(): readonly number[] {
    return singleton(EquipProxy).equipPartOrder;
  }

  override afterAllReady(): void {
    const { m_bg, m_equipList, m_btnUpgrade, m_btnSuit, m_costInfo } = this.skin;
    m_bg.url = getResUrl('p/godequips/bg.jpg');
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_Upgrade', m_btnUpgrade);
    m_equipList.itemRenderer = (index, entry) => this.showPart(this.parts[index]!, entry);
    m_equipList.onItemTap((index) => this.choose(index));
    m_btnUpgrade.onClick(this.improve, this);
    m_costInfo.m_btnGetWay.onClick(this.showWay, this);
    m_btnSuit.onClick(this.showMastery, this);
  }

  override awake(): void {
    if (this.part > 0) {
      this.refresh();
      return;
    }
    this.skin.m_equipList.selectedIndex = 0;
    this.choose(0);
  }

  override sleep(): void {
    this.part = 0;
  }

  private choose(index: number): void {
    const part = this.parts[index]!;
    if (part === this.part) return;
    this.part = part;
    this.refresh();
  }

  @d_interest(Events.GOD_EQUIP_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    const { part, gear, skin } = this;
    const worn = gear.getEquipByPart(part);
    const better = gear.findBetter(part);
    const level = gear.getLevel(part);
    const goods = singleton(GoodsConfigParse);
    const found = better?.cfg as ArtifactCfg | undefined;
    const now = (worn?.cfg as ArtifactCfg) ?? found ?? goods.getGodEquipByPartAndLevel(part);
    const next = worn && (found ?? goods.getGodEquipByPartAndLevel(part, level + 1));

    skin.m_txtName.text = singleton(BagProxy).getEquipPartName(part) ?? '';
    showPiece(now, skin.m_item0);
    showPiece(next, skin.m_item1);
    skin.m_arrow.visible = next !== undefined;
    this.showAttributes(now, next);
    this.showCost(level + 1);
    const canImprove = !worn || next !== undefined;
    skin.m_costInfo.visible = canImprove && !better;
    skin.m_btnUpgrade.visible = canImprove;
    skin.m_txtMax.visible = !canImprove;
    skin.m_btnUpgrade.title = better ? '穿  戴' : '打  造';
    skin.m_btnUpgrade.isShowRedPoint(gear.getStatus(part));
    skin.m_equipList.count = this.parts.length;
    skin.m_zdl.m_txtZdl.text = formatCNNumber(gear.getZdl());
  }

  private showPart(part: number, entry: LiveOf<typeof GodEquipItem>): void {
    const { gear } = this;
    const worn = gear.getEquipByPart(part);
    const hasBetter = gear.findBetter(part) !== undefined;
    entry.m_part.url = iconOf(singleton(GoodsConfigParse).getGodEquipByPartAndLevel(part)!);
    entry.m_slot.visible = worn !== undefined;
    updateItemSlot2(worn?.cfg, entry.m_slot, 0, { tips: false });
    entry.m_txtLv.text = worn ? `${worn.cfg.level}阶` : '';
    entry.m_lvup.visible = hasBetter;
    entry.isShowRedPoint(!hasBetter && gear.getStatus(part), true, 0, 0);
  }

  private showAttributes(now: ArtifactCfg | undefined, next: ArtifactCfg | undefined): void {
    const valueOf = (row: object | undefined, name: string) =>
      Math.trunc((row as Partial<Record<string, number>> | undefined)?.[name] ?? 0);
    const rows = attributesIn(now);
    const { m_list } = this.skin;
    m_list.itemRenderer = (index, line) => {
      const { name, describe } = rows[index]!;
      const value = valueOf(now, name);
      const gain = next ? valueOf(next, name) - value : 0;
      line.m_txtCur.text = `${describe}：${UBB.color(String(value), INK)}`;
      line.m_txtUp.text = `+${gain}`;
      line.m_txtUp.visible = line.m_arrow.visible = gain > 0;
    };
    m_list.count = rows.length;
  }

  private showCost(level: number): void {
    const expend = singleton(GodEquipsDB).getCfg(this.part, level)?.expend;
    this.cost = expend && singleton(GoodsConfigParse).getItemVOByArr(expend);
    if (!this.cost) return;
    const { m_need_item, m_btnGetWay } = this.skin.m_costInfo;
    updateNeedSlot(this.cost, m_need_item, singleton(BagProxy).getItemCount(this.cost.cfg.id));
    m_btnGetWay.title = UBB.downline(`获取${this.cost.getUbbColorName()}`);
  }

  // ---- actions of the player

  private improve(): void {
    if (!acceptTap()) return;
    const { part, gear } = this;
    if (gear.findBetter(part)) gear.artifactReplace_C2S({ slot: part });
    else if (gear.getStatus(part)) gear.artifactUpgrade_C2S({ slot: part });
    else showClientTips(this.cost ? Text.SHORT : Text.TOP);
  }

  private showWay(): void {
    if (this.cost?.cfg.getUrl) showItemWay(this.cost.cfg);
    else showClientTips(Text.NO_WAY);
  }

  private showMastery(): void {
    const level = Math.max(1, this.gear.getSuitLevel());
    const title = `${CodeUtil.getMsg(Text.GOD_EQUIPMENT)}大师`;
    const type = MasteryType.GOD_EQUIPMENT;
    mediatorExec(ScreenId.MASTER, true, 'showMaster', true, type, level, title);
  }
}

function showPiece(row: ArtifactCfg | undefined, piece: LiveOf<typeof GodEquipPiece>): void {
  piece.visible = row !== undefined;
  if (!row) return;
  updateItemSlot2(row, piece.m_slot);
  piece.m_txtLv.text = `${row.level}阶${row.name}`;
  piece.m_txtLv.color = getColorValueByIndex(row.rareLevel);
}
