import { EventDispatcher } from '../EventDispatcher';
import { flows, type Placed, placeProps, reachesAcross, type Size } from './arrange';
import type { Group } from './Group';
import type { Flow, Place } from './layout';
import type { UIComponent } from './UIComponent';

/**
 * Base of everything in a component: visible objects, and boxes that position them. All coordinates are relative to the
 * component, however deep a part is nested in boxes.
 */
export abstract class Part extends EventDispatcher implements Placed {
  name = '';
  /** Data that screens attach to the part. */
  data: any;
  parent: UIComponent | null = null;
  /** The innermost box around the part; null if the component contains it directly. */
  box: Group | null = null;
  place: Readonly<Place & Flow> = {};
  readonly fixed: { x?: number; y?: number; w?: number; h?: number } = {};
  /** Whether a box around the part is hidden. */
  protected boxHidden = false;
  protected boxAlpha = 1;
  protected readonly spot = { x: 0, y: 0, width: 0, height: 0 };
  private hasOwnPlace = false;
  private shown = true;
  private opacity = 1;

  get x(): number {
    this.settle();
    return this.spot.x;
  }
  set x(value: number) {
    this.fixed.x = value;
    this.moved(value, this.spot.y);
  }

  get y(): number {
    this.settle();
    return this.spot.y;
  }
  set y(value: number) {
    this.fixed.y = value;
    this.moved(this.spot.x, value);
  }

  /** Width of the part, not multiplied by its own scale. */
  get width(): number {
    this.settle();
    return this.spot.width;
  }
  set width(value: number) {
    this.setSize(value, undefined);
  }

  get height(): number {
    this.settle();
    return this.spot.height;
  }
  set height(value: number) {
    this.setSize(undefined, value);
  }

  /** Sets the size. If the width or height is undefined, it does not change. */
  setSize(width: number | undefined, height: number | undefined): void {
    const { fixed } = this;
    if ((width ?? fixed.w) === fixed.w && (height ?? fixed.h) === fixed.h) return;
    if (width !== undefined) fixed.w = width;
    if (height !== undefined) fixed.h = height;
    this.sizeChanged();
  }

  get visible(): boolean {
    return this.shown;
  }
  set visible(value: boolean) {
    if (value === this.shown) return;
    this.shown = value;
    this.lookChanged();
    if (flows(this)) this.parent?.invalidate(this);
  }

  get alpha(): number {
    return this.opacity;
  }
  set alpha(value: number) {
    if (value === this.opacity) return;
    this.opacity = value;
    this.lookChanged();
  }

  get hidden(): boolean {
    return !this.shown;
  }

  get wraps(): boolean {
    return false;
  }

  /**
   * Empty width in pixels on each side of a screen that is wider than its layout: the content stays in a column in the
   * middle. Parts that fill the whole width pass this value on to their own parts.
   */
  get sideRoom(): number {
    return reachesAcross(this.place) ? ((this.box ?? this.parent)?.sideRoom ?? 0) : 0;
  }

  /** Applies the visibility and opacity of the surrounding box to the part. */
  followBox(hidden: boolean, alpha: number): void {
    this.boxHidden = hidden;
    this.boxAlpha = alpha;
    this.lookChanged();
  }

  /**
   * Sets a property as if it came from the layout. This replaces a position that code has set before. An `x` set in
   * this way is relative to the part's box, so it is also right on wide pages.
   */
  setProp(prop: string, value: unknown): void {
    if (this.isPlaceProp(prop)) {
      this.ownPlace()[prop] = value;
      delete this.fixed[prop as 'x'];
      this.parent?.invalidate(this);
    } else if (prop === 'show') this.visible = value as boolean;
    else (this as unknown as Record<string, unknown>)[prop] = value;
  }

  /**
   * Returns the part's own copy of its layout properties, which all parts made from the same description share at
   * first. Motions write to this copy every frame.
   */
  private ownPlace(): Record<string, unknown> {
    if (!this.hasOwnPlace) this.place = { ...this.place };
    this.hasOwnPlace = true;
    return this.place as Record<string, unknown>;
  }

  abstract measure(width?: number): Size;

  put(x: number, y: number, width: number, height: number): void {
    const { spot } = this;
    const resized = width !== spot.width || height !== spot.height;
    spot.x = x;
    spot.y = y;
    spot.width = width;
    spot.height = height;
    if (resized) this.resized();
  }

  protected isPlaceProp(prop: string): boolean {
    return placeProps.has(prop);
  }

  /** Updates the layout on which this part's position depends. Without a parent, the part has its preferred size. */
  protected settle(): void {
    if (this.parent) {
      this.parent.settleLayout();
      return;
    }
    const { fixed, spot } = this;
    const own = this.measure(fixed.w);
    this.put(spot.x, spot.y, fixed.w ?? own.width, fixed.h ?? own.height);
  }

  /** To be called when the preferred size has changed. Returns whether the part will be positioned again. */
  protected ownSizeChanged(): boolean {
    if (!this.parent || this.isSized()) return false;
    this.parent.invalidate(this);
    return true;
  }

  /** Returns whether the layout or code determines both width and height, so that the content does not matter. */
  isSized(): boolean {
    const { fixed, place } = this;
    const isWide = fixed.w ?? place.w ?? (place.x === undefined ? undefined : place.right);
    const isHigh = fixed.h ?? place.h ?? (place.y === undefined ? undefined : place.bottom);
    return Boolean(place.cover) || (Number.isFinite(isWide) && Number.isFinite(isHigh));
  }

  /** Called after `x` or `y` of the part has been set. */
  protected abstract moved(x: number, y: number): void;

  protected sizeChanged(): void {
    if (this.parent) this.parent.invalidate(this);
    else this.settle();
  }

  protected resized(): void {}

  protected abstract lookChanged(): void;
}
