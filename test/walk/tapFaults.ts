import type { DisplayObject } from '#engine/display/DisplayObject';
import type { Stage } from '#engine/display/Stage';
import { containsPoint, type Point } from '#engine/geometry';
import { Button } from '#engine/ui/Button';
import { List } from '#engine/ui/List';
import { Slider } from '#engine/ui/Slider';
import { TextInput } from '#engine/ui/TextInput';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import { middleOf, nameOfHit } from '../finger';
import type { Seen } from '../partsOf';

/**
 * Width of a fingertip in pixels. A part receives taps this far around its centre, except on neighbours that receive
 * taps themselves.
 */
const FINGER = 64;
/** Tolerance in pixels, because sizes are not whole numbers. */
const TOLERANCE = 1.5;
const sides = { left: [-1, 0], right: [1, 0], above: [0, -1], below: [0, 1] } as const;

/** Paths of parts that may be covered. */
const coveredOnPurpose = [
  // Privilege cards lie on one another. A tap on the visible edge of one brings it to the front.
  /^cards\.item_/,
];

/**
 * Returns the reasons why taps do not reach a part of a screen. Objects outside `root` and hidden rows of lists are
 * ignored.
 */
export function tapFaults(
  { part, path }: Seen,
  screen: UIComponent,
  stage: Stage,
  root: DisplayObject = screen.display,
): string[] {
  const { display } = part;
  const middle = middleOf(part);
  // A hint may be shown in a layer above its own screen.
  if (!takesTaps(part) || !root.contains(display) || isCutOff(display, stage, middle)) return [];
  const hitAt = ({ x, y }: Point): DisplayObject | null => {
    const point = stage.localToGlobal(x, y);
    root.globalToLocal(point.x, point.y, point);
    return root.hitTest(point.x, point.y);
  };
  const hit = hitAt(middle);
  if (!display.contains(hit)) {
    const isIntended = coveredOnPurpose.some((paths) => paths.test(path));
    return isIntended ? [] : [`${nameOfHit(hit, screen)} takes its taps`];
  }
  const missed = Object.entries(sides).flatMap(([side, [across, down]]) => {
    const reach = FINGER / 2 - TOLERANCE;
    const point = { x: middle.x + across * reach, y: middle.y + down * reach };
    return isCutOff(display, stage, point) || isTakenBeside(hitAt(point), display) ? [] : side;
  });
  return missed.length > 0 ? [`a finger misses it ${missed.join(', ')}`] : [];
}

const takesTaps = (part: UIObject): boolean =>
  part.touchable &&
  part.enabled &&
  (part.hasListen('tap') ||
    (part.parent instanceof List && part.parent.hasListen('itemTap')) ||
    part instanceof TextInput ||
    part instanceof Slider ||
    (part instanceof Button && part.children.length > 0));

/** Returns whether a point is outside the stage or outside a list that contains the object. */
function isCutOff(display: DisplayObject, stage: Stage, { x, y }: Point): boolean {
  if (x < 0 || y < 0 || x > stage.width || y > stage.height) return true;
  const point = stage.localToGlobal(x, y);
  for (let around = display.parent; around; around = around.parent) {
    const { x, y } = around.globalToLocal(point.x, point.y);
    if (around.clipRect && !containsPoint(around.clipRect, x, y)) return true;
  }
  return false;
}

/**
 * Returns whether a tap beside the centre of an object has hit the object itself, or a neighbour that receives taps,
 * too.
 */
function isTakenBeside(hit: DisplayObject | null, display: DisplayObject): boolean {
  for (let each = hit; each && !each.contains(display); each = each.parent) {
    if (each.hasListen('tap')) return true;
  }
  return display.contains(hit);
}
