import type { DisplayObject } from '../display/DisplayObject';
import type { Stage } from '../display/Stage';
import { ticker } from '../time/ticker';
import { Touch } from './Touch';

const SECOND_TAP = { ms: 400, distance: 40 };

interface Contact {
  touch: Touch;
  /** Object on which the touch began. Moves and the end are sent to it, wherever the finger is by then. */
  target: DisplayObject;
  /** The target and all its parents up to the stage. They receive events even after they were removed. */
  branch: DisplayObject[];
}

/**
 * Converts pointer events on the canvas to "touchBegin", "touchMove", "touchEnd" and "tap" of display objects. A tap
 * goes to the innermost object on which the touch both began and ended.
 */
export class Touches {
  private readonly contacts = new Map<number, Contact>();
  private readonly lastTap = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };

  constructor(
    private readonly stage: Stage,
    private readonly most = 2,
  ) {}

  watch(canvas: HTMLCanvasElement): void {
    const listen = (type: string, handle: (id: number, x: number, y: number) => void) =>
      canvas.addEventListener(type, (event) => {
        const { pointerId, clientX, clientY, button } = event as PointerEvent;
        if (button > 0) return;
        const frame = canvas.getBoundingClientRect();
        const { scale } = this.stage;
        handle(pointerId, (clientX - frame.left) / scale, (clientY - frame.top) / scale);
      });
    // A text input must keep its focus until the next touch outside, although the browser would move the focus to the
    // canvas.
    canvas.addEventListener('mousedown', (event) => event.preventDefault());
    listen('pointerdown', (id, x, y) => {
      (document.activeElement as HTMLElement | null)?.blur();
      canvas.setPointerCapture(id);
      this.begin(id, x, y);
    });
    listen('pointermove', (id, x, y) => this.move(id, x, y));
    listen('pointerup', (id, x, y) => this.end(id, x, y));
    listen('pointercancel', (id) => this.cancel(id));
  }

  begin(id: number, x: number, y: number): void {
    if (this.contacts.size >= this.most || ticker.now < this.stage.ignoresTouchesUntil) return;
    const target = this.stage.hitTest(x, y);
    const contact = { touch: new Touch(id), target, branch: branchOf(target) };
    this.contacts.set(id, contact);
    this.tell(contact, 'touchBegin', x, y);
  }

  move(id: number, x: number, y: number): void {
    const contact = this.contacts.get(id);
    if (contact) this.tell(contact, 'touchMove', x, y);
  }

  end(id: number, x: number, y: number): void {
    const contact = this.contacts.get(id);
    if (!contact) return;
    this.contacts.delete(id);
    const { touch, target } = contact;
    // Find the object under the finger before "touchEnd" is sent, because its listeners may remove the object.
    const hit = this.stage.hitTest(x, y);
    this.tell(contact, 'touchEnd', x, y);
    if (!touch.canTap) return;
    touch.isSecondTap = this.followsTap(x, y);
    Object.assign(this.lastTap, { x, y, time: ticker.now });
    const isIgnored = touch.isSecondTap && this.stage.ignoresSecondTap;
    this.stage.ignoresSecondTap = false;
    if (!isIgnored) this.tapTarget(target, hit)?.bubble('tap', touch);
  }

  private followsTap(x: number, y: number): boolean {
    const { lastTap } = this;
    const distance = Math.hypot(x - lastTap.x, y - lastTap.y);
    return ticker.now < lastTap.time + SECOND_TAP.ms && distance < SECOND_TAP.distance;
  }

  /**
   * Ends a touch without a tap, because the browser or phone has taken it over, for instance for a gesture of its own.
   */
  cancel(id: number): void {
    const contact = this.contacts.get(id);
    if (!contact) return;
    this.contacts.delete(id);
    contact.touch.canTap = false;
    this.tell(contact, 'touchEnd', contact.touch.stageX, contact.touch.stageY);
  }

  private tell({ touch, target, branch }: Contact, type: string, x: number, y: number): void {
    touch.stageX = x;
    touch.stageY = y;
    this.stage.lastTouch = ticker.now;
    if (target.stage) target.bubble(type, touch);
    else for (const each of branch) each.dispatch(type, touch);
  }

  private tapTarget(began: DisplayObject, ended: DisplayObject): DisplayObject | null {
    const { stage } = this;
    if (began === stage || ended === stage) return began === ended ? stage : null;
    let common: DisplayObject | null = ended;
    while (common && !common.contains(began)) common = common.parent;
    return common === stage || !common?.stage ? null : common;
  }
}

function branchOf(target: DisplayObject): DisplayObject[] {
  const branch: DisplayObject[] = [];
  for (let each: DisplayObject | null = target; each; each = each.parent) branch.push(each);
  return branch;
}
