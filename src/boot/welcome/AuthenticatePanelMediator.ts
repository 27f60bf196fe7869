import { Core } from '#framework/core/Core';
import { facade, toggle } from '#framework/core/Facade';
import { screen } from '#framework/modules/screen';
import { showClientTips } from '#framework/tips/SystemTips';
import { REAL_NAME_REWARD, WEB_REWARDS } from '../ids';
import { BUSY, CLAIMED } from './registerReward';
import { Authentication, isProof, type WebKFOIconsMediator } from './WebKFOIconsMediator';

/** The reward for players who have proved who they are. */
export class AuthenticatePanelMediator extends screen('webkfo', 'AuthenticatePanel', {
  hasMaskShape: true,
}) {
  override afterAllReady(): void {
    this.skin.m_closeBtn.onClick(() => toggle(REAL_NAME_REWARD, -1));
    this.skin.m_rewardBtn.onClick(() => this.claim());
  }

  private async claim(): Promise<void> {
    const icons = facade.getMediatorSync<WebKFOIconsMediator>(WEB_REWARDS);
    if (icons?.authenticateStatus === Authentication.MISSING && !(await authenticate())) return;
    const { id, realname } = Core.hero!;
    const { other } = globalThis.platform!;
    if (await other.getAuthenticateReward!(id, Core.serverVO!.id, realname)) {
      icons?.toggleShowAuthenticateIcon(false);
      toggle(REAL_NAME_REWARD, -1);
      showClientTips(CLAIMED);
    } else showClientTips(BUSY);
  }
}

async function authenticate(): Promise<boolean> {
  try {
    if (isProof(await globalThis.platform!.other.doAuthenticate!())) return true;
    showClientTips('尚未实名认证成功');
  } catch {
    showClientTips('实名认证出错');
  }
  return false;
}
