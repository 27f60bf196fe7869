import type { JinjieSimpleInfoDTO, MubiaoSimpleInfoDTO } from '#framework/net/messages.generated';
import { RaceModel } from './RaceModel';
import { SevenMubiaoGroup } from './SevenMubiaoGroup';

/** State of the opening week, with a race for each day. */
export class SevenActivityModel extends RaceModel {
  jingji: JinjieSimpleInfoDTO[] = [];
  /** The race that the player has opened last. */
  curJingji: JinjieSimpleInfoDTO | undefined;
  /** Targets of the races, by day. */
  mubiao: MubiaoSimpleInfoDTO[] = [];
  rule = '';
  readonly mubiaoDetail = new Map<number, SevenMubiaoGroup>();
  curGiftDay = -1;

  groupOf(type: number): SevenMubiaoGroup {
    const group = this.mubiaoDetail.get(type) ?? new SevenMubiaoGroup();
    this.mubiaoDetail.set(type, group);
    return group;
  }

  /** Marks the races with unclaimed rewards, and no others: rewards that are unclaimed at midnight expire. */
  setRewards(types: readonly number[]): void {
    for (const group of this.mubiaoDetail.values()) group.isReward = false;
    for (const type of types) this.groupOf(type).isReward = true;
  }

  updateMubiaoSteak(): boolean {
    return [...this.mubiaoDetail.values()].some(({ isReward }) => isReward);
  }

  /** Always returns false: the daily sale has no red dot. */
  updateGiftSteak(): boolean {
    return false;
  }

  updateSteak(): boolean {
    return this.updateMubiaoSteak() || this.updateGiftSteak();
  }
}
