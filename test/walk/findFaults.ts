import type { DisplayObject } from '#engine/display/DisplayObject';
import type { Stage } from '#engine/display/Stage';
import type { Rectangle } from '#engine/geometry';
import { Button } from '#engine/ui/Button';
import { List } from '#engine/ui/List';
import { Loader } from '#engine/ui/Loader';
import { TextInput } from '#engine/ui/TextInput';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import { UITextField } from '#engine/ui/UITextField';
import { partsOf, type Seen } from '../partsOf';
import { tapFaults } from './tapFaults';

const SMALLEST_TEXT = 18;
/** Tolerance in pixels, because sizes are not whole numbers. */
const TOLERANCE = 1.5;

/** Returns the visible errors of a screen, one a line. */
export function findFaults(screen: UIComponent, stage: Stage): string[] {
  const faults: string[] = [];
  for (const seen of partsOf(screen)) {
    const found = [...faultsOf(seen, stage), ...tapFaults(seen, screen, stage)];
    for (const fault of found) faults.push(`${seen.path}: ${fault}`);
  }
  return [...new Set(faults)];
}

/** Returns whether all parts of a screen that code should fill are empty: texts, pictures and lists. */
export function isEmpty(screen: UIComponent): boolean {
  const filled = [...partsOf(screen)].flatMap(({ part }) => {
    if (!(`m_${part.name}` in part.parent!) || part instanceof TextInput) return [];
    if (part instanceof UITextField) return part.text !== '';
    if (part instanceof Loader) return part.url !== '';
    return part instanceof List ? part.count > 0 : [];
  });
  return filled.length > 0 && !filled.includes(true);
}

function* faultsOf({ part, isClipped }: Seen, stage: Stage): Generator<string> {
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
  // Buttons without visible parts only extend the area for touches.
  if (part instanceof Button && part.enabled && part.touchable && part.children.length > 0) {
    if (!hasEffect(part)) yield 'the button does nothing';
    if (!isClipped && isOutside(part, stage)) yield 'the button leaves the stage';
  }
}

const isCut = ({ grid }: List): boolean => grid.contentLength > grid.viewLength + TOLERANCE;

/** Returns whether a list scrolls, itself or together with another one in the same place. */
const isScrolled = ({ parent, x, y }: List): boolean =>
  parent!.children.some(
    (one) => one instanceof List && one.touchable && one.x === x && one.y === y,
  );

/** Returns the size in which a text is drawn. Texts that are too wide are made smaller. */
function sizeOfText({ display, lines }: UITextField): number {
  const sizes = lines.flatMap(({ runs }) => runs.map(({ size }) => size));
  return Math.min(...sizes) * scaleOf(display);
}

function scaleOf(display: DisplayObject): number {
  let scale = 1;
  for (let each: DisplayObject | null = display; each; each = each.parent) scale *= each.scaleY;
  return Math.abs(scale);
}

/** Returns the area of a part on the stage, without light effects and parts that extend beyond it. */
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

/** Returns whether a part extends beyond the stage. The area for touches of small buttons may do so. */
function isOutside(part: UIObject, stage: Stage): boolean {
  const area = areaOf(part, stage);
  const drawn = part.display.getBounds(stage);
  const left = Math.max(area.x, drawn.x);
  const top = Math.max(area.y, drawn.y);
  const right = Math.min(area.x + area.width, drawn.x + drawn.width);
  const bottom = Math.min(area.y + area.height, drawn.y + drawn.height);
  return Math.max(-left, -top, right - stage.width, bottom - stage.height) > TOLERANCE;
}

/** Returns whether the button, a part around it or its list handles taps. */
function hasEffect(button: Button): boolean {
  if (button.hasListen('tap') || button.hasListen('change') || button.mode !== 'push') return true;
  for (let around = button.parent; around; around = around.parent) {
    if (around.hasListen('tap') || around.hasListen('itemTap')) return true;
  }
  return false;
}
