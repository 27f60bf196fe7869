import type { DisplayObject } from '../display/DisplayObject';
import type { Stage } from '../display/Stage';
import { ticker } from '../time/ticker';
import { Touch } from './Touch';

const SECOND_TAP = { ms: 400, distance: 40 };

interface Contact {
  touch: Touch;
  /** Where it began. Moves and the end are told there, wherever the finger is by then. */
  target: DisplayObject;
  /** The target and all around it, up to the stage. They hear of the finger even when they have gone from there. */
  branch: DisplayObject[];
}

/**
 * Turns the pointers on the canvas into "touchBegin", "touchMove", "touchEnd" and "tap" of display objects. A tap
 * goes to the innermost object that a touch both began and ended on.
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
    // A text input keeps the focus until the next touch beside it, whatever the browser thinks of the canvas.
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
    // The listeners of the end may take away what the finger is on.
    const hit = this.stage.hitTest(x, y);
    this.tell(contact, 'touchEnd', x, y);
    if (!touch.canTap) return;
    touch.isSecondTap = this.followsTap(x, y);
    Object.assign(this.lastTap, { x, y, time: ticker.now });
    this.tapTarget(target, hit)?.bubble('tap', touch);
  }

  private followsTap(x: number, y: number): boolean {
    const { lastTap } = this;
    const distance = Math.hypot(x - lastTap.x, y - lastTap.y);
    return ticker.now < lastTap.time + SECOND_TAP.ms && distance < SECOND_TAP.distance;
  }

  /** The system has taken the touch over: it ends without a tap. */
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
