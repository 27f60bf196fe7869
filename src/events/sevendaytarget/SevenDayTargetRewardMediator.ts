import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { ActSevBoxDTO } from '#framework/net/messages.generated';
import { UBB } from '#framework/text/UBB';
import { showRewards } from '../frame/rewards';
import { SevenDayTargetModel } from './SevenDayTargetModel';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.SEVEN_DAY_TARGET_REWARD]: SevenDayTargetRewardMediator;
  }
}

const RED = 0xdd4a32;

/** Popup with the contents of a box and the points that it needs. */
export class SevenDayTargetRewardMediator extends screen('sevendaytarget', 'SevenDayReward', {
  hasMaskShape: true,
}) {
  updateView({ item, score }: ActSevBoxDTO): void {
    const own = singleton(SevenDayTargetModel).score;
    const progress = UBB.color(`(${own}/${score})`, RED);
    this.skin.m_txt_txt.text = `积分到达${UBB.color(String(score), RED)}.可领取:${progress}`;
    showRewards(this.skin.m_list, item);
  }
}
