import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { getResUrl } from '#tables/getResUrl';
import { Currency } from '#tables/items/Currency';
import { pointsOfShop } from '#tables/shop/ShopId';
import { type Page, tabbedScreen } from '#ui/tabbedScreen';
import { MysteryPage } from './MysteryPage';
import { Shelf } from './Shelf';
import { ShopProxy } from './ShopProxy';
import type { ShopService } from './ShopService';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.SHOP]: ShopMediator;
  }
}

const CAMP_TAB = 3;

/** Screen of all shops, with a tab for each. */
export class ShopMediator extends tabbedScreen('shop', 'Shop') {
  @d_dependProxy(ServiceId.SHOP) service!: ShopService;
  private shelf!: Shelf;

  override afterAllReady(): void {
    const { skin } = this;
    this.shelf = new Shelf(skin.m_list);
    const show = () => this.showGoods();
    const others = Array.from({ length: 4 }, (): Page => ({ show }));
    const tabs = [skin.m_btn0, skin.m_btn1, skin.m_btn2, skin.m_btn3, skin.m_btn4];
    this.setPages(skin.m_c1, tabs, [new MysteryPage(skin, show), ...others]);
  }

  override awake(): void {
    super.awake();
    this.service.getMall_C2S();
  }

  /**
   * Returns the tab to open first. This is the camp's shop if another screen has opened the shops without choosing a
   * tab.
   */
  override getTabFirstPage(): number {
    return this.view.preModuleId ? CAMP_TAB : super.getTabFirstPage();
  }

  @d_interest(Events.SHOP_CHANGED)
  @d_interest(Events.MYSTERY_SHOP_REFRESHED)
  protected shopChanged(): void {
    this.showPage();
  }

  private showGoods(): void {
    const { m_c1, m_list, m_counter } = this.skin;
    const { shopData, shopTypeData } = singleton(ShopProxy);
    const { id } = shopTypeData[m_c1.index]!;
    m_counter.url = getResUrl(`p/shop/${m_c1.page}.jpg`);
    this.panelTop?.showMoneyType(pointsOfShop[id] ?? Currency.COIN);
    this.shelf.show(shopData[id]);
    const first = m_list.itemAt(0);
    if (first) this.unlocking.vavezReg('btn_buy', first.m_btnBuy);
    dispatch(Events.GUIDE_TARGETS_READY, ScreenId.SHOP);
  }
}
