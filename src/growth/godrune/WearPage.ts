import type { LiveOf } from '#engine/ui/layout';
import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import { attributesIn } from '#tables/role/attributesIn';
import { showItemWayByPanel } from '#tables/screens/showItemWayByPanel';
import { updateRoundSlot } from '#ui/items/itemSlots';
import { openItemTips } from '#ui/items/openItemTips';
import type { Page } from '#ui/tabbedScreen';
import { GodRuneModel, RUNE_PARTS, RuneCheck } from './GodRuneModel';
import type { RuneSlot } from './godrune.layout';
import type { RuneService } from './RuneService';

const WHERE_TO_GET = 4501;

/** Tab of the worn runes, with the attributes that they add. */
export class WearPage implements Page {
  private readonly namePro = ['生命', '攻击', '防御', '暴击', '抗暴', '闪避', '命中'];
  private _tempPro: Partial<Record<string, number>> = {};

  constructor(
    private readonly skin: Live<'godrune', 'GodRune'>,
    private readonly service: RuneService,
  ) {
    const { m_proList, m_txt_tip, m_btn_change, m_btn_go } = skin;
    this.slots.forEach((slot, index) => {
      slot.onClick(() => this.tapped(RUNE_PARTS[index]!));
    });
    m_proList.itemRenderer = (index, line) => {
      const name = this.namePro[index]!;
      line.m_txt_pro.text = `${name}:    ${formatCNNumber(this._tempPro[name] ?? 0)}`;
    };
    m_txt_tip.text = CodeUtil.getMsg(WHERE_TO_GET);
    m_btn_change.onClick(this.wearBest, this);
    m_btn_go.onClick(() => showItemWayByPanel(ScreenId.GOD_RUNE, 0));
  }

  private get slots() {
    const { m_icon_0, m_icon_1, m_icon_2, m_icon_3, m_icon_4 } = this.skin;
    return [m_icon_0, m_icon_1, m_icon_2, m_icon_3, m_icon_4];
  }

  @d_interest(Events.RUNES_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  show(): void {
    const { m_btn_change, m_proList, m_zdl } = this.skin;
    const model = singleton(GodRuneModel);
    this.slots.forEach((slot, index) => {
      this.showPart(RUNE_PARTS[index]!, slot);
    });
    m_btn_change.isShowRedPoint(model.checkType(RuneCheck.WEAR));
    this._tempPro = this.sumUp();
    m_proList.count = this.namePro.length;
    const power = model.wornRunes.reduce((sum, { zdl }) => sum + zdl, 0);
    m_zdl.m_txtZdl.text = formatCNNumber(power);
  }

  private showPart(part: number, entry: LiveOf<typeof RuneSlot>): void {
    const model = singleton(GodRuneModel);
    const worn = model.slotRunes[part];
    entry.m_slot.visible = entry.m_namebg.visible = entry.m_txt_name.visible = worn !== undefined;
    entry.m_uptip.visible = model.checkEquipHasBetter(part);
    if (!worn) return;
    updateRoundSlot(worn, entry.m_slot, 0, { tips: false });
    entry.m_txt_name.text = worn.getName();
  }

  private sumUp(): Partial<Record<string, number>> {
    const sums: Partial<Record<string, number>> = {};
    for (const rune of singleton(GodRuneModel).wornRunes) {
      const bag = rune.getBaseProperty();
      for (const { name, describe } of attributesIn(bag)) {
        sums[describe] = (sums[describe] ?? 0) + bag[name]!;
      }
    }
    return sums;
  }

  private tapped(part: number): void {
    const worn = singleton(GodRuneModel).slotRunes[part];
    if (worn) openItemTips(worn, { showBtn: true });
    else mediatorExec(ScreenId.GOD_RUNE_CHANGE, true, 'updateItemByPart', true, part);
  }

  private wearBest(): void {
    if (singleton(GodRuneModel).checkType(RuneCheck.WEAR)) this.service.oneKeyReplace_C2S();
    else showClientTips('无可替换神纹');
  }
}
