import type { Button } from '#engine/ui/Button';

/** The parts of a panel beside a fight that can be folded, so that the player sees what lies under it. */
interface Foldable {
  m_show: { visible: boolean };
  m_btnHide: Button;
  /** What is left of it, with the button that brings it back. */
  m_hide: { visible: boolean };
  m_btnShow: Button;
}

/** Once after each load. */
export function letFold(panel: Foldable): void {
  panel.m_btnHide.onClick(() => fold(panel, true));
  panel.m_btnShow.onClick(() => fold(panel, false));
}

export function fold({ m_show, m_btnHide, m_hide }: Foldable, isFolded: boolean): void {
  m_show.visible = m_btnHide.visible = !isFolded;
  m_hide.visible = isFolded;
}
