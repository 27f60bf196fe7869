import type { Button } from '#engine/ui/Button';
import type { ProgressBar } from '#engine/ui/ProgressBar';
import type { UITextField } from '#engine/ui/UITextField';

/** A dialog whose layout is made from `pillDialog`. */
interface PillDialog {
  m_txtCount: UITextField;
  m_txtNum: UITextField;
  m_bar: ProgressBar;
  m_btnTunshi1: Button;
  m_btnTunshi2: Button;
}

interface Pills {
  owned: number;
  eaten: number;
  /** How many may be eaten at present. */
  most: number;
}

/** How many pills there are and how many are eaten, with a dot while they can be fed. */
export function showPills(skin: PillDialog, { owned, eaten, most }: Pills, hasDot: boolean): void {
  skin.m_txtCount.text = `拥有数量：${owned}`;
  skin.m_txtNum.text = `${eaten}/${most}`;
  skin.m_bar.max = most;
  skin.m_bar.value = eaten;
  for (const button of [skin.m_btnTunshi1, skin.m_btnTunshi2]) {
    button.enabled = eaten < most;
    button.isShowRedPoint(hasDot);
  }
}
