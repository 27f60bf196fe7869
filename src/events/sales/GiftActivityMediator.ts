import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { GiftDTO } from '#framework/net/messages.generated';
import { formatCNNumber } from '#framework/values/numberTexts';
import { getResUrl } from '#tables/getResUrl';
import { Currency } from '#tables/items/Currency';
import { updateItemSlot } from '#ui/items/itemSlots';
import { askToBuy } from '../frame/askToBuy';
import { EventClock } from '../frame/EventClock';
import { green, red } from '../frame/progress';
import { GiftActivityModel } from './GiftActivityModel';
import type { GiftActivityService } from './GiftActivityService';
import { giftOf } from './giftOf';

/** Type of the tab with gifts of which all players together can buy only a limited number. */
const BIG = '3';

/** Screen with discounted gifts on several tabs. */
export class GiftActivityMediator extends screen('giftactivity', 'GiftActivity') {
  @d_dependProxy(ServiceId.GIFT_ACTIVITY) service!: GiftActivityService;
  private clock!: EventClock;

  private get model(): GiftActivityModel {
    return singleton(GiftActivityModel);
  }

  override afterAllReady(): void {
    const { m_tabList, m_giftList, m_bigList, m_txtTime } = this.skin;
    this.clock = new EventClock(m_txtTime, () => this.model.curTitle?.endTime ?? 0);
    m_tabList.itemRenderer = (index, tab) => {
      tab.icon = getResUrl(`p/allactivity/${this.model.tabs[index]!.value3}.png`);
      tab.m_badgeIcon.visible = false;
    };
    m_tabList.onItemTap(this.open.bind(this));
    m_giftList.itemRenderer = (index, row) => showGift(this.gifts[index]!, row);
    m_bigList.itemRenderer = (index, row) => {
      const gift = this.gifts[index]!;
      const { serviceMaxCount = 0, serviceCount = 0 } = gift;
      showGift(gift, row);
      row.m_txtLimit.visible = true;
      row.m_txtStock.text = `全服仅剩${serviceMaxCount - serviceCount}件`;
    };
    for (const list of [m_giftList, m_bigList]) {
      list.onPartTap('m_btnBuy', (index) => this.buy(this.gifts[index]!));
    }
  }

  /** Type of the selected tab, as used in messages. */
  private get type(): string {
    return this.model.tabs[this.skin.m_tabList.selectedIndex]?.key ?? '';
  }

  private get gifts(): readonly GiftDTO[] {
    return this.model.gifts.get(this.type) ?? [];
  }

  private buy(gift: GiftDTO): void {
    const { id = '', discount = 0 } = gift;
    const name = giftOf(gift)?.getName() ?? '';
    askToBuy(discount, name, () => this.service.saveGiftGetReward_C2S({ id }));
  }

  override awake(): void {
    this.clock.start();
    this.service.giftActivityGetInfo_C2S();
  }

  override sleep(): void {
    this.clock.stop();
  }

  @d_interest(Events.GIFT_ACTIVITY_TABS_CHANGED)
  protected showTabs(): void {
    const { m_tabList } = this.skin;
    const { length } = this.model.tabs;
    m_tabList.count = length;
    m_tabList.selectedIndex = 0;
    if (length > 0) this.open();
    else this.close();
  }

  private open(): void {
    this.skin.m_c1.page = this.type === BIG ? 'big' : 'gifts';
    this.refresh();
    this.service.saveGiftInfo_C2S({ type: this.type });
  }

  @d_interest(Events.GIFT_ACTIVITY_GIFTS_LOADED)
  @d_interest(Events.GIFT_ACTIVITY_GIFT_CHANGED)
  protected refresh(): void {
    const { m_c1, m_giftList, m_bigList, m_header, m_txtRule, m_txtTitle } = this.skin;
    const { gifts } = this;
    const isBig = m_c1.page === 'big';
    m_giftList.count = isBig ? 0 : gifts.length;
    m_bigList.count = isBig ? gifts.length : 0;
    const [first] = gifts;
    if (!first) return;
    m_header.url = getResUrl(`p/allactivity/${first.bg}.png`);
    m_txtRule.text = first.rule ?? '';
    m_txtTitle.text = first.bg2 ?? '';
    this.clock.tick();
  }
}

type GiftRow = Pick<
  Live<'giftactivity', 'GiftItem'>,
  'm_item' | 'm_txtName' | 'm_txtLimit' | 'm_txtPrice' | 'm_btnBuy' | 'm_discount'
>;

function showGift(gift: GiftDTO, row: GiftRow): void {
  const { maxCount = 0, curCount = 0, state = 0, price = 0, discount = 0, def = 0 } = gift;
  const left = `(${maxCount - curCount}/${maxCount})`;
  const item = giftOf(gift);
  updateItemSlot(item, row.m_item);
  row.m_txtName.text = item?.getName() ?? '';
  row.m_txtLimit.text = `可购买${state ? green(left) : red(left)}`;
  row.m_txtLimit.visible = maxCount > 0;
  row.m_txtPrice.text = formatCNNumber(price);
  row.m_btnBuy.icon = `ui://libbasic/${Currency.DIAMOND}`;
  row.m_btnBuy.title = formatCNNumber(discount);
  row.m_btnBuy.grayed = state === 0;
  row.m_discount.m_txt.text = `${def}折`;
}
