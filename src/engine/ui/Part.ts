import { EventDispatcher } from '../EventDispatcher';
import { flows, type Placed, placeProps, reachesAcross, type Size } from './arrange';
import type { Group } from './Group';
import type { Flow, Place } from './layout';
import type { UIComponent } from './UIComponent';

/**
 * What a component consists of: objects, and the boxes that place them. All coordinates count from the component's
 * corner, however deep a part stands in boxes.
 */
export abstract class Part extends EventDispatcher implements Placed {
  name = '';
  /** Whatever code wants to keep here. */
  data: any;
  parent: UIComponent | null = null;
  /** The innermost box around the part, if it does not stand in the component directly. */
  box: Group | null = null;
  place: Readonly<Place & Flow> = {};
  readonly fixed: { x?: number; y?: number; w?: number; h?: number } = {};
  /** The box around the part does not show. */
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

  /** Before the part's own scale. */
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

  /** An undefined side stays as it is. */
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

  /** What fills a page from side to side keeps its own parts to the page's column, too. */
  get sideRoom(): number {
    return reachesAcross(this.place) ? ((this.box ?? this.parent)?.sideRoom ?? 0) : 0;
  }

  /** Takes over what the box around the part does to its members. */
  followBox(hidden: boolean, alpha: number): void {
    this.boxHidden = hidden;
    this.boxAlpha = alpha;
    this.lookChanged();
  }

  /**
   * Takes a value from the layout; the place is the layout's again, even if code has written it. Code that places parts of
   * a page says `x` this way: it counts from the part's box, which stands elsewhere on wide pages.
   */
  setProp(prop: string, value: unknown): void {
    if (this.isPlaceProp(prop)) {
      this.ownPlace()[prop] = value;
      delete this.fixed[prop as 'x'];
      this.parent?.invalidate(this);
    } else if (prop === 'show') this.visible = value as boolean;
    else (this as unknown as Record<string, unknown>)[prop] = value;
  }

  /** What the layout says is shared by all parts that are made from it. Motions write to the same copy every frame. */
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

  /** Finishes the layout that this part's place depends on. Without a parent it is as large as it likes. */
  protected settle(): void {
    if (this.parent) {
      this.parent.settleLayout();
      return;
    }
    const { fixed, spot } = this;
    const own = this.measure(fixed.w);
    this.put(spot.x, spot.y, fixed.w ?? own.width, fixed.h ?? own.height);
  }

  /** To be called when the part would like to be of another size. Gives whether it will be placed anew. */
  protected ownSizeChanged(): boolean {
    if (!this.parent || this.isSized()) return false;
    this.parent.invalidate(this);
    return true;
  }

  /** Whether the layout or code gives both sides, whatever the part holds. */
  isSized(): boolean {
    const { fixed, place } = this;
    const isWide = fixed.w ?? place.w ?? (place.x === undefined ? undefined : place.right);
    const isHigh = fixed.h ?? place.h ?? (place.y === undefined ? undefined : place.bottom);
    return Boolean(place.cover) || (Number.isFinite(isWide) && Number.isFinite(isHigh));
  }

  /** Code has moved the part. */
  protected abstract moved(x: number, y: number): void;

  protected sizeChanged(): void {
    if (this.parent) this.parent.invalidate(this);
    else this.settle();
  }

  protected resized(): void {}

  protected abstract lookChanged(): void;
}
