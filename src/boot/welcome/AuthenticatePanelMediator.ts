import { Core } from '#framework/core/Core';
import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { showClientTips } from '#framework/tips/SystemTips';
import { BUSY, CLAIMED } from './registerReward';
import { Authentication, isProof, type WebKFOIconsMediator } from './WebKFOIconsMediator';

/** The reward for players who have proved who they are. */
export class AuthenticatePanelMediator extends screen('webkfo', 'AuthenticatePanel', {
  hasMaskShape: true,
}) {
  override afterAllReady(): void {
    this.skin.m_closeBtn.onClick(() => this.close());
    this.skin.m_rewardBtn.onClick(() => this.claim());
  }

  private async claim(): Promise<void> {
    const icons = facade.getMediatorSync<WebKFOIconsMediator>(ScreenId.WEB_KFO_ICONS);
    if (icons?.authenticateStatus === Authentication.MISSING && !(await authenticate())) return;
    const { id, realname } = Core.hero!;
    const { other } = globalThis.platform!;
    if (await other.getAuthenticateReward!(id, Core.serverVO!.id, realname)) {
      icons?.toggleShowAuthenticateIcon(false);
      this.close();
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
