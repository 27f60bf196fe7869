import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { VitalityDB } from '#tables/task/VitalityDB';
import { updateItemSlot } from '#ui/items/itemSlots';
import { showAniEffect } from '#world/render/showAniEffect';
import type { VitalitySkin } from './RoadPage';
import { VitalityModel } from './VitalityModel';

/** Number of daily points that fills the bar. */
export const MOST_POINTS = 120;
/** Position of the glow: the centre of a box. */
const GLOW = { x: 44, y: 44 };

/** Reward boxes on the bar of daily points. Claimable ones glow. */
export class DailyBoxes {
  private readonly buttons: readonly VitalitySkin['m_box0'][];
  private readonly glows: number[] = [];

  constructor({ m_box0, m_box1, m_box2, m_box3, m_pointBar }: VitalitySkin) {
    this.buttons = [m_box0, m_box1, m_box2, m_box3];
    for (const [index, button] of this.buttons.entries()) {
      const { activityValue } = this.rewards[index]!;
      const way = Math.floor((m_pointBar.width * activityValue) / MOST_POINTS);
      button.setProp('x', m_pointBar.place.x! + way - 5);
      button.m_txtPoints.text = String(activityValue);
      button.m_item.onClick(() => this.claim(index));
    }
  }

  private get rewards() {
    return singleton(VitalityDB).getRewards();
  }

  show(): void {
    const model = singleton(VitalityModel);
    for (const [index, button] of this.buttons.entries()) {
      const box = this.rewards[index]!;
      const isClaimable = model.isClaimable(box);
      const item = singleton(GoodsConfigParse).getItemVOByArr(box.itemOrder[0]!);
      updateItemSlot(item, button.m_item, { effect: false, tips: !isClaimable });
      button.m_txtName.text = item?.getName() ?? '';
      button.m_got.visible = model.isClaimed(box);
      this.glow(index, isClaimable);
    }
  }

  hide(): void {
    for (const index of this.buttons.keys()) this.glow(index, false);
  }

  private glow(index: number, isOn: boolean): void {
    const { display } = this.buttons[index]!.m_item;
    const options = { parent: display, ...GLOW, loop: -1 };
    this.glows[index] = showAniEffect(isOn, this.glows[index] ?? 0, 'dailyreward', options);
  }

  private claim(index: number): void {
    const box = this.rewards[index]!;
    if (!singleton(VitalityModel).isClaimable(box)) return;
    getProxySync(ServiceId.VITALITY)?.getActivityReward_C2S({ rewardId: box.id });
  }
}
