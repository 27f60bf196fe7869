import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import type { ItemVO } from '#tables/items/ItemVO';
import { updateItemSlot } from '../items/itemSlots';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.REWARD_ITEM]: RewardItemMediator;
  }
}

/** Popup with the contents of a reward. */
export class RewardItemMediator extends screen('rewardItem', 'RewardItem', {
  hasMaskShape: true,
}) {
  updateReward(items: readonly ItemVO[]): void {
    const { m_list } = this.skin;
    m_list.itemRenderer = (index, slot) => updateItemSlot(items[index], slot);
    m_list.count = items.length;
  }
}
