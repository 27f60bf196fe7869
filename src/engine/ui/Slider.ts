import type { GameEvent } from '../EventDispatcher';
import type { Touch } from '../touch/Touch';
import type { Size } from './arrange';
import { UIComponent } from './UIComponent';

/**
 * A slider for whole numbers from 0 to `max`. The player drags its part `grip`, and the part `bar` is visible up to
 * there. Sends "change" when a touch has changed the value.
 */
export class Slider extends UIComponent {
  private limit = 100;
  private current = 0;

  constructor() {
    super();
    this.opaque = true;
    this.display.on('touchBegin', this.drag, this);
    this.display.on('touchMove', this.drag, this);
  }

  protected override get hearsTaps(): boolean {
    return true;
  }

  get max(): number {
    return this.limit;
  }
  set max(value: number) {
    this.limit = Math.max(0, value);
    this.value = this.current;
  }

  get value(): number {
    return this.current;
  }
  set value(value: number) {
    this.current = Math.min(this.limit, Math.max(0, Math.round(value)));
    this.invalidate();
  }

  private drag({ data }: GameEvent<Touch>): void {
    const grip = this.getChild('grip')!;
    const { x } = this.display.globalToLocal(data.stageX, data.stageY);
    const before = this.current;
    // Prevents a list behind the slider from scrolling.
    data.canTap = false;
    this.value = (this.limit * (x - grip.width / 2)) / (this.width - grip.width);
    if (this.current !== before) this.dispatch('change');
  }

  protected override layOut(width?: number, height?: number): Size {
    const size = super.layOut(width, height);
    const grip = this.getChild('grip');
    const bar = this.getChild('bar');
    const share = this.limit === 0 ? 0 : this.current / this.limit;
    if (!grip) return size;
    grip.x = Math.round((size.width - grip.width) * share);
    if (bar) {
      const seen = Math.max(0, grip.x + grip.width / 2 - bar.x);
      bar.display.mask = { x: 0, y: 0, width: seen, height: bar.height };
    }
    return size;
  }
}
