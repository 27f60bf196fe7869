import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { ZeroGiftDTO } from '#framework/net/messages.generated';
import { withoutNulls } from '#framework/values/lists';
import { getResUrl } from '#tables/getResUrl';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { EventClock } from '../frame/EventClock';
import { showRewards } from '../frame/rewards';
import { ZeroGiftModel } from './ZeroGiftModel';
import type { ZeroGiftService } from './ZeroGiftService';

/** Popup of the gifts whose price is refunded when the event ends. */
export class ZeroGiftMediator extends screen('zerogift', 'ZeroGift', { hasMaskShape: true }) {
  @d_dependProxy(ServiceId.ZERO_GIFT) service!: ZeroGiftService;
  private clock!: EventClock;
  private tab = 0;

  private get gifts(): readonly ZeroGiftDTO[] {
    return singleton(ZeroGiftModel).gifts;
  }

  override afterAllReady(): void {
    const { m_tab, m_btnLeft, m_btnRight, m_btnBuy, m_txtTime } = this.skin;
    this.clock = new EventClock(m_txtTime, () => singleton(ZeroGiftModel).endTime);
    m_btnBuy.icon = `ui://libbasic/${Currency.DIAMOND}`;
    m_tab.itemRenderer = (index, button) => {
      button.icon = `ui://zerogift/${this.gifts[index]!.icon}`;
    };
    m_tab.onItemTap((index) => this.showGift(index));
    m_btnLeft.onClick(() => this.showGift(this.tab - 1));
    m_btnRight.onClick(() => this.showGift(this.tab + 1));
    m_btnBuy.onClick(() => this.service.zeroGift_Buy_C2S({ id: this.gifts[this.tab]!.id }));
  }

  override awake(): void {
    this.tab = 0;
    this.clock.start();
    this.refresh();
  }

  override sleep(): void {
    this.clock.stop();
  }

  @d_interest(Events.ZERO_GIFT_CHANGED)
  protected refresh(): void {
    if (this.gifts.length === 0) {
      this.close();
      return;
    }
    this.skin.m_tab.count = this.gifts.length;
    this.showGift(this.tab);
  }

  private showGift(tab: number): void {
    const { m_tab, m_list, m_nameList, m_picture, m_txtPromise, m_btnBuy } = this.skin;
    this.tab = Math.max(0, Math.min(tab, this.gifts.length - 1));
    m_tab.selectedIndex = this.tab;
    m_tab.scrollTo(this.tab);
    const { icon, gift, price, reward, state, vipLevel } = this.gifts[this.tab]!;
    const goods = withoutNulls(gift);
    m_picture.url = getResUrl(`p/zerogift/${icon}_big.png`);
    showRewards(m_list, goods);
    m_nameList.itemRenderer = (index, item) => {
      const row = singleton(GoodsConfigParse).getDaojuConfigByID(goods[index]!.key ?? '');
      item.m_txtName.text = row?.name ?? '';
    };
    m_nameList.count = goods.length;
    const condition = vipLevel > Core.hero!.vipLevel ? `VIP${vipLevel}可购买　` : '';
    m_txtPromise.text = condition + (reward > 0 ? `活动结束后返还${reward}元宝` : '');
    m_btnBuy.title = String(price);
    m_btnBuy.enabled = state === 0;
  }
}
