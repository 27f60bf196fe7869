import { getTween, removeTweens } from '../time/Tween';
import type { Size } from './arrange';
import { Clip } from './Clip';
import type { BarProps } from './layout';
import { UIComponent } from './UIComponent';
import type { UIObject } from './UIObject';

/**
 * A bar that shows a value. Its part `bar` is cut off horizontally and `barV` vertically, `ani` shows the animation
 * picture for the value, and `title` shows the value as text.
 */
export class ProgressBar extends UIComponent {
  titleType: Required<BarProps>['titleType'] = 'percent';
  /** Whether the bar fills from right to left, or from bottom to top. */
  reverse = false;
  /** Returns the text for a value. It replaces the standard title. */
  showDes: ((value: number, max: number) => unknown) | undefined;

  private limit = 100;
  private current = 0;
  /** Displayed value, which differs from the real one while the bar moves. */
  private readonly seen = { value: 0 };

  get max(): number {
    return this.limit;
  }
  set max(value: number) {
    this.limit = value;
    this.update(this.current);
  }

  get value(): number {
    return this.current;
  }
  set value(value: number) {
    removeTweens(this.seen);
    this.current = value;
    this.seen.value = value;
    this.update(value);
  }

  /** Animates the bar from its present value to another one. */
  tweenTo(value: number, seconds: number): void {
    removeTweens(this.seen);
    this.current = value;
    const onStep = () => this.tweenUpdate(this.seen.value);
    getTween(this.seen, { onStep }).to({ value }, seconds * 1000);
  }

  update(value: number): void {
    this.showTitle(value);
    this.showBars(value);
    this.describe(value);
  }

  tweenUpdate(value: number): void {
    if (this.showDes) this.describe(value);
    else this.showTitle(value);
    this.showBars(value);
  }

  override ready(): void {
    this.update(this.current);
  }

  protected override layOut(width?: number, height?: number): Size {
    const size = super.layOut(width, height);
    this.showBars(this.seen.value);
    return size;
  }

  private describe(value: number): void {
    this.showDes?.(Math.round(value), Math.round(this.limit));
  }

  private showTitle(value: number): void {
    const now = Math.round(value);
    const max = Math.round(this.limit);
    const texts = {
      percent: `${this.share(value, 100)}%`,
      value: `${now}`,
      max: `${max}`,
      both: `${now}/${max}`,
    };
    this.title = texts[this.titleType];
  }

  private showBars(value: number): void {
    const bar = this.getChild('bar');
    const barV = this.getChild('barV');
    const ani = this.getChild('ani');
    if (bar) this.cut(bar, this.share(value, bar.width), bar.height);
    if (barV) this.cut(barV, barV.width, this.share(value, barV.height));
    if (ani instanceof Clip) ani.frame = this.share(value, 100);
  }

  /** Cuts the bar off instead of stretching it, so that its ends and pictures keep their shape. */
  private cut(bar: UIObject, width: number, height: number): void {
    const isWhole = width === bar.width && height === bar.height;
    const x = this.reverse ? bar.width - width : 0;
    const y = this.reverse ? bar.height - height : 0;
    bar.display.mask = isWhole ? null : { x, y, width, height };
  }

  private share(value: number, whole: number): number {
    const ratio = this.limit === 0 ? 0 : Math.min(1, Math.max(0, value / this.limit));
    return Math.round(whole * ratio);
  }

  override dispose(): void {
    removeTweens(this.seen);
    super.dispose();
  }
}
