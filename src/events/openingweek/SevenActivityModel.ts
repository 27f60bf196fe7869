import type { JinjieSimpleInfoDTO, MubiaoSimpleInfoDTO } from '#framework/net/messages.generated';
import { RaceModel } from './RaceModel';
import { SevenMubiaoGroup } from './SevenMubiaoGroup';

/** The opening week: each day has a race with targets and a sale. */
export class SevenActivityModel extends RaceModel {
  jingji: JinjieSimpleInfoDTO[] = [];
  /** The race that the player has opened last. */
  curJingji: JinjieSimpleInfoDTO | undefined;
  /** By day. */
  mubiao: MubiaoSimpleInfoDTO[] = [];
  rule = '';
  readonly mubiaoDetail = new Map<number, SevenMubiaoGroup>();
  curGiftDay = -1;

  groupOf(type: number): SevenMubiaoGroup {
    const group = this.mubiaoDetail.get(type) ?? new SevenMubiaoGroup();
    this.mubiaoDetail.set(type, group);
    return group;
  }

  /** Whatever isn't named has nothing to claim: at midnight the day before has expired. */
  setRewards(types: readonly number[]): void {
    for (const group of this.mubiaoDetail.values()) group.isReward = false;
    for (const type of types) this.groupOf(type).isReward = true;
  }

  updateMubiaoSteak(): boolean {
    return [...this.mubiaoDetail.values()].some(({ isReward }) => isReward);
  }

  /** The sale is no reason to light a dot each day. */
  updateGiftSteak(): boolean {
    return false;
  }

  updateSteak(): boolean {
    return this.updateMubiaoSteak() || this.updateGiftSteak();
  }
}
