import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { oneAtATime } from '#framework/util/oneAtATime';
import { authenticate } from './authenticate';
import { claimReward } from './claimReward';
import { Authentication, type WebKFOIconsMediator } from './WebKFOIconsMediator';

/** Popup with the reward for players who have verified their identity. */
export class AuthenticatePanelMediator extends screen('webkfo', 'AuthenticatePanel', {
  hasMaskShape: true,
}) {
  override afterAllReady(): void {
    this.skin.m_closeBtn.onClick(() => this.close());
    this.skin.m_rewardBtn.onClick(oneAtATime(() => this.claim()));
  }

  private async claim(): Promise<void> {
    const icons = facade.getMediatorSync<WebKFOIconsMediator>(ScreenId.WEB_KFO_ICONS);
    if (icons?.authenticateStatus === Authentication.MISSING && !(await authenticate())) return;
    if (!(await claimReward('getAuthenticateReward'))) return;
    icons?.toggleShowAuthenticateIcon(false);
    this.close();
  }
}
