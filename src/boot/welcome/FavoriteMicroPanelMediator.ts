import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { traceRelease } from '#framework/log/log';
import { screen } from '#framework/modules/screen';
import { showClientTips } from '#framework/tips/SystemTips';
import { oneAtATime } from '#framework/util/oneAtATime';
import { claimReward } from './claimReward';
import type { WebKFOIconsMediator } from './WebKFOIconsMediator';

/** Popup with the reward for players who have installed the game's client. */
export class FavoriteMicroPanelMediator extends screen('webkfo', 'FavoriteMicroPanel', {
  hasMaskShape: true,
}) {
  override afterAllReady(): void {
    this.skin.m_closeBtn.onClick(() => this.close());
    this.skin.m_downBtn.onClick(oneAtATime(download));
    this.skin.m_rewardBtn.onClick(oneAtATime(() => this.claim()));
  }

  override awake(): void {
    const canClaim = getIcons()?.weiDuanStatus === 1;
    this.skin.m_downBtn.visible = !canClaim;
    this.skin.m_rewardBtn.visible = canClaim;
  }

  private async claim(): Promise<void> {
    if (!(await claimReward('getWeiDuanReward'))) return;
    getIcons()?.toggleShowFavoriteIcon(false);
    this.close();
  }
}

const getIcons = () => facade.getMediatorSync<WebKFOIconsMediator>(ScreenId.WEB_KFO_ICONS);

async function download(): Promise<void> {
  try {
    if (await globalThis.platform!.other.doDownWeiDuan!()) showClientTips('请登录微端领取奖励');
  } catch (error) {
    traceRelease(`doDownWeiDuan: ${error}`);
  }
}
