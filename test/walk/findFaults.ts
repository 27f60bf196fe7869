import type { DisplayObject } from '#engine/display/DisplayObject';
import type { Stage } from '#engine/display/Stage';
import { containsPoint, type Rectangle } from '#engine/geometry';
import { Button } from '#engine/ui/Button';
import { List } from '#engine/ui/List';
import { Loader } from '#engine/ui/Loader';
import { Slider } from '#engine/ui/Slider';
import { TextInput } from '#engine/ui/TextInput';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import { UITextField } from '#engine/ui/UITextField';
import { partsOf, type Seen } from '../partsOf';

const SMALLEST_TEXT = 18;
/** What a finger covers: whatever hears taps takes those around its middle, unless a neighbour does. */
const FINGER = 64;
/** Sizes are not whole numbers. */
const TOLERANCE = 1.5;

/** What a player would complain about, one line each. */
export function findFaults(screen: UIComponent, stage: Stage): string[] {
  const faults: string[] = [];
  for (const seen of partsOf(screen)) {
    for (const fault of faultsOf(seen, screen, stage)) faults.push(`${seen.path}: ${fault}`);
  }
  return [...new Set(faults)];
}

/** Whether none of the parts that code fills has anything in it. */
export function isEmpty(screen: UIComponent): boolean {
  const filled = [...partsOf(screen)].flatMap(({ part }) => {
    if (!(`m_${part.name}` in part.parent!) || part instanceof TextInput) return [];
    if (part instanceof UITextField) return part.text !== '';
    if (part instanceof Loader) return part.url !== '';
    return part instanceof List ? part.count > 0 : [];
  });
  return filled.length > 0 && !filled.includes(true);
}

function* faultsOf(
  { part, isClipped }: Seen,
  screen: UIComponent,
  stage: Stage,
): Generator<string> {
  if (part instanceof Loader && part.url !== '' && !part.content) yield `no picture ${part.url}`;
  if (part instanceof UITextField && part.text !== '') {
    const size = sizeOfText(part);
    if (size < SMALLEST_TEXT - 0.5) yield `"${part.text}" is only ${Math.round(size)} high`;
    if (!isClipped && isOutside(part, stage)) yield `"${part.text}" leaves the stage`;
    const { textHeight, height } = part;
    if (part.wraps && part.isSized() && textHeight > height + TOLERANCE) {
      yield `"${part.text}" needs ${Math.round(textHeight)} of ${Math.round(height)}`;
    }
  }
  if (part instanceof List && isCut(part) && !isScrolled(part)) {
    yield 'its last rows are cut off, and no finger scrolls it';
  }
  // One that draws nothing only makes room for touches.
  if (part instanceof Button && part.enabled && part.touchable && part.children.length > 0) {
    if (!hasEffect(part)) yield 'the button does nothing';
    if (!isClipped && isOutside(part, stage)) yield 'the button leaves the stage';
    if (!isClipped && isCovered(part, screen)) yield 'taps do not reach the button';
  }
  if (hearsTaps(part)) {
    const missed = missedSides(part, screen, stage);
    if (missed.length > 0) yield `a finger misses it ${missed.join(', ')}`;
  }
}

const isCut = ({ grid }: List): boolean => grid.contentLength > grid.viewLength + TOLERANCE;

/** By itself, or along with one that lies in the same place. */
const isScrolled = ({ parent, x, y }: List): boolean =>
  parent!.children.some(
    (one) => one instanceof List && one.touchable && one.x === x && one.y === y,
  );

const hearsTaps = (part: UIObject): boolean =>
  part.touchable &&
  part.enabled &&
  (part.hasListen('tap') ||
    part instanceof TextInput ||
    part instanceof Slider ||
    (part instanceof Button && part.children.length > 0));

const sides = { left: [-1, 0], right: [1, 0], above: [0, -1], below: [0, 1] } as const;

