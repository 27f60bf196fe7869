/*
 * Shows the time left until a deadline on the server's clock and calls back once it is reached.
 * `setParams` supplies the field, format and callback before `startTick` sets the deadline. From
 * then on `onTick` works out the remainder each second, `show` writes it, and the tick removes
 * itself at zero.
 */
import { timerUtil } from '../clock/timerUtil';
import { recyclable } from '../core/recyclable';
import { type CountdownFormat, DateUtils } from './DateUtils';

/** A text field that shows a countdown. If it has `setHtmlText`, the text can contain markup. */
export interface CountdownField {
  text: string;
  setHtmlText?(text: string): void;
}

/** A label that counts down once a second by the server's clock, and calls back at zero. */
export class CountDownUtils {
  private callback: Function | null = null;
  private thisObj: unknown = null;
  private field: CountdownField | null = null;
  private format: CountdownFormat | null = null;
  private endTime = 0;

  declare recycle: () => void;

  static get(): CountDownUtils {
    return recyclable(CountDownUtils);
  }

  setParams(
    callback: Function | null,
    thisObj: unknown,
    field: CountdownField | null,
    format: CountdownFormat | null,
  ): void {
    this.callback = callback;
    this.thisObj = thisObj;
    this.field = field;
    this.format = format;
  }

  updateFormat(format: CountdownFormat): void {
    this.format = format;
  }

  startTick(length = 10_000): void {
    this.endTime = DateUtils.serverTime + length;
    timerUtil.add(1000, this.onTick, this);
    // The first text appears without a second's delay. With a length of 0 the callback runs before
    // `startTick` returns.
    this.onTick();
  }

  removeTick(): void {
    timerUtil.remove(1000, this.onTick, this);
  }

  onRecycle(): void {
    this.removeTick();
    this.setParams(null, null, null, null);
  }

  private onTick(): void {
    const left = Math.max(0, this.endTime - DateUtils.serverTime);
    this.show(left);
    if (left > 0) return;
    // Removed before the callback, so that a callback which calls `startTick` again keeps its new
    // timer.
    this.removeTick();
    this.callback?.call(this.thisObj);
  }

  private show(left: number): void {
    if (!this.field) return;
    const text = DateUtils.getCountdown(left, this.format ?? {});
    // Markup goes through `setHtmlText` only if the field has it.
    if (text.includes('<font') && this.field.setHtmlText) this.field.setHtmlText(text);
    else this.field.text = text;
  }
}
