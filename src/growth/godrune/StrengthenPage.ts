import type { LiveOf } from '#engine/ui/layout';
import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { remove } from '#framework/values/lists';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { ItemVO } from '#tables/items/ItemVO';
import { attributeValue } from '#tables/role/attributesIn';
import { grownBy } from '#tables/rune/devouring';
import type { GodRuneVO } from '#tables/rune/GodRuneVO';
import { updateItemSlot } from '#ui/items/itemSlots';
import type { Page } from '#ui/tabbedScreen';
import { attributesOf, currentLine, gainLine, TOP_LINE } from './attributeLines';
import { GodRuneModel, RuneCheck } from './GodRuneModel';
import type { RuneFodderItem } from './godrune.layout';
import type { RuneService } from './RuneService';

/** Maximum number of items that a rune devours at once. */
export const MOST_FODDER = 10;
const AT_TOP = '已经强化到最高等级';

/** Tab for strengthening a rune, which devours other runes and pills. */
export class StrengthenPage implements Page {
  /**
   * Items in the cells of the grid, which the rune will devour. Cells emptied by the player stay empty until the grid
   * is filled again.
   */
  private cells: (ItemVO | undefined)[] = [];

  constructor(
    private readonly skin: Live<'godrune', 'GodRune'>,
    private readonly service: RuneService,
  ) {
    const { m_equiplist, m_txtList, m_btn_qianghua, m_btn_round } = skin;
    m_equiplist.itemRenderer = (index, cell) => this.showCell(this.cells[index], cell);
    m_equiplist.onPartTap('m_btn_close', (index) => this.empty(index));
    m_equiplist.onPartTap('m_click', () => this.choose());
    m_txtList.itemRenderer = (index, line) => {
      line.m_txtName.text = this.cells[index]?.getName() ?? '';
    };
    m_btn_qianghua.onClick(this.strengthen, this);
    m_btn_round.onClick(() => {
      mediatorExec(ScreenId.GOD_RUNE_CHANGE, true, 'updateStrengthenItem', true);
    });
  }

  private get rune(): GodRuneVO | undefined {
    return singleton(GodRuneModel).curRune;
  }

  @d_interest(Events.RUNE_STRENGTHENED)
  show(): void {
    const { skin } = this;
    const model = singleton(GodRuneModel);
    const rune = model.curRune ?? model.findRune();
    model.curRune = rune;
    if (rune?.nextStrengthenInfo) model.curRonglian = model.findRonglian();
    updateItemSlot(rune, skin.m_selectEquip, { showBtn: false });
    skin.m_selectEquip.visible = rune !== undefined;
    skin.m_s_zdl.m_txtZdl.text = formatCNNumber(rune?.zdl ?? 0);
    skin.m_qianghuaTip.visible = !rune;
    skin.m_strengthenGains.visible = rune !== undefined;
    this.showFodder();
  }

  /** Updates the grid after the player has chosen items in the dialogue. */
  @d_interest(Events.RUNE_FODDER_CHOSEN)
  protected showFodder(): void {
    const { m_equiplist, m_txtList, m_btn_qianghua, m_btn_round } = this.skin;
    const model = singleton(GodRuneModel);
    const { rune } = this;
    model.curRonglian = rune?.nextStrengthenInfo ? model.curRonglian.slice(0, MOST_FODDER) : [];
    this.cells = [...model.curRonglian];
    m_equiplist.count = MOST_FODDER;
    m_txtList.count = this.cells.length;
    this.showExperience();
    const isDue = rune !== undefined && model.isWorn(rune) && model.checkStrengthRune(rune.eqpart);
    m_btn_qianghua.isShowRedPoint(isDue);
    m_btn_qianghua.grayed = rune !== undefined && !rune.nextStrengthenInfo;
    m_btn_round.isShowRedPoint(!isDue && model.checkType(RuneCheck.STRENGTHEN));
  }

  private showCell(item: ItemVO | undefined, cell: LiveOf<typeof RuneFodderItem>): void {
    updateItemSlot(item, cell, { showBtn: false });
    cell.m_btn_close.visible = item !== undefined;
    cell.m_click.visible = item === undefined;
  }

  private showExperience(): void {
    const { m_bar_jindu, m_bar_add, m_txt_curbar } = this.skin;
    const { rune } = this;
    const isAtTop = rune !== undefined && !rune.nextStrengthenInfo;
    const need = rune?.strengthenInfo?.exp ?? 0;
    const now = rune?.strengthenExp ?? 0;
    const gain = singleton(GodRuneModel).getAllRonglianExp(singleton(GodRuneModel).curRonglian);
    for (const bar of [m_bar_jindu, m_bar_add]) bar.max = Math.max(1, need);
    m_bar_jindu.value = isAtTop ? m_bar_jindu.max : now;
    m_bar_add.value = now + gain;
    m_txt_curbar.text = isAtTop ? '已满级' : `经验：${now + gain}/${need}`;
    if (rune) this.showGains(rune, gain);
  }

  private showGains(rune: GodRuneVO, gain: number): void {
    const { skin } = this;
    const now = rune.strengthenInfo;
    const then = rune.strengthenAt(grownBy(rune, gain).level);
    const attributes = attributesOf(now);
    const current = [skin.m_txt_level, skin.m_txt_curPro];
    const next = [skin.m_txt_addlevel, skin.m_txt_nextPro];
    const arrows = [skin.m_r0, skin.m_r1];
    current.forEach((label, index) => {
      const attribute = attributes[index];
      label.text = attribute ? currentLine(attribute, now) : '';
      next[index]!.text = attribute ? this.gainOf(attribute.name, rune, then) : '';
      arrows[index]!.visible = attribute !== undefined;
    });
  }

  private gainOf(name: string, rune: GodRuneVO, then: object | undefined): string {
    if (!rune.nextStrengthenInfo) return TOP_LINE;
    return gainLine(
      '强化效果',
      attributeValue(then, name) - attributeValue(rune.strengthenInfo, name),
    );
  }

  // ---- actions of the player

  private empty(index: number): void {
    const item = this.cells[index];
    if (!item) return;
    remove(singleton(GodRuneModel).curRonglian, item);
    this.cells[index] = undefined;
    this.skin.m_equiplist.refresh();
    this.skin.m_txtList.refresh();
    this.showExperience();
  }

  private choose(): void {
    const { rune } = this;
    if (!rune) return;
    if (!rune.nextStrengthenInfo) showClientTips(AT_TOP);
    else mediatorExec(ScreenId.RUNE_PHAGOCYTOSIS, true, 'updateRonglianItem', true);
  }

  private strengthen(): void {
    const { rune } = this;
    const { curRonglian } = singleton(GodRuneModel);
    if (rune && !rune.nextStrengthenInfo) showClientTips(AT_TOP);
    else if (!rune || curRonglian.length === 0) showClientTips('材料不足,无法进行强化');
    else {
      const guidArr = curRonglian.map(({ guid }) => guid!);
      this.service.intensifyRune_C2S({ guid: rune.guid!, guidArr });
    }
  }
}
