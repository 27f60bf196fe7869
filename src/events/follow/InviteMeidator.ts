import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { claimReward } from './claimReward';

/** A reward for those who share the game. Only some channels have it. */
export class InviteMeidator extends screen('invite', 'Invite', { hasMaskShape: true }) {
  /** The player has come back from sharing. */
  private hasShow = false;

  override afterAllReady(): void {
    this.skin.m_btnGet.onClick(() =>
      claimReward(ScreenId.INVITE, Events.SHARE_REWARD_CLAIMED, '分享', () =>
        globalThis.platform!.other.getShareReward?.(),
      ),
    );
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
