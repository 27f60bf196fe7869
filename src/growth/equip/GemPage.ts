import type { LiveOf } from '#engine/ui/layout';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import { GemDB } from '#tables/equipment/GemDB';
import { GemHint } from '#tables/equipment/getGemHint';
import { Badge } from '#ui/badges/badges';
import { EquipProxy } from '#ui/equip/EquipProxy';
import { iconOf, updateRoundSlot } from '#ui/items/itemSlots';
import type { EquipPage, EquipScreen, EquipSkin } from './EquipPage';
import type { GemItem } from './equip.layout';
import type { GemService } from './GemService';

const Text = { NOTHING_TO_RAISE: 4001, HELP: 4002 } as const;
/** Number that a request contains instead of an equipment slot to merge the gems in the bag. */
const BAG = 100;

/** Tab of the gems. One tap sets the best gems into all equipment slots. */
export class GemPage implements EquipPage {
  readonly badges = [Badge.GEM];
  private readonly skin: EquipSkin;
  private readonly slots: readonly LiveOf<typeof GemItem>[];

  constructor(
    private readonly screen: EquipScreen,
    private readonly gems: GemService,
  ) {
    const { skin } = screen;
    this.skin = skin;
    this.slots = [skin.m_gemItem1, skin.m_gemItem2, skin.m_gemItem3, skin.m_gemItem4];
    skin.m_txtHelp.text = CodeUtil.getMsg(Text.HELP);
    skin.m_btnGemOnekey.onClick(this.raiseAll, this);
  }

  isDue(part: number): boolean {
    return this.gems.getPartRedpoint(part) !== GemHint.NONE;
  }

  show(): void {
    this.slots.forEach((slot, index) => {
      this.showSlot(index + 1, slot);
    });
    this.bagChanged();
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    this.slots.forEach((slot, index) => {
      slot.m_up.visible = this.gems.getPartRedpoint(this.screen.part, index + 1) !== GemHint.NONE;
    });
    this.skin.m_btnGemOnekey.isShowRedPoint(this.isDue(this.screen.part));
  }

  private showSlot(index: number, slot: LiveOf<typeof GemItem>): void {
    const { part } = this.screen;
    const rules = singleton(GemDB);
    const { xLv = 0, vipLv = 0, cfg } = rules.getTj(part) ?? {};
    const isOpen = rules.getSlotOpenStatus(part, index, Core.hero);
    const gem = this.gems.gemPartInfo[part]?.[index];
    slot.m_lock.visible = !isOpen;
    slot.m_txtbg.visible = isOpen;
    slot.m_txtLimit.text = isOpen ? '' : index === 3 ? `${xLv}转` : `VIP${vipLv}`;
    slot.m_gem.visible = isOpen && gem !== undefined;
    slot.m_defaultIcon.visible = isOpen && !gem;
    if (gem) updateRoundSlot(gem, slot.m_gem);
    else if (cfg) slot.m_defaultIcon.url = iconOf(cfg);
    // Removes the level from a name such as "一级红玉".
    const kind = cfg?.name.slice(cfg.name.indexOf('级') + 1) ?? '';
    slot.m_txt.text = isOpen ? (gem?.cfg.name ?? kind) : '';
  }

  getPower(): string {
    return formatCNNumber(this.gems.getAllZdl());
  }

  private raiseAll(): void {
    const { gems } = this;
    const parts = singleton(EquipProxy).equipPartOrder.filter((part) => this.isDue(part));
    if (gems.getAvailableUpdateGem()) parts.push(BAG);
    if (parts.length > 0) gems.gemOneKeyUpgrade_C2S(parts);
    else showClientTips(Text.NOTHING_TO_RAISE);
  }
}
