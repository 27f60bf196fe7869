import type { ChargeOrder } from '#boot/adapter/GamePlatform';
import { device } from '#engine/device';
import { Core } from '../core/Core';
import { platformFlags } from '../core/platform';
import { vqlog } from '../log/log';
import { showClientTips } from '../tips/SystemTips';
import { upperLayers } from '../upperLayers';

/** Id of a channel that shows the result of payments itself. */
const REPORTING_CHANNEL = 7110;

/**
 * Starts a purchase for real money. The types are 1 top-up, 2 privilege card, 3 growth fund, 4 first top-up, 5
 * super-value gift, 6 paid gift bag, 7 festival card. The server delivers the goods to the feature that sells them.
 */
export function excutePayWay(
  rmb: number,
  goodsId: string | number,
  name: string,
  type = 1,
  subType = 1,
): void {
  const { isDev, iswx, isqq, isBaidu, isWxIOS } = platformFlags();
  if (!isPayOpen() && !isDev) {
    showClientTips('充值服务维护中， 请稍候再试.');
    return;
  }
  if ((iswx || isqq || isBaidu) && (isWxIOS || device.os === 'iOS')) {
    const message = '受苹果政策影响，iOS暂时未开放充值,请用户换安卓手机登录，为该角色充值';
    upperLayers.showAlert({ message, okLabel: '确定', showNo: true });
    return;
  }
  if (globalThis.platform!.isOrdering) {
    showClientTips('正在发起支付，请稍候');
    return;
  }
  pay({ goodsId, rmb, type, name, subType, uid: Core.hero!.id, sid: Core.serverVO!.id });
}

function isPayOpen(): boolean {
  const settings = globalThis.vq?.gg?.basecfg;
  return settings ? Boolean(settings.openPay) : true;
}

function pay(data: ChargeOrder): void {
  const adapter = globalThis.platform!;
  vqlog('charge', 'begin', { ...data });
  adapter.pay({
    data,
    success() {
      if (adapter.vqChannelId !== REPORTING_CHANNEL) showClientTips('支付成功');
      vqlog('charge', 'success', { ...data });
    },
    fail(error) {
      if (error.tipMessage) showClientTips(error.tipMessage);
      vqlog('charge', 'error', { ...data, err: error });
    },
  });
}
