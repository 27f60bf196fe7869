import type { MubiaoDetailInfoDTO } from '#framework/net/messages.generated';
import { withoutNulls } from '#framework/values/lists';
import { RewardState } from '#tables/event/RewardState';
import { byState, showClaimed } from '../frame/rewards';

/** Targets of a race with the hero's progress. */
export class SevenMubiaoGroup {
  type = 0;
  day = 0;
  /** Text that explains a target. "{0}" stands for the value that the hero has to reach. */
  instructions = '';
  val = 0;
  /** File name of the picture with the race's title. */
  bg = '';
  dtos: MubiaoDetailInfoDTO[] = [];
  /** Whether the hero can claim the reward of a target. */
  isReward = false;

  take(targets: readonly (MubiaoDetailInfoDTO | null)[] | undefined): void {
    this.dtos = withoutNulls(targets);
    this.sort();
  }

  /** Marks a target as claimed and shows its reward. */
  claimed(id: number, state: number): void {
    const target = this.dtos.find((each) => each.id === id);
    if (target) {
      target.state = state;
      showClaimed(target.reward);
    }
    this.sort();
  }

  private sort(): void {
    this.dtos.sort(byState);
    this.isReward = this.dtos.some(({ state }) => state === RewardState.READY);
  }
}
