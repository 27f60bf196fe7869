import { Core } from '#framework/core/Core';
import type { GiftDTO } from '#framework/net/messages.generated';
import { RaceModel } from './RaceModel';
import { SevenMubiaoGroup } from './SevenMubiaoGroup';

/** State of the weekly race after the opening week. */
export class UpRankModel extends RaceModel {
  /** Converts a value to text with all its digits, because the values of rivals are close. */
  override readonly writeValue = String;
  /** File names of the pictures with the titles of the ranking and of the sale. */
  jingjiBg = '';
  giftBg = '';

  get group(): SevenMubiaoGroup {
    this.curMubiao ??= new SevenMubiaoGroup();
    return this.curMubiao;
  }

  updateMubiaoSteak(): boolean {
    return this.curMubiao?.isReward ?? false;
  }

  canBuy({ curCount = 0, maxCount = 0, discount = 0 }: GiftDTO): boolean {
    return maxCount > curCount && Core.hero!.diamond >= discount;
  }

  updateGiftSteak(): boolean {
    return this.gift.some(this.canBuy);
  }

  updateSteak(): boolean {
    return this.updateMubiaoSteak() || this.updateGiftSteak();
  }
}
