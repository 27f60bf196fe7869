import type { Button } from '#engine/ui/Button';

/** Parts of a foldable panel beside a fight. */
interface Foldable {
  m_show: { visible: boolean };
  m_btnHide: Button;
  /** Remaining part of a folded panel, with the button that opens it again. */
  m_hide: { visible: boolean };
  m_btnShow: Button;
}

/** Makes a panel foldable. To be called once after each load. */
export function letFold(panel: Foldable): void {
  panel.m_btnHide.onClick(() => fold(panel, true));
  panel.m_btnShow.onClick(() => fold(panel, false));
}

export function fold({ m_show, m_btnHide, m_hide }: Foldable, isFolded: boolean): void {
  m_show.visible = m_btnHide.visible = !isFolded;
  m_hide.visible = isFolded;
}
