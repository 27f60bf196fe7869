import type { UIComponent } from '#engine/ui/UIComponent';
import type { UITextField } from '#engine/ui/UITextField';
import { Global } from '#framework/clock/Global';

const SHOWN_MS = 2000;

/** Multiplier of a lucky step. The multipliers of steps that follow soon are added. */
export class CritLabel {
  private sum = 0;

  constructor(private readonly label: UIComponent & { m_txtBaoji: UITextField }) {
    label.visible = false;
  }

  /** Shows a multiplier. Does nothing for 0, which is an ordinary step. */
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
