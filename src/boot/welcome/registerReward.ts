import { Core } from '#framework/core/Core';
import { showClientTips } from '#framework/tips/SystemTips';
import { BUSY, claimReward } from './claimReward';

/** Claims the reward for registering, if the app or website that distributes the game offers one. */
export async function checkGetRegisterReward(): Promise<void> {
  const { other } = globalThis.platform!;
  try {
    const isThere = await other.checkRegisterReward(Core.hero!.id, Core.serverVO!.id);
    if (isThere) await claimReward('getRegisterReward');
  } catch {
    showClientTips(BUSY);
  }
}
