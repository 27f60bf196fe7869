import type { LiveOf } from '#engine/ui/layout';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { formatCNNumber } from '#framework/values/numberTexts';
import { BagType } from '#tables/items/BagType';
import { REFINABLE } from '#tables/rune/devouring';
import { GodRuneVO } from '#tables/rune/GodRuneVO';
import { BagProxy } from '#ui/bag/BagProxy';
import { updateItemSlot } from '#ui/items/itemSlots';
import { GodRuneModel } from './GodRuneModel';
import type { GodRuneChangeItem } from './godrunechange.layout';
import { levelsOf } from './levelsOf';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.GOD_RUNE_CHANGE]: GodRuneChangeMediator;
  }
}

const Mode = { REPLACE: 0, STRENGTHEN: 1, REFINE: 2 } as const;

/** Dialogue that lists runes: to wear one, or to select one for strengthening or refinement. */
export class GodRuneChangeMediator extends screen('godrunechange', 'GodRuneChange', {
  hasMaskShape: true,
}) {
  private _type: number = Mode.REPLACE;
  private _data: readonly GodRuneVO[] = [];

  override afterAllReady(): void {
    const { m_list } = this.skin;
    m_list.itemRenderer = (index, row) => this.showRune(this._data[index]!, row);
    m_list.onPartTap('m_btnBuy', (index) => this.choose(this._data[index]!));
  }

  updateItemByPart(part: number): void {
    this.show(Mode.REPLACE, [], ofPart(part));
  }

  /**
   * Lists a worn rune, followed by the runes that can replace it. If the rune is only the picture of a possible reward,
   * lists just the others.
   */
  updateItems(rune: GodRuneVO): void {
    const others = ofPart(rune.eqpart).filter(({ guid }) => guid !== rune.guid);
    this.show(Mode.REPLACE, rune.guid ? [rune] : [], others);
  }

  updateStrengthenItem(): void {
    this.show(Mode.STRENGTHEN, singleton(GodRuneModel).wornRunes, inBag());
  }

  updateRefineItem(): void {
    const isRare = ({ rareLevel }: GodRuneVO) => rareLevel >= REFINABLE;
    const { wornRunes } = singleton(GodRuneModel);
    this.show(Mode.REFINE, wornRunes.filter(isRare), inBag().filter(isRare));
  }

  private show(type: number, first: readonly GodRuneVO[], others: readonly GodRuneVO[]): void {
    const { m_list, m_txtEmpty } = this.skin;
    this._type = type;
    this._data = [...first, ...[...others].sort(singleton(GodRuneModel).sortFun)];
    m_txtEmpty.visible = this._data.length === 0;
    m_list.count = this._data.length;
    m_list.scrollTo(0);
  }

  private showRune(rune: GodRuneVO, row: LiveOf<typeof GodRuneChangeItem>): void {
    const model = singleton(GodRuneModel);
    const isWorn = model.isWorn(rune);
    const replaces = this._type === Mode.REPLACE;
    updateItemSlot(rune, row.m_itemSlot, { showBtn: false });
    row.m_txtName.text = rune.getName();
    row.m_txt_zdl.text = `战力:${formatCNNumber(rune.zdl)}`;
    [row.m_txt_jl.text, row.m_txt_qh.text] = levelsOf(rune);
    row.m_tip.visible = replaces && isWorn;
    row.m_txt_tip.visible = !replaces && isWorn;
    row.m_btnBuy.visible = !row.m_tip.visible;
    row.m_btnBuy.title = replaces ? '替换' : '选择';
    const isDue = this._type === Mode.STRENGTHEN && isWorn && model.checkStrengthRune(rune.eqpart);
    row.m_btnBuy.isShowRedPoint(isDue);
  }

  private choose(rune: GodRuneVO): void {
    if (this._type === Mode.REPLACE) {
      getProxySync(ServiceId.RUNE)?.roleRuneReplace_C2S({ guid: rune.guid! });
    } else {
      singleton(GodRuneModel).curRune = rune;
      dispatch(Events.RUNE_SELECTED);
    }
    this.close();
  }
}

const isRune = (item: object): item is GodRuneVO => item instanceof GodRuneVO;
const inBag = (): GodRuneVO[] =>
  singleton(BagProxy).getItemListByType(BagType.RUNES).filter(isRune);
const ofPart = (part: number): GodRuneVO[] =>
  singleton(BagProxy).getRuneVosByPart(part).filter(isRune);
