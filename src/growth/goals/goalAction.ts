import { ScreenId } from '#framework/core/ScreenId';
import { openPanel } from '#framework/modules/openPanel';
import { showClientTips } from '#framework/tips/SystemTips';
import { GoalState } from '#tables/task/Goal';

/** Returns the action of a goal's button: hands it in, or opens the screen where it can be reached. */
export function goalAction(
  { state, linkPanel }: { state: number; linkPanel: string },
  handIn?: () => void,
): void {
  if (state === GoalState.HANDED_IN) return;
  if (state === GoalState.DONE) handIn?.();
  else if (linkPanel) openPanel(linkPanel, ScreenId.VITALITY);
  else showClientTips('请先完成主线任务');
}
