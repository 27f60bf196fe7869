import type { MubiaoDetailInfoDTO } from '#framework/net/messages.generated';
import { withoutNulls } from '#framework/values/lists';
import { RewardState } from '#tables/event/RewardState';
import { byState, showClaimed } from '../frame/rewards';

/** The targets of a race, with how far the hero has come. */
export class SevenMubiaoGroup {
  type = 0;
  day = 0;
  /** What they ask for; "{0}" stands for how much. */
  instructions = '';
  val = 0;
  /** The name of its title picture. */
  bg = '';
  dtos: MubiaoDetailInfoDTO[] = [];
  /** One of them can be claimed. */
  isReward = false;

  take(targets: readonly (MubiaoDetailInfoDTO | null)[] | undefined): void {
    this.dtos = withoutNulls(targets);
    this.sort();
  }

  /** Shows what a claimed target has brought. */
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
