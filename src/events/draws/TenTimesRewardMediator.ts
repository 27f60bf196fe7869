import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import type { ItemVO } from '#tables/items/ItemVO';
import { updateItemSlot } from '#ui/items/itemSlots';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { CardReveal } from './CardReveal';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.TEN_TIMES_REWARD]: TenTimesRewardMediator;
  }
}

/** Minimum rarity of items that get a popup of their own. */
const MIN_POPUP_RARITY = 6;

/** Popup with the results of a treasure hunt or of ten lottery draws. */
export class TenTimesRewardMediator extends screen('tentimesreward', 'TenTimesReward', {
  hasMaskShape: true,
}) {
  private reveal!: CardReveal<(typeof this.skin)['m_card0']>;
  private again: (() => void) | undefined;

  override afterAllReady(): void {
    const { skin } = this;
    this.reveal = new CardReveal(skin, skin.m_lone.m_card, {
      fill({ m_ground, m_slot, m_txtName }, item) {
        m_ground.url = `ui://tentimesreward/face${item.rareLevel}`;
        updateItemSlot(item, m_slot);
        m_txtName.text = item.getName();
      },
      celebrate(item) {
        if (item.rareLevel < MIN_POPUP_RARITY) return false;
        mediatorExec(ScreenId.TEN_TIMES_SUPER_REWARD, false, 'setData', true, item);
        return true;
      },
    });
    skin.m_btnAgain.onClick(() => this.again?.());
    skin.m_btnOk.onClick(this.close, this);
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_close', skin.m_btnClose);
  }

  override sleep(): void {
    this.reveal.stop();
    this.again = undefined;
  }

  setData(rewards: readonly ItemVO[], again: () => void): void {
    this.again = again;
    this.reveal.start(rewards);
  }

  @d_interest(Events.SUPER_REWARD_CLOSED)
  protected goOn(): void {
    this.reveal.goOn();
  }
}
