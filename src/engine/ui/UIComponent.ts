import type { DisplayObject } from '../display/DisplayObject';
import { reportOnce } from '../faults';
import type { Rectangle } from '../geometry';
import { arrange, type Size } from './arrange';
import type { Controller } from './Controller';
import type { Group } from './Group';
import type { Flow, Place } from './layout';
import type { Part } from './Part';
import type { Transition } from './Transition';
import { UIObject } from './UIObject';
import { UITextField } from './UITextField';

/**
 * Components whose layout is outdated, each with the boxes that must be arranged again, or null for the whole
 * component.
 */
const outdated = new Map<UIComponent, Set<Group> | null>();

/**
 * Maximum number of times in a frame that changed components are positioned. Each time may change the sizes of others.
 * Components that are still outdated then wait for the next frame.
 */
const MAX_ROUNDS = 20;

/** Positions the parts of all changed components. */
export function settleAll(): void {
  for (let round = 0; round < MAX_ROUNDS && outdated.size > 0; round++) {
    for (const component of [...outdated.keys()]) {
      try {
        component.settleLayout();
      } catch (error) {
        outdated.delete(component);
        reportOnce(component, error);
      }
    }
  }
}

/**
 * An object made of parts: a screen, a row of a list, a button. Its parts named `m_…` are members. A component without
 * a parent sends "resize" when its size has changed.
 */
export class UIComponent extends UIObject {
  protected readonly drawn: UIObject[] = [];
  /** Objects and boxes that the component positions directly. */
  readonly parts: Part[] = [];
  readonly controllers: Controller[] = [];
  readonly transitions: Transition[] = [];
  /** Default size and flow of the component. */
  frame: Readonly<Place & Flow> = {};
  private takesAllTouches = false;
  private ownSideRoom = 0;
  /** Size of the component when it was last measured, and the width for which it was measured. */
  private readonly arranged = {
    askedWidth: undefined as number | undefined,
    width: -1,
    height: -1,
  };

  constructor(display?: DisplayObject) {
    super(display);
    this.pivot = [0, 0];
  }

  override get wraps(): boolean {
    return this.fitsContent;
  }

  /** All objects that the component displays, without the boxes that position them, in drawing order. */
  get children(): readonly UIObject[] {
    return this.drawn;
  }

  /** Called when all parts and their properties exist. */
  ready(): void {}

  addPart(part: UIObject): void {
    part.parent = this;
    this.drawn.push(part);
    this.display.addChild(part.display);
  }

  /** Returns a child by its name, without the prefix `m_` of members. */
  getChild(name: string): UIObject | undefined {
    return this.children.find((child) => child.name === name);
  }

  /** Text of the part `title`. */
  get title(): string {
    return this.titleObject?.text ?? '';
  }
  set title(value: string) {
    if (this.titleObject) this.titleObject.text = value;
  }

  get titleObject(): UITextField | undefined {
    const title = this.getChild('title');
    return title instanceof UITextField ? title : undefined;
  }

  /** Whether the component receives touches that miss all its parts. */
  get opaque(): boolean {
    return this.takesAllTouches;
  }
  set opaque(value: boolean) {
    this.takesAllTouches = value;
    this.fitHitArea();
  }

  // ---- layout

  override get sideRoom(): number {
    return this.parent ? super.sideRoom : this.ownSideRoom;
  }
  /** Empty width in pixels on each side of the middle column, for a screen that is wider than its layout. */
  override set sideRoom(value: number) {
    if (value === this.ownSideRoom) return;
    this.ownSideRoom = value;
    this.invalidate();
  }

  /** Requests a new layout after a change of a part. Only parts that can depend on it are positioned again. */
  invalidate(part?: Part): void {
    const stale = outdated.get(this);
    if (stale === null) return;
    let box = part?.box;
    while (box && !box.isSized()) box = box.box;
    if (box) outdated.set(this, (stale ?? new Set()).add(box));
    else {
      outdated.set(this, null);
      if (this.fitsContent) this.ownSizeChanged();
    }
  }

  override settleLayout(): void {
    if (outdated.size === 0) return;
    this.parent?.settleLayout();
    const stale = outdated.get(this);
    if (stale) this.layOutBoxes(stale);
    else if (stale === undefined) return;
    else if (this.parent) this.layOut(this.spot.width, this.spot.height);
    else this.layOutRoot();
  }

  override measure(width = this.ownWidth): Size {
    const height = this.ownHeight;
    if (width !== undefined && height !== undefined) return { width, height };
    const isKnown = width === this.arranged.askedWidth && !outdated.has(this);
    if (!isKnown) Object.assign(this.arranged, this.layOut(width, height), { askedWidth: width });
    return this.arranged;
  }

  protected override settle(): void {
    if (this.parent) this.parent.settleLayout();
    else this.settleLayout();
  }

  protected override sizeChanged(): void {
    if (this.parent) this.parent.invalidate();
    else this.invalidate();
  }

  protected override resized(): void {
    const { arranged, spot } = this;
    if (arranged.width !== spot.width || arranged.height !== spot.height) {
      outdated.set(this, null);
    }
    super.resized();
    if (!this.parent) this.dispatch('resize');
  }

  /** Positions the parts. If the width or height is undefined, it becomes as large as the parts need. */
  protected layOut(width?: number, height?: number): Size {
    outdated.delete(this);
    const { frame: place, parts: members, sideRoom } = this;
    return arrange({ place, members, sideRoom }, width, height);
  }

  private layOutBoxes(boxes: Iterable<Group>): void {
    outdated.delete(this);
    for (const box of boxes) box.layOut();
  }

  private layOutRoot(): void {
    const { fixed, spot } = this;
    const size = this.layOut(fixed.w ?? this.ownWidth, fixed.h ?? this.ownHeight);
    this.put(spot.x, spot.y, size.width, size.height);
    outdated.delete(this);
  }

  private get ownWidth(): number | undefined {
    return this.frame.w as number | undefined;
  }

  private get ownHeight(): number | undefined {
    return this.frame.h as number | undefined;
  }

  /** Whether the content determines the size of the component. */
  private get fitsContent(): boolean {
    return this.ownWidth === undefined || this.ownHeight === undefined;
  }

  protected override ownHitArea(): Rectangle | null {
    const { width, height } = this.spot;
    return this.takesAllTouches ? { x: 0, y: 0, width, height } : null;
  }

  override dispose(): void {
    for (const child of this.drawn) child.dispose();
    for (const transition of this.transitions) transition.stop();
    outdated.delete(this);
    super.dispose();
  }
}
