import { ScreenId } from '#framework/core/ScreenId';
import { openPanel } from '#framework/modules/openPanel';
import { showClientTips } from '#framework/tips/SystemTips';
import { GoalState } from '#tables/task/Goal';

/** Handles a tap on a goal's button: hands in a reached goal, or opens the screen where the player can reach it. */
export function goalAction(
  { state, linkPanel }: { state: number; linkPanel: string },
  handIn?: () => void,
): void {
  if (state === GoalState.HANDED_IN) return;
  if (state === GoalState.DONE) handIn?.();
  else if (linkPanel) openPanel(linkPanel, ScreenId.VITALITY);
  else showClientTips('请先完成主线任务');
}
