import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { oneAtATime } from '#framework/util/oneAtATime';
import { claimReward } from './claimReward';

/** Popup with the reward for sharing the game, which only some platforms offer. */
export class InviteMeidator extends screen('invite', 'Invite', { hasMaskShape: true }) {
  /** Whether the player has come back from sharing. */
  private hasShow = false;

  override afterAllReady(): void {
    const claim = () =>
      claimReward(ScreenId.INVITE, Events.SHARE_REWARD_CLAIMED, '分享', () =>
        globalThis.platform!.other.getShareReward?.(),
      );
    this.skin.m_btnGet.onClick(oneAtATime(claim));
  }

  override awake(): void {
    this.skin.m_btnGet.visible = this.hasShow;
    this.skin.m_arrow.visible = !this.hasShow;
  }

  @d_interest(Events.APP_RESUMED)
  protected resumed(): void {
    this.hasShow = true;
    this.awake();
  }
}
