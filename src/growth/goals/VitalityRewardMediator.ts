import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { AchieveGoalsDB } from '#tables/task/AchieveGoalsDB';
import { updateItemSlot } from '#ui/items/itemSlots';

/** Dialogue that lists all rewards for achievement points. */
export class VitalityRewardMediator extends screen('vitality', 'VitalityReward', {
  hasMaskShape: true,
  hideByClieckOutSelf: true,
}) {
  override afterAllReady(): void {
    const { reward } = singleton(AchieveGoalsDB);
    this.skin.m_list.itemRenderer = (index, item) => {
      const { name, levelStar, activityValue, itemOrder } = reward[index]!;
      item.m_txtName.text = name;
      item.m_stars.count = levelStar;
      item.m_txtPoints.text = `${activityValue}点`;
      updateItemSlot(singleton(GoodsConfigParse).getItemVOByArr(itemOrder[0]!), item.m_item);
    };
    this.skin.m_list.count = reward.length;
  }
}
