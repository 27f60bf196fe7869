import type { UIComponent } from '#engine/ui/UIComponent';
import type { UITextField } from '#engine/ui/UITextField';
import { Global } from '#framework/clock/Global';

const SHOWN_MS = 2000;

/**
 * Label with the multiplier of a lucky upgrade, which counts several times. Multipliers that follow within two seconds
 * are added up.
 */
export class CritLabel {
  private sum = 0;

  constructor(private readonly label: UIComponent & { m_txtBaoji: UITextField }) {
    label.visible = false;
  }

  /** Shows the multiplier of an upgrade. Does nothing for 0, which stands for an ordinary upgrade. */
  add(times: number): void {
    if (times <= 0) return;
    this.sum += times;
    this.label.m_txtBaoji.text = `X${this.sum}`;
    this.label.visible = true;
    Global.callLater(this.hide, SHOWN_MS, this);
  }

  hide(): void {
    Global.clearCallLater(this.hide, this);
    this.sum = 0;
    this.label.visible = false;
  }
}
