import { Core } from '#framework/core/Core';
import { showClientTips } from '#framework/tips/SystemTips';

export const CLAIMED = '奖励已通过邮件发送，请查收';
export const BUSY = '服务器繁忙，请稍后重试';

/** Claims the channel's reward for registering, if there is one. */
export async function checkGetRegisterReward(): Promise<void> {
  const { other } = globalThis.platform!;
  const { id, realname } = Core.hero!;
  const server = Core.serverVO!.id;
  try {
    if (!(await other.checkRegisterReward(id, server))) return;
    showClientTips((await other.getRegisterReward(id, server, realname)) ? CLAIMED : BUSY);
  } catch {
    showClientTips(BUSY);
  }
}
