import { Core } from '#framework/core/Core';
import { showClientTips } from '#framework/tips/SystemTips';

export const BUSY = '服务器繁忙，请稍后重试';

/**
 * Claims a reward of the app or website that distributes the game, and shows the result. Returns whether it succeeded.
 */
export async function claimReward(
  name: 'getRegisterReward' | 'getAuthenticateReward' | 'getWeiDuanReward',
): Promise<boolean> {
  const { other } = globalThis.platform!;
  const { id, realname } = Core.hero!;
  const isClaimed = await other[name]!(id, Core.serverVO!.id, realname).catch(() => false);
  showClientTips(isClaimed ? '奖励已通过邮件发送，请查收' : BUSY);
  return isClaimed;
}
