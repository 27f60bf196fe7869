import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { oneAtATime } from '#framework/util/oneAtATime';
import { claimReward } from './claimReward';

/** Popup with the reward for following the game's account, which only some platforms offer. */
export class FollowMeidator extends screen('follow', 'Follow', { hasMaskShape: true }) {
  /** Whether the player follows the account, or the platform has shown how to follow it. */
  private hasShow = false;
  private readonly claim = oneAtATime(() =>
    claimReward(ScreenId.FOLLOW, Events.FOLLOW_REWARD_CLAIMED, '关注', () =>
      globalThis.platform!.other.getSubscribeReward?.(),
    ),
  );

  override afterAllReady(): void {
    this.skin.m_btnGet.onClick(this.receive, this);
  }

  private receive(): void {
    if (!platformFlags().showFollow) return;
    const { hasSubscribed, other } = globalThis.platform!;
    if (hasSubscribed) {
      this.hasShow = true;
      this.resumed();
    } else if (other.showQr) {
      other.showQr();
      this.hasShow = true;
    }
  }

  @d_interest(Events.APP_RESUMED)
  protected resumed(): void {
    if (this.hasShow) this.claim();
  }
}
