import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { screen } from '#framework/modules/screen';
import type { ItemVO } from '#tables/items/ItemVO';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { CardReveal } from './CardReveal';
import { showGod } from './showGod';
import { HuntId } from './TreasureHuntModel';
import type { TreasureHuntService } from './TreasureHuntService';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.TIANJIGE_RESULT]: TianjigeResultMediator;
  }
}

/** Rarity of cards that get a popup of their own. */
const POPUP_RARITY = 5;

/** Popup with the cards drawn in the sky pavilion. */
export class TianjigeResultMediator extends screen('tianjigeresult', 'TianjigeResult', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.TREASURE_HUNT) service!: TreasureHuntService;
  private reveal!: CardReveal<(typeof this.skin)['m_one']>;
  /** Number of drawn cards. */
  private count = 0;

  override afterAllReady(): void {
    const { skin } = this;
    this.reveal = new CardReveal(skin, skin.m_one, {
      fill(card, item) {
        showGod(item, card, 'tianjigeresult');
        card.m_txtName.text = item.getName();
      },
      celebrate(item) {
        if (item.rareLevel !== POPUP_RARITY) return false;
        mediatorExec(ScreenId.TIANJIGE_SUPER_REWARD, false, 'setData', true, item);
        return true;
      },
    });
    skin.m_btnAgain.onClick(() => this.service.treasureHuntBuy_C2S(this.count, HuntId.PAVILION));
    skin.m_btnOk.onClick(this.close, this);
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_close', skin.m_btnClose);
  }

  override sleep(): void {
    this.reveal.stop();
  }

  setData(rewards: readonly ItemVO[]): void {
    const { m_txtTitle, m_btnAgain } = this.skin;
    this.count = rewards.length;
    m_txtTitle.text = `您购买了${this.count}个神仙礼包`;
    m_btnAgain.title = this.count === 1 ? '再买一次' : '再买十次';
    this.reveal.start(rewards);
  }

  @d_interest(Events.TIANJIGE_SUPER_REWARD_CLOSED)
  protected goOn(): void {
    this.reveal.goOn();
  }
}
