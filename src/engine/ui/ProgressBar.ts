import { getTween, removeTweens } from '../time/Tween';
import type { Size } from './arrange';
import { Clip } from './Clip';
import type { BarProps } from './layout';
import { UIComponent } from './UIComponent';
import type { UIObject } from './UIObject';

/**
 * Shows how much of something there is. Its part `bar` is seen from the left up to the value, `barV` from the top,
 * the clip `ani` plays along, and `title` says it.
 */
export class ProgressBar extends UIComponent {
  titleType: Required<BarProps>['titleType'] = 'percent';
  /** The parts fill up from their other end. */
  reverse = false;
  /** Describes the value in place of the title. */
  showDes: ((value: number, max: number) => unknown) | undefined;

  private limit = 100;
  private current = 0;
  /** What is seen at the moment, while the bar runs. */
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

  /** Lets the bar run to a value. */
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

  /** The bar is cut, not stretched, so that its ends and pictures keep their shape. */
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