/** Where a finger on the middle of a part reaches beyond what takes its taps. */
function missedSides({ display, width, height }: UIObject, screen: UIComponent, stage: Stage) {
  const middle = display.localToGlobal(width / 2, height / 2);
  stage.globalToLocal(middle.x, middle.y, middle);
  const hitAt = (x: number, y: number) => {
    const point = stage.localToGlobal(x, y);
    screen.display.globalToLocal(point.x, point.y, point);
    return screen.display.hitTest(point.x, point.y);
  };
  if (!display.contains(hitAt(middle.x, middle.y))) return [];
  return Object.entries(sides).flatMap(([side, [across, down]]) => {
    const reach = FINGER / 2 - TOLERANCE;
    const x = middle.x + across * reach;
    const y = middle.y + down * reach;
    return isCutOff(display, stage, x, y) || isTakenBeside(hitAt(x, y), display) ? [] : side;
  });
}

/** The stage ends before that point, or the list that the part scrolls in. */
function isCutOff(display: DisplayObject, stage: Stage, x: number, y: number): boolean {
  if (x < 0 || y < 0 || x > stage.width || y > stage.height) return true;
  const point = stage.localToGlobal(x, y);
  for (let each = display.parent; each; each = each.parent) {
    const { x, y } = each.globalToLocal(point.x, point.y);
    if (each.clipRect && !containsPoint(each.clipRect, x, y)) return true;
  }
  return false;
}

/** By the part itself or by a neighbour that hears taps, too. */
function isTakenBeside(hit: DisplayObject | null, display: DisplayObject): boolean {
  for (let each = hit; each && !each.contains(display); each = each.parent) {
    if (each.hasListen('tap')) return true;
  }
  return display.contains(hit);
}

/** Another part of the screen takes a tap in its middle. What pops up over the screen does not count. */
function isCovered({ display, width, height }: Button, screen: UIComponent): boolean {
  const { x, y } = display.localToGlobal(width / 2, height / 2);
  const middle = screen.display.globalToLocal(x, y);
  return !display.contains(screen.display.hitTest(middle.x, middle.y));
}

/** As it is drawn: texts that are too wide for their place become smaller. */
function sizeOfText({ display, lines }: UITextField): number {
  const sizes = lines.flatMap(({ runs }) => runs.map(({ size }) => size));
  return Math.min(...sizes) * scaleOf(display);
}

function scaleOf(display: DisplayObject): number {
  let scale = 1;
  for (let each: DisplayObject | null = display; each; each = each.parent) scale *= each.scaleY;
  return Math.abs(scale);
}

/** Where a part lies on the stage. What glows or hangs beyond it does not count. */
function areaOf({ display, width, height }: UIObject, stage: Stage): Rectangle {
  const from = display.localToGlobal(0, 0);
  const to = display.localToGlobal(width, height);
  stage.globalToLocal(from.x, from.y, from);
  return {
    x: Math.min(from.x, to.x),
    y: Math.min(from.y, to.y),
    width: Math.abs(to.x - from.x),
    height: Math.abs(to.y - from.y),
  };
}

/** Small buttons take touches around them, and that part may lie outside. */
function isOutside(part: UIObject, stage: Stage): boolean {
  const area = areaOf(part, stage);
  const drawn = part.display.getBounds(stage);
  const left = Math.max(area.x, drawn.x);
  const top = Math.max(area.y, drawn.y);
  const right = Math.min(area.x + area.width, drawn.x + drawn.width);
  const bottom = Math.min(area.y + area.height, drawn.y + drawn.height);
  return Math.max(-left, -top, right - stage.width, bottom - stage.height) > TOLERANCE;
}

/** Somebody hears the tap: the button itself, its list or what it lies in. */
function hasEffect(button: Button): boolean {
  if (button.hasListen('tap') || button.hasListen('change') || button.mode !== 'push') return true;
  for (let around = button.parent; around; around = around.parent) {
    if (around.hasListen('tap') || around.hasListen('itemTap')) return true;
    if (around instanceof List && hearsPart(around, button)) return true;
  }
  return false;
}

function hearsPart(list: List, button: Button): boolean {
  const { partTaps } = list as unknown as { partTaps: Map<string, unknown> };
  const parts = [...partTaps.keys()];
  const rows = list.children as unknown as Record<string, UIObject>[];
  return rows.some((row) => parts.some((part) => row[part]!.display.contains(button.display)));
}
