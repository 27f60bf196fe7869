import type { GameEvent } from '#engine/EventDispatcher';
import type { LiveOf } from '#engine/ui/layout';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showItemWayByPanel } from '#tables/screens/showItemWayByPanel';
import { BagProxy } from '#ui/bag/BagProxy';
import { EquipProxy } from '#ui/equip/EquipProxy';
import { updateItemSlot } from '#ui/items/itemSlots';
import { tabbedScreen } from '#ui/tabbedScreen';
import { showAniEffect } from '#world/render/showAniEffect';
import type { EquipPage } from './EquipPage';
import type { EquipItem } from './equip.layout';
import { GemPage } from './GemPage';
import type { GemService } from './GemService';
import { StarPage } from './StarPage';
import { StrengthenPage } from './StrengthenPage';

/**
 * Screen for improving the gear in the eight equipment slots by strengthening, gems and stars. Each tab has a class of
 * its own; this one contains what they share.
 */
export class EquipMediator extends tabbedScreen('equip', 'Equip') {
  @d_dependProxy(ServiceId.GEM) gems!: GemService;
  override neverRecycle = true;
  declare protected page: EquipPage | undefined;
  private strengthenPage!: StrengthenPage;
  private starPage!: StarPage;
  /** Selected equipment slot. */
  part = 0;
  /** Level last shown on each equipment slot. */
  private levels: readonly number[] = [];
  private successEffect = 0;

  private get parts(): readonly number[] {
    return singleton(EquipProxy).equipPartOrder;
  }

  override afterAllReady(): void {
    const { skin } = this;
    const { m_c1, m_btn1, m_btn2, m_btn3, m_equipList, m_panelTop } = skin;
    this.strengthenPage = new StrengthenPage(this);
    this.starPage = new StarPage(this);
    this.unlocking.vavezReg('btn_close', m_panelTop.m_btnClose);
    this.unlocking.vavezReg('btn_allqianghua', skin.m_btnYijianqianghua);
    this.unlocking.vavezReg('btn_GemOnekey', skin.m_btnGemOnekey);
    this.registBadgeIcon(skin.m_btnYijianqianghua, this.strengthenPage.badges);
    m_equipList.itemRenderer = (index, entry) => this.showPart(this.parts[index]!, entry);
    m_equipList.onItemTap((index) => {
      if (this.parts[index] !== this.part) this.choose(this.parts[index]!);
    });
    for (const button of [skin.m_btnGetway, skin.m_btn_way0, skin.m_btn_way1]) {
      button.onClick(() => showItemWayByPanel(ScreenId.EQUIP, m_c1.index));
    }
    const pages = [this.strengthenPage, new GemPage(this, this.gems), this.starPage];
    this.setPages(m_c1, [m_btn1, m_btn2, m_btn3], pages);
  }

  protected override turnTab(): void {
    this.part = this.parts[0]!;
    super.turnTab();
  }

  /** Updates the screen when the hero has put on new gear. */
  @d_interest(Events.EQUIPS_CHANGED)
  protected override showPage(): void {
    const { page, part, skin } = this;
    if (!page) return;
    if (page.titleCode) skin.m_txtTitle.text = CodeUtil.getMsg(page.titleCode);
    skin.m_equipList.selectedIndex = this.parts.indexOf(part);
    updateItemSlot(singleton(EquipProxy).slotEquips[part], skin.m_selectItem.m_slot);
    skin.m_selectItem.m_txtLevel.text = page.levelOf ? `+${page.levelOf(part)}` : '';
    super.showPage();
    skin.m_zdl.m_txtZdl.text = page.getPower();
    this.showParts();
  }

  // ---- equipment slots

  choose(part: number): void {
    this.part = part;
    this.showPage();
  }

  private showParts(): void {
    this.skin.m_equipList.count = this.parts.length;
    this.levels = this.parts.map((part) => this.page?.levelOf?.(part) ?? 0);
  }

  private showPart(part: number, entry: LiveOf<typeof EquipItem>): void {
    const { page } = this;
    const worn = singleton(EquipProxy).slotEquips[part];
    entry.m_txtName.text = singleton(BagProxy).getEquipPartName(part) ?? '';
    updateItemSlot(worn, entry.m_slot, { tips: false });
    entry.m_txtLevel.text = page?.levelOf ? `+${page.levelOf(part)}` : '';
    entry.isShowRedPoint(page?.isDue?.(part) ?? false, true, 0, 0);
  }

  // ---- results of improvements

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    if (this.page?.isDue) this.showParts();
  }

  @d_interest(Events.EQUIP_STRENGTHENED)
  protected strengthened(): void {
    if (this.page === this.strengthenPage) this.celebrate();
  }

  /** Handles the result of an attempt to add a star. The event's data is `false` after a failure. */
  @d_interest(Events.EQUIP_STAR_RESULT)
  protected attempted({ data }: GameEvent<boolean | undefined>): void {
    if (this.page !== this.starPage) return;
    if (data !== false) this.celebrate();
    this.starPage.attempted();
  }

  @d_interest(Events.GEM_INFO_CHANGED)
  protected gemsChanged(): void {
    this.celebrate();
  }

  @d_interest(Events.EQUIP_STAR_REFUSED)
  @d_interest(Events.SOCKET_CLOSED)
  protected stopRun(): void {
    this.starPage.hide();
  }

  /** Plays the effect of success once, and lets every equipment slot flash whose level has risen. */
  private celebrate(): void {
    const before = this.levels;
    this.showPage();
    const { m_equipList, m_selectItem } = this.skin;
    this.levels.forEach((level, index) => {
      if (level > before[index]!) flash(m_equipList.itemAt(index));
    });
    this.successEffect = showAniEffect(true, this.successEffect, 'success', {
      parent: m_selectItem.display,
      x: m_selectItem.width / 2,
      y: m_selectItem.height / 2,
    });
  }
}

function flash(entry: LiveOf<typeof EquipItem> | undefined): void {
  if (!entry) return;
  const { m_slot } = entry;
  const [x, y] = [m_slot.width / 2, m_slot.height / 2];
  showAniEffect(true, 0, 'flash', { parent: m_slot.display, x, y });
}
