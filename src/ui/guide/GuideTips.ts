import { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import type { Point } from '#engine/geometry';
import { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import { UIShape } from '#engine/ui/UIShape';
import { ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { Panel } from '#framework/modules/Panel';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import type { GuideCfg } from '#tables/screens/GuideCfg';
import { AniRender } from '#world/render/AniRender';

/** Side of the marked button on which the arrow appears. */
const Side = { BELOW: 1, LEFT: 2, ABOVE: 3, RIGHT: 4 };

/** Distance in pixels that the arrow moves to and fro. */
const TRAVEL = 30;
const TRAVEL_MS = 400;

/** Outline around the button at which the arrow points */
const LINE = { color: 0xff5a1f, width: 5, gap: 7 };
/** Shape of the outline around buttons that are plain pictures and have no shape to follow. */
const frame = new UIShape({ radius: 14 });

/**
 * An arrow beside a button, usually with a short text. It moves and disappears together with the button. If the player
 * must tap this button, the rest of the page is darkened and blocked.
 */
export class GuideTips {
  private readonly arrow = ui.create('mainui', 'Guide');
  /** Dark areas above, below, to the left and to the right of the button. */
  private readonly dark = [newDark(), newDark(), newDark(), newDark()] as const;
  private readonly darkness = new DisplayObject();
  private target: UIObject | undefined;
  private host: DisplayObject | undefined;
  /**
   * Side of the button on which the table wants the arrow. `shownSide` is the side actually used, because the text must
   * fit on the page.
   */
  private side = 0;
  private shownSide = 0;
  private effect = 0;
  private line: UIShape | undefined;
  private readonly from: Point = { x: 0, y: 0 };
  private readonly to: Point = { x: 0, y: 0 };
  private readonly edge: Point = { x: 0, y: 0 };
  /** Whether the arrow may be visible. It is false while the hero is not on a field. */
  visible = true;
  /** Whether a popup is open that hides the arrow. */
  isCovered = false;

  constructor() {
    this.arrow.touchable = false;
    for (const shape of this.dark) this.darkness.addChild(shape);
  }

  /** Whether the effect on the button is running. */
  get isAni(): boolean {
    return AniRender.getRunningAni(this.effect) !== undefined;
  }

  render({ index }: GuideCfg, target: UIObject, text: string, side: number, forced: boolean): void {
    this.dispose();
    const top = layerTree.getLayer(LayerId.TOP)!;
    this.target = target;
    this.host = forced ? top : findHost(target.display, index);
    this.side = side;
    this.visible = true;
    this.showText(text);
    this.host.addChild(this.arrow.display);
    if (forced) top.addChildAt(this.darkness, 0);
    this.markTarget(target);
    tickMgr.add(this.follow, this);
    this.follow();
  }

  dispose(): void {
    tickMgr.remove(this.follow, this);
    AniRender.recycleByGuid(this.effect);
    this.line?.display.removedFromParent();
    this.line?.dispose();
    this.line = undefined;
    this.arrow.display.removedFromParent();
    this.darkness.removedFromParent();
    this.target = this.host = undefined;
  }

  private showText(text: string): void {
    const { m_txt_des, m_plate } = this.arrow.m_arrowCon;
    m_txt_des.text = text;
    m_plate.visible = text !== '';
    this.showPointer(this.side);
  }

  private showPointer(side: number): void {
    const { m_up, m_down, m_left, m_right } = this.arrow.m_arrowCon;
    this.shownSide = side;
    m_up.visible = side === Side.BELOW;
    m_right.visible = side === Side.LEFT;
    m_down.visible = side === Side.ABOVE;
    m_left.visible = side === Side.RIGHT;
  }

  /** Draws waves behind the button and an outline around it. The button's own text stays readable. */
  private markTarget(target: UIObject): void {
    const { display, width, height } = target;
    const place = { parent: display, x: width / 2, y: height / 2 };
    const waves = AniRender.getAni('guide', { ...place, loop: -1, play: true });
    if (waves) display.addChildAt(waves.display, 0);
    this.effect = waves?.guid ?? 0;
    this.line = lineAround(target);
    display.addChild(this.line.display);
  }

  // ---- updates for each frame

  private follow(): void {
    const { target, host, arrow, darkness } = this;
    const { display } = target!;
    const isSeen = this.visible && !this.isCovered && isThere(display);
    arrow.visible = isSeen;
    darkness.visible = isSeen;
    const ring = AniRender.getRunningAni(this.effect);
    if (ring) ring.display.visible = isSeen;
    this.line!.visible = isSeen;
    if (!isSeen) return;
    display.localToGlobal(0, 0, this.from);
    display.localToGlobal(target!.width, target!.height, this.to);
    host!.globalToLocal(this.from.x, this.from.y, this.from);
    host!.globalToLocal(this.to.x, this.to.y, this.to);
    host!.globalToLocal(0, 0, this.edge);
    const swing = swingNow();
    this.line!.alpha = 1 - swing / 2;
    this.placeArrow(TRAVEL * swing);
    if (darkness.parent) this.placeDark();
  }

  private placeArrow(way: number): void {
    const { arrow, from, to } = this;
    const { width, height } = arrow;
    const side = this.findSide(width);
    if (side !== this.shownSide) this.showPointer(side);
    arrow.y = (from.y + to.y - height) / 2;
    if (side === Side.LEFT) arrow.x = from.x - width - 5 - way;
    else if (side === Side.RIGHT) arrow.x = to.x - way;
    else {
      arrow.y = side === Side.BELOW ? to.y - 10 + way : from.y - height - 20 - way;
      this.keepOnStage((from.x + to.x) / 2, width);
    }
  }

  /**
   * Returns the side of the button on which to show the arrow: the wanted one if the text fits there, else the opposite
   * one, else above the button.
   */
  private findSide(width: number): number {
    const { side, from, to, edge } = this;
    if (side !== Side.LEFT && side !== Side.RIGHT) return side;
    const fitsLeft = from.x - width - 5 - TRAVEL >= edge.x;
    const fitsRight = to.x + width <= edge.x + resizeMgr.screenWidth;
    if (side === Side.LEFT ? fitsLeft : fitsRight) return side;
    if (fitsLeft) return Side.LEFT;
    return fitsRight ? Side.RIGHT : Side.ABOVE;
  }

  /** Keeps the text on the page, while the arrow still points at the centre of the button. */
  private keepOnStage(middle: number, width: number): void {
    const { arrow, edge } = this;
    const { m_up, m_down } = arrow.m_arrowCon;
    const most = edge.x + resizeMgr.screenWidth - width;
    arrow.x = Math.max(edge.x, Math.min(middle - width / 2, most));
    m_up.x = m_down.x = middle - arrow.x - m_up.width / 2;
  }

  /** Places the dark areas, which also cover the phone's notch. */
  private placeDark(): void {
    const { from, to } = this;
    const { screenWidth, screenHeight, offsetY } = resizeMgr;
    const [above, below, left, right] = this.dark;
    place(above, 0, -offsetY, screenWidth, from.y + offsetY);
    place(below, 0, to.y, screenWidth, screenHeight - to.y);
    place(left, 0, from.y, from.x, to.y - from.y);
    place(right, to.x, from.y, screenWidth - to.x, to.y - from.y);
  }
}

/** Returns the phase of the arrow's movement, from 0 to 1 and back. */
function swingNow(): number {
  const step = (Global.now / TRAVEL_MS) % 2;
  return step < 1 ? step : 2 - step;
}

/** Returns the outline of a button. Its area for taps may be larger than its visible part. */
function lineAround(target: UIObject): UIShape {
  target.settleLayout();
  const face = target instanceof UIComponent ? faceOf(target) : undefined;
  const { x, y, width, height } = face ?? {
    x: 0,
    y: 0,
    width: target.width,
    height: target.height,
  };
  const line = (face ?? frame).lineAround(LINE.gap, LINE.color, LINE.width);
  line.touchable = false;
  line.x = x - LINE.gap;
  line.y = y - LINE.gap;
  line.setSize(width + 2 * LINE.gap, height + 2 * LINE.gap);
  return line;
}

function faceOf(button: UIComponent): UIShape | undefined {
  const face = button.getChild('face') ?? button.getChild('plate');
  return face instanceof UIShape ? face : undefined;
}

/**
 * Returns the ancestor of a display object, `levels` above it. If `levels` is 0, returns the screen that contains the
 * object.
 */
function findHost(node: DisplayObject, levels: number): DisplayObject {
  let host = node;
  for (let level = 0; host.parent; level++) {
    if (levels ? level === levels : host instanceof Panel) break;
    host = host.parent;
  }
  return host;
}

/**
 * Returns whether a button is visible. A button that was just unlocked is transparent until its icon has flown to it.
 */
const isThere = (button: DisplayObject): boolean =>
  button.stage !== null && button.isShown && button.alpha > 0;

function newDark(): Shape {
  const shape = new Shape().fillRectangle(0, 0, 1, 1, 0, 0.5);
  shape.hitArea = { x: 0, y: 0, width: 1, height: 1 };
  return shape;
}

function place(shape: Shape, x: number, y: number, width: number, height: number): void {
  shape.x = x;
  shape.y = y;
  shape.scaleX = Math.max(0, width);
  shape.scaleY = Math.max(0, height);
}
