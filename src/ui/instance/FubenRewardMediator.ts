import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import type { ItemVO } from '#tables/items/ItemVO';
import { MapType } from '#tables/map/MapType';
import { updateItemSlot } from '#ui/items/itemSlots';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.FUBEN_REWARD]: FubenRewardMediator;
  }
}

/** Popup with the rewards that a fight has earned so far, or may bring. */
export class FubenRewardMediator extends screen('fubenreward', 'FubenReward', {
  hasMaskShape: true,
  includeOut: [MapType.FIELD],
}) {
  private items: readonly ItemVO[] = [];

  override afterAllReady(): void {
    this.skin.m_list.itemRenderer = (index, slot) => updateItemSlot(this.items[index], slot);
  }

  setData(items: readonly ItemVO[], description: string): void {
    this.items = items;
    this.skin.m_list.count = items.length;
    this.skin.m_txtEmpty.visible = items.length === 0;
    this.skin.m_txtDesc.text = description;
  }
}
