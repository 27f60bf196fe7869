import { device } from '#engine/device';
import { Core } from '#framework/core/Core';
import { platformFlags } from '#framework/core/platform';

/**
 * Returns whether purchases for real money are hidden. Some platforms for mini games require it for certain players.
 */
export function isPayHidden(): boolean {
  const { iswx, isqq, isWxIOS } = platformFlags();
  if (!(iswx || isqq) || !globalThis.vq?.isVerify) return false;
  return isWxIOS || device.os === 'iOS' || Core.wxgameVersion === Core.wxgameReviewVersion;
}
