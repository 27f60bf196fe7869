import { ScreenId } from '#framework/core/ScreenId';
import { openPanel } from '#framework/modules/openPanel';
import { showClientTips } from '#framework/tips/SystemTips';
import { GoalState } from '#tables/task/Goal';

/** What the button of a goal does: hand it in, or lead to where it can be done. */
export function goalAction(
  { state, linkPanel }: { state: number; linkPanel: string },
  handIn?: () => void,
): void {
  if (state === GoalState.HANDED_IN) return;
  if (state === GoalState.DONE) handIn?.();
  else if (linkPanel) openPanel(linkPanel, ScreenId.VITALITY);
  else showClientTips('请先完成主线任务');
}
