import { device } from '#engine/device';
import { Core } from '#framework/core/Core';
import { platformFlags } from '#framework/core/platform';

/** Hosts of mini games don't let everybody see what is sold for real money. */
export function isPayHidden(): boolean {
  const { iswx, isqq, isWxIOS } = platformFlags();
  if (!(iswx || isqq) || !globalThis.vq?.isVerify) return false;
  return isWxIOS || device.os === 'iOS' || Core.wxgameVersion === Core.wxgameReviewVersion;
}
