import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { getProxySync, mediatorExec, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import type { GodRuneCfg } from '#tables/rune/GodRuneCfg';
import { Badge } from '#ui/badges/badges';
import { BagProxy } from '#ui/bag/BagProxy';
import { iconOf, updateRoundSlot } from '#ui/items/itemSlots';
import { openItemTips } from '#ui/items/openItemTips';
import type { Page } from '#ui/tabbedScreen';
import { TreasureModel } from './TreasureModel';

type Place = readonly [x: number, y: number];

/** Positions of the fragments around a rune, by the number of fragments that it has. */
const places: Readonly<Record<number, readonly Place[]>> = {
  3: [
    [267, 325],
    [100, 553],
    [434, 552],
  ],
  4: [
    [267, 325],
    [88, 500],
    [267, 673],
    [442, 502],
  ],
  5: [
    [267, 325],
    [102, 436],
    [164, 640],
    [371, 643],
    [434, 438],
  ],
};
const HELD = 0xffed8c;
const MISSING = 0xffffff;

/** Page with the runes that the hero is collecting, each surrounded by its fragments. */
export class CapturePage implements Page {
  readonly badges = [Badge.RUNE_CAPTURE];
  private runes: readonly GodRuneCfg[] = [];

  constructor(private readonly skin: Live<'arena', 'Arena'>) {
    const { m_list, m_center } = skin;
    m_list.itemRenderer = (index, entry) => this.showEntry(entry, this.runes[index]!);
    m_list.onItemTap((index) => this.showRune(this.runes[index]!));
    m_center.onClick(() => this.model.curRune && openItemTips(this.model.curRune));
    this.fragments.forEach((fragment, index) => {
      fragment.onClick(() => this.tapped(this.model.curRune!.compose[index]!));
    });
    skin.m_btn_hecheng.onClick(() => {
      const { curRune } = this.model;
      if (curRune) getProxySync(ServiceId.RUNE)?.runeSynthesis_C2S(curRune.id);
    });
    skin.m_btn_nofight.onClick(() => toggle(ScreenId.NO_FIGHT, 1));
  }

  private get model(): TreasureModel {
    return singleton(TreasureModel);
  }

  private get fragments() {
    const { m_item0, m_item1, m_item2, m_item3, m_item4 } = this.skin.m_com;
    return [m_item0, m_item1, m_item2, m_item3, m_item4];
  }

  show(): void {
    this.refresh();
    this.eachSecond();
    getProxySync(ServiceId.RUNE)?.runeCaptureNoFightInfo_C2S();
  }

  eachSecond(): void {
    const left = this.model.noFightTime - DateUtils.serverTime;
    this.skin.m_txt_time.text = formatCountDownTime(left);
  }

  @d_interest(Events.BAG_CHANGED)
  @d_interest(Events.RUNE_CAPTURE_ITEMS_CHANGED)
  protected refresh(): void {
    const { m_list } = this.skin;
    const chosen = this.model.curRune;
    this.runes = this.model.findTreasure();
    const index = Math.max(0, this.runes.indexOf(chosen!));
    m_list.count = this.runes.length;
    m_list.selectedIndex = index;
    const rune = this.runes[index];
    if (rune) this.showRune(rune);
  }

  private showEntry(entry: Live<'arena', 'RuneCaptureItem'>, rune: GodRuneCfg): void {
    updateRoundSlot(rune, entry, 0, { tips: false });
    entry.m_txt_name.text = rune.name;
    entry.isShowRedPoint(this.model.getPartSteak(rune), true, -20, 15);
  }

  private showRune(rune: GodRuneCfg): void {
    const { m_center, m_btn_hecheng } = this.skin;
    this.model.curRune = rune;
    showPicture(rune, m_center);
    this.fragments.forEach((fragment, index) => {
      const id = rune.compose[index];
      fragment.visible = id !== undefined;
      if (id === undefined) return;
      const count = singleton(BagProxy).getItemCountByItemID(id);
      [fragment.x, fragment.y] = places[rune.compose.length]![index]!;
      showPicture(singleton(GoodsConfigParse).getDaojuConfigByID(id)!, fragment);
      fragment.m_maskbg.visible = count === 0;
      fragment.m_txt_count.text = String(count);
      fragment.m_txt_count.color = count > 0 ? HELD : MISSING;
    });
    m_btn_hecheng.isShowRedPoint(this.model.getPartSteak(rune));
  }

  private tapped(id: string): void {
    const fragment = singleton(GoodsConfigParse).getDaojuConfigByID(id)!;
    if (singleton(BagProxy).getItemCountByItemID(id) > 0) openItemTips(fragment);
    else mediatorExec(ScreenId.TREASURE_TARGET, false, 'setData', true, fragment);
  }
}

interface Picture {
  m_txt_name: { text: string };
  m_itemBg: { url: string };
  m_icon: { url: string };
}

function showPicture(row: ItemCfg, { m_txt_name, m_itemBg, m_icon }: Picture): void {
  m_txt_name.text = row.name;
  m_itemBg.url = `ui://lib/itemRoundbg${row.rareLevel}`;
  m_icon.url = iconOf(row);
}
