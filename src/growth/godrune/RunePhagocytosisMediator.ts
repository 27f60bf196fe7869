import type { LiveOf } from '#engine/ui/layout';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { showClientTips } from '#framework/tips/SystemTips';
import { remove } from '#framework/values/lists';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { ItemVO } from '#tables/items/ItemVO';
import { getDevourExp } from '#tables/rune/devouring';
import { GodRuneVO } from '#tables/rune/GodRuneVO';
import { confirm } from '#ui/alert/confirm';
import { updateItemSlot } from '#ui/items/itemSlots';
import { GodRuneModel } from './GodRuneModel';
import type { RunePhagocytosisItem } from './godrunephagocytosis.layout';
import { levelsOf } from './levelsOf';
import { MOST_FODDER } from './StrengthenPage';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.RUNE_PHAGOCYTOSIS]: RunePhagocytosisMediator;
  }
}

const GREEN = '#92808';

/** Dialogue in which the player chooses the items that a rune will devour. */
export class RunePhagocytosisMediator extends screen('godrunephagocytosis', 'RunePhagocytosis', {
  hasMaskShape: true,
}) {
  private _data: readonly ItemVO[] = [];
  private _temp: ItemVO[] = [];

  override afterAllReady(): void {
    const { m_list, m_btn_ok } = this.skin;
    m_list.itemRenderer = (index, row) => this.showItem(this._data[index]!, row);
    m_list.onPartTap('m_ck_ronglian', (index, row) => {
      this.pick(this._data[index]!, row.m_ck_ronglian.selected);
    });
    m_btn_ok.onClick(this.confirm, this);
  }

  updateRonglianItem(): void {
    const { curRune, curRonglian } = singleton(GodRuneModel);
    const { m_list, m_txt_level, m_txtEmpty } = this.skin;
    this._data = singleton(GodRuneModel).findRonglian();
    this._temp = this._data.filter((item) => curRonglian.includes(item));
    const missing = (curRune?.strengthenInfo?.exp ?? 0) - (curRune?.strengthenExp ?? 0);
    m_txt_level.text = `下一级所需经验：${UBB.color(String(missing), GREEN)}`;
    m_txtEmpty.visible = this._data.length === 0;
    m_list.count = this._data.length;
    m_list.scrollTo(0);
    this.showExperience();
  }

  private showItem(item: ItemVO, row: LiveOf<typeof RunePhagocytosisItem>): void {
    const rune = item instanceof GodRuneVO ? item : undefined;
    updateItemSlot(item, row.m_itemSlot, { showBtn: false });
    row.m_txtName.text = item.getName();
    row.m_txt_zdl.text = rune ? `战力:${formatCNNumber(rune.zdl)}` : '战力:无';
    [row.m_txt_jl.text, row.m_txt_qh.text] = rune ? levelsOf(rune) : ['', ''];
    row.m_txt_exp.text = `经验:${getDevourExp(item)}`;
    row.m_ck_ronglian.selected = this._temp.includes(item);
  }

  private showExperience(): void {
    const exp = singleton(GodRuneModel).getAllRonglianExp(this._temp);
    this.skin.m_txt_exp.text = `获得经验:${UBB.color(String(exp), GREEN)}`;
  }

  private pick(item: ItemVO, isPicked: boolean): void {
    remove(this._temp, item);
    if (isPicked && this._temp.length >= MOST_FODDER) showClientTips('最多放入10个神纹');
    else if (isPicked && item instanceof GodRuneVO && item.refinelevel > 0) this.askFor(item);
    else if (isPicked) this._temp.push(item);
    this.skin.m_list.refresh();
    this.showExperience();
  }

  private askFor(rune: GodRuneVO): void {
    const question = '您将要吞噬已精炼的神纹，该神纹精炼消耗的材料会转化为强化经验值，是否继续？';
    confirm(question, () => {
      if (this._temp.includes(rune)) return;
      this._temp.push(rune);
      this.skin.m_list.refresh();
      this.showExperience();
    });
  }

  private confirm(): void {
    singleton(GodRuneModel).curRonglian = this._temp;
    dispatch(Events.RUNE_FODDER_CHOSEN);
    this.close();
  }
}
