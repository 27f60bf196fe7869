import type { Button } from '#engine/ui/Button';
import type { Loader } from '#engine/ui/Loader';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UITextField } from '#engine/ui/UITextField';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { facade, off, on, toggle } from '#framework/core/Facade';
import { recyclable } from '#framework/core/recyclable';
import { ScreenId } from '#framework/core/ScreenId';
import { formatBriefly } from '#framework/values/numberTexts';
import { Currency } from '#tables/items/Currency';
import { addCounter, removeCounter } from './counters';

/** Screens where the player gets more of a currency. */
const sources: Partial<Record<string, number>> = {
  [Currency.COIN]: ScreenId.MONEY_TREE,
  [Currency.ARENA_POINTS]: ScreenId.ARENA,
  [Currency.CONTRIBUTION]: ScreenId.CAMP,
};

interface Skin extends UIComponent {
  m_icon1?: Loader;
  m_txtMoney?: UITextField;
  m_btnAdd1?: Button;
  m_icon2?: Loader;
  m_txtYuanbao?: UITextField;
  m_btnAdd2?: Button;
}

/** Currencies at the top of a screen: one of the screen's choice, and diamonds. */
export class LibsPanelTop {
  private skin: Skin | undefined;
  private currency: string | number = Currency.COIN;

  declare recycle: () => void;

  static get(): LibsPanelTop {
    return recyclable(LibsPanelTop);
  }

  setSkin(skin: UIComponent): void {
    this.skin = skin;
    this.skin.m_btnAdd1?.onClick(this.getCurrency, this);
    this.skin.m_btnAdd2?.onClick(this.getDiamonds, this);
    on(Events.HERO_MONEY_CHANGED, this.refresh, this);
    this.showMoneyType(Currency.COIN);
  }

  showMoneyType(itemId: string | number): void {
    this.currency = itemId;
    const { m_icon1, m_icon2 } = this.skin!;
    if (m_icon1) addCounter(itemId, m_icon1);
    if (m_icon2) addCounter(Currency.DIAMOND, m_icon2);
    this.refresh();
  }

  onRecycle(): void {
    this.skin?.m_btnAdd1?.offClick(this.getCurrency, this);
    this.skin?.m_btnAdd2?.offClick(this.getDiamonds, this);
    off(Events.HERO_MONEY_CHANGED, this.refresh, this);
    removeCounter(this.skin?.m_icon1);
    removeCounter(this.skin?.m_icon2);
    this.skin = undefined;
  }

  private refresh(): void {
    const { m_icon1, m_txtMoney, m_btnAdd1, m_icon2, m_txtYuanbao, m_btnAdd2 } = this.skin!;
    if (m_btnAdd1) m_btnAdd1.visible = facade.hasMediator(sources[this.currency] ?? 0);
    if (m_btnAdd2) m_btnAdd2.visible = facade.hasMediator(ScreenId.RECHARGE);
    const { moneyMaps = {}, diamond = 0 } = Core.hero ?? {};
    if (m_icon1) m_icon1.url = `ui://libbasic/${this.currency}`;
    if (m_txtMoney) m_txtMoney.text = formatBriefly(moneyMaps[this.currency]?.count ?? 0);
    if (m_icon2) m_icon2.url = `ui://libbasic/${Currency.DIAMOND}`;
    if (m_txtYuanbao) m_txtYuanbao.text = formatBriefly(diamond);
  }

  private getCurrency(): void {
    const screen = sources[this.currency];
    if (screen) toggle(screen, 1);
  }

  private getDiamonds(): void {
    Core.charge();
  }
}
