import type { Button } from '#engine/ui/Button';
import type { List } from '#engine/ui/List';
import type { Loader } from '#engine/ui/Loader';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UITextField } from '#engine/ui/UITextField';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Mediator } from '#framework/modules/Mediator';
import { showItemWay } from '#framework/modules/popups';
import { BagType } from '#tables/items/BagType';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { purse } from '#tables/purse';
import { BagProxy } from '#ui/bag/BagProxy';
import { iconOf, updateItemSlot, updateRoundSlot } from '#ui/items/itemSlots';
import { TreasureHuntModel } from './TreasureHuntModel';
import type { TreasureHuntService } from './TreasureHuntService';

type DrawButton = Button & { m_txtCost: UITextField };
type HotItem = UIComponent & { m_bg: Loader };

export interface HuntParts {
  m_btn1: DrawButton;
  m_btn2: DrawButton;
  m_txtBonus: UITextField;
  /** The best possible prizes, in a list that scrolls by itself. */
  m_list: Pick<List, 'count' | 'startAutoScroll' | 'stopAutoScroll'> & {
    itemRenderer?(index: number, slot: HotItem): unknown;
  };
}

const TEN = 10;
/** Bags that receive the prizes of a draw, besides the one for equipment. */
const otherBags = [BagType.PROPS, BagType.GEMS, BagType.RUNES];

/** Base class of the screens on which players draw prizes, once or ten times. */
export abstract class HuntMediator<Parts extends HuntParts> extends Mediator<Parts> {
  @d_dependProxy(ServiceId.TREASURE_HUNT) service!: TreasureHuntService;
  protected abstract readonly huntId: number;
  protected abstract readonly badge: number;
  /** Name of the package with the backgrounds of the best prizes. */
  protected abstract readonly grounds: string;
  private isScrolling = false;

  protected abstract get previewSlots(): readonly UIComponent[];
  protected abstract showBonus(drawsToRare: number): void;

  protected get hunt() {
    return singleton(TreasureHuntModel).hunt(this.huntId);
  }

  override afterAllReady(): void {
    const { m_btn1, m_btn2, m_list } = this.skin;
    this.isScrolling = false;
    this.registBadgeIcon(m_btn1, [this.badge]);
    m_btn1.onClick(() => this.draw(1));
    m_btn2.onClick(() => this.draw(TEN));
    m_btn2.m_txtCost.text = String(this.hunt.row.costs);
    m_list.itemRenderer = (index, slot) => this.showHot(this.hunt.listHotReward![index]!, slot);
  }

  override awake(): void {
    const { hunt, huntId, service } = this;
    const goods = singleton(GoodsConfigParse);
    for (const [index, slot] of this.previewSlots.entries()) {
      const [id] = hunt.row.reward[index]!;
      updateItemSlot(goods.getItemVOByArr([id, 1]), slot);
    }
    // Requests the number of draws again, because a reply may have been lost.
    service.treasureHuntGetBuyCount_C2S(huntId);
    if (hunt.listHotReward) this.showHotRewards();
    else service.treasureHuntGetConfig_C2S(huntId);
    this.showCounts();
  }

  override sleep(): void {
    this.skin.m_list.stopAutoScroll();
    this.isScrolling = false;
  }

  private showHot(item: ItemVO, slot: HotItem): void {
    slot.m_bg.url = `ui://${this.grounds}/itembg${item.rareLevel}`;
    updateRoundSlot(item, slot);
  }

  @d_interest(Events.TREASURE_HUNT_REWARDS_LOADED)
  protected showHotRewards(): void {
    const { m_list } = this.skin;
    const { listHotReward } = this.hunt;
    if (!listHotReward) return;
    m_list.count = listHotReward.length;
    if (!this.isScrolling) m_list.startAutoScroll(1);
    this.isScrolling = true;
  }

  @d_interest(Events.TREASURE_HUNT_COUNT_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  protected showCounts(): void {
    const { m_btn1, m_btn2 } = this.skin;
    const [id, one] = this.hunt.row.itemCost;
    const owned = purse.count(id);
    const icon = iconOf(singleton(GoodsConfigParse).getDaojuConfigByID(id)!);
    m_btn1.icon = m_btn2.icon = icon;
    m_btn1.m_txtCost.text = `${owned}/${one}`;
    m_btn2.m_txtCost.text = `${owned}/${TEN}`;
    this.showBonus(this.hunt.drawsToRare);
  }

  private draw(count: number): void {
    const bag = singleton(BagProxy);
    if (bag.checkBagIsFullByType(BagType.EQUIPMENT, true, count)) return;
    if (otherBags.some((bagType) => bag.checkBagIsFullByType(bagType, true))) return;
    const [id, one] = this.hunt.row.itemCost;
    if (purse.canPay([id, count === TEN ? TEN : one])) {
      this.service.treasureHuntBuy_C2S(count, this.huntId);
    } else {
      showItemWay(singleton(GoodsConfigParse).getDaojuConfigByID(id)!);
    }
  }
}
