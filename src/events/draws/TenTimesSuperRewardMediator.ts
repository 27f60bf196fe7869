import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import type { ScreenId } from '#framework/core/ScreenId';
import { AsyncPanel } from '#framework/modules/AsyncPanel';
import type { ItemVO } from '#tables/items/ItemVO';
import { updateItemSlot } from '#ui/items/itemSlots';
import { RareCardMediator } from './RareCardMediator';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.TEN_TIMES_SUPER_REWARD]: TenTimesSuperRewardMediator;
  }
}

export class TenTimesSuperRewardMediator extends RareCardMediator<
  Live<'tentimesreward', 'TenSuperReward'>
> {
  protected readonly closed = Events.SUPER_REWARD_CLOSED;

  override init(): void {
    this.view = new AsyncPanel('tentimesreward', 'TenSuperReward', { hasMaskShape: true });
  }

  protected showCard(item: ItemVO): void {
    updateItemSlot(item, this.skin.m_card.m_slot);
    this.skin.m_txtName.text = item.getName();
  }
}
