import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { attributeValue } from '#tables/role/attributesIn';
import { REFINABLE } from '#tables/rune/devouring';
import type { GodRuneVO } from '#tables/rune/GodRuneVO';
import { BagProxy } from '#ui/bag/BagProxy';
import { updateItemSlot } from '#ui/items/itemSlots';
import { showCount } from '#ui/raising/Cost';
import type { Page } from '#ui/tabbedScreen';
import { attributesOf, currentLine, gainLine, TOP_LINE } from './attributeLines';
import { GodRuneModel, RuneCheck } from './GodRuneModel';
import type { RuneService } from './RuneService';

const colours = { enough: 0x128902, short: 0xee4e41 };
/** A level above those of all runes, with which the search for the weakest copy starts. */
const HIGH = 10;

/** Tab for refining rare runes, which consumes copies of the same rune. */
export class RefinePage implements Page {
  private isCovered = false;

  constructor(
    private readonly skin: Live<'godrune', 'GodRune'>,
    private readonly service: RuneService,
  ) {
    skin.m_btn_cost.onClick(this.refine, this);
    skin.m_btn_refine.onClick(() => {
      mediatorExec(ScreenId.GOD_RUNE_CHANGE, true, 'updateRefineItem', true);
    });
  }

  private get rune(): GodRuneVO | undefined {
    return singleton(GodRuneModel).curRune;
  }

  @d_interest(Events.RUNE_REFINED)
  show(): void {
    const { skin } = this;
    const model = singleton(GodRuneModel);
    const rune = model.curRune ?? model.findRune(REFINABLE) ?? model.findRare();
    model.curRune = rune;
    updateItemSlot(rune, skin.m_selectRefineEquip, { showBtn: false });
    skin.m_selectRefineEquip.visible = rune !== undefined;
    skin.m_r_zdl.m_txtZdl.text = formatCNNumber(rune?.zdl ?? 0);
    skin.m_jinglianTip.visible = !rune;
    skin.m_refineGains.visible = rune !== undefined;
    if (rune) this.showGains(rune);
    this.showCosts();
  }

  private showGains({ refineInfo: now, nextRefineInfo: next }: GodRuneVO): void {
    const { skin } = this;
    const attributes = attributesOf(next ?? now);
    const gains = [skin.m_txt_addrfline, skin.m_txt_nextSX];
    const arrows = [skin.m_r2, skin.m_r3];
    [skin.m_txt_curJL, skin.m_txt_curSX].forEach((label, index) => {
      const attribute = attributes[index];
      const gain =
        attribute && attributeValue(next, attribute.name) - attributeValue(now, attribute.name);
      label.text = attribute ? currentLine(attribute, now) : '';
      gains[index]!.text = gain === undefined ? '' : next ? gainLine('精炼效果', gain) : TOP_LINE;
      arrows[index]!.visible = attribute !== undefined;
    });
  }

  // ---- price of the refinement

  @d_interest(Events.BAG_CHANGED)
  protected showCosts(): void {
    const { m_costs, m_btn_cost, m_btn_refine } = this.skin;
    const model = singleton(GodRuneModel);
    const { rune } = this;
    const [copies, material] = rune?.nextRefineInfo?.item ?? [];
    m_costs.visible = copies !== undefined && material !== undefined;
    this.isCovered = false;
    if (rune && copies && material) {
      const hasCopies = this.showCopies(rune, copies[0], copies[1]);
      const hasMaterial = this.showMaterial(material[0], material[1]);
      this.isCovered = hasCopies && hasMaterial;
    }
    const isDue = rune !== undefined && model.isWorn(rune) && model.checkJinglian(rune.eqpart);
    m_btn_cost.isShowRedPoint(isDue);
    m_btn_cost.grayed = rune !== undefined && !rune.nextRefineInfo;
    m_btn_refine.isShowRedPoint(!isDue && model.checkType(RuneCheck.REFINE));
  }

  /**
   * Shows the copies that the refinement will consume, with the levels of the weakest one. Returns whether there are
   * enough.
   */
  private showCopies(rune: GodRuneVO, id: string, needed: number): boolean {
    const { m_cost0, m_txt_cost1 } = this.skin;
    const copies = singleton(GodRuneModel).getCopies(rune, id);
    const shown = singleton(GoodsConfigParse).getItemVOByArr([id, 1]) as GodRuneVO;
    let least = { refinelevel: HIGH, strengthenlevel: HIGH };
    for (const copy of copies) {
      const { refinelevel, strengthenlevel } = copy;
      if (refinelevel > least.refinelevel || strengthenlevel > least.strengthenlevel) continue;
      least = copy;
      Object.assign(shown, { refinelevel, strengthenlevel });
    }
    updateItemSlot(shown, m_cost0, { showBtn: false });
    return showCount(m_txt_cost1, copies.length, needed, colours);
  }

  private showMaterial(id: string, needed: number): boolean {
    const { m_cost1, m_txt_cost2 } = this.skin;
    updateItemSlot(singleton(GoodsConfigParse).getItemVOByArr([id, 0]), m_cost1);
    return showCount(m_txt_cost2, singleton(BagProxy).getItemCountByItemID(id), needed, colours);
  }

  private refine(): void {
    const { rune } = this;
    if (!rune) return;
    if (!rune.nextRefineInfo) showClientTips('已精炼到最高等级');
    else if (!this.isCovered) showClientTips('精炼材料不足');
    else this.service.jinglianRune_C2S({ guid: rune.guid! });
  }
}
