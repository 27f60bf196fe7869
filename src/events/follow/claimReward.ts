import { dispatch, toggle } from '#framework/core/Facade';
import { showClientTips } from '#framework/tips/SystemTips';

/** Claims the platform's reward for following or sharing the game, and tells the player the outcome. */
export async function claimReward(
  screen: number,
  event: number,
  name: string,
  claim: () => unknown,
): Promise<void> {
  try {
    await claim();
  } catch (error) {
    showClientTips(error instanceof Error ? error.message : String(error));
    return;
  }
  showClientTips(`${name}奖励已通过邮件发放, 请稍候查收.`);
  toggle(screen, -1);
  dispatch(event);
}
