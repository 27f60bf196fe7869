import Yoga, {
  Align,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  type Node,
  Wrap,
} from 'yoga-layout';
import type { Flow, Place } from './layout';

export interface Size {
  width: number;
  height: number;
}

/** What decides where a part stands, and how a box places its parts. */
export const placeProps: ReadonlySet<string> = new Set([
  'x',
  'y',
  'right',
  'bottom',
  'w',
  'h',
  'maxH',
  'cover',
  'center',
  'grow',
] satisfies (keyof Place)[]);
export const flowProps: ReadonlySet<string> = new Set([
  'flow',
  'gap',
  'pad',
  'align',
  'justify',
] satisfies (keyof Flow)[]);

/** A part as its box sees it. */
export interface Placed {
  /** What the layout says, on the page that shows. */
  readonly place: Readonly<Place & Flow>;
  /** What code has said; it wins. */
  readonly fixed: Readonly<{ x?: number; y?: number; w?: number; h?: number }>;
  readonly hidden: boolean;
  /** The height follows from the width. */
  readonly wraps: boolean;
  /** The parts of a box; a component places its own. */
  readonly members?: readonly Placed[];
  /** The size that the part takes by itself, or when it may be only so wide. */
  measure(width?: number): Size;
  put(x: number, y: number, width: number, height: number): void;
}

/** Where a part stands in its box, and what stands in it. */
interface Spot extends Size {
  part: Placed;
  x: number;
  y: number;
  inside: readonly Spot[];
}

interface Arranged extends Size {
  spots: Spot[];
}

type Box = Pick<Placed, 'place'> & { readonly members: readonly Placed[] };

/** Places all parts of a box. A side that is not given becomes as long as the content. */
export function arrange(box: Box, width?: number, height?: number, x = 0, y = 0): Size {
  const arranged = arrangeBox(box, width, height);
  putAll(arranged.spots, x, y);
  return arranged;
}

function putAll(spots: readonly Spot[], x: number, y: number): void {
  for (const spot of spots) {
    const { part } = spot;
    const left = part.fixed.x ?? x + spot.x;
    const top = part.fixed.y ?? y + spot.y;
    part.put(left, top, spot.width, spot.height);
    putAll(spot.inside, left, top);
  }
}

function arrangeBox(box: Box, width?: number, height?: number): Arranged {
  return box.place.flow ? arrangeFlow(box, width, height) : arrangeFree(box, width, height);
}

// ---- by coordinates and edges

function arrangeFree({ members }: Box, width?: number, height?: number): Arranged {
  if (width !== undefined && height !== undefined) {
    return { width, height, spots: members.map((part) => spotOf(part, width, height)) };
  }
  const loose = members.map((part) => spotOf(part, width ?? 0, height ?? 0));
  return arrangeFree(
    { place: {}, members },
    width ?? Math.max(0, ...loose.map((spot) => spot.x + spot.width)),
    height ?? Math.max(0, ...loose.map((spot) => spot.y + spot.height)),
  );
}

function spotOf(part: Placed, boxWidth: number, boxHeight: number): Spot {
  const { place, fixed } = part;
  const cover = place.cover === true ? 0 : place.cover || undefined;
  const { x = cover, y = cover, right = cover, bottom = cover, center } = place;
  const width = fixed.w ?? side(place.w, x, right, boxWidth);
  const height = fixed.h ?? side(place.h, y, bottom, boxHeight);
  const own = sizeOf(part, width, height);
  const { maxH = own.height } = place;
  const size = own.height > maxH ? sizeOf(part, own.width, maxH) : own;
  return {
    part,
    x: position(x, right, center === true || center === 'x', boxWidth - size.width),
    y: position(y, bottom, center === true || center === 'y', boxHeight - size.height),
    width: size.width,
    height: size.height,
    inside: size.spots,
  };
}

function side(
  length: number | 'full' | undefined,
  start: number | undefined,
  end: number | undefined,
  room: number,
): number | undefined {
  if (length === 'full') return room;
  if (length !== undefined || start === undefined || end === undefined) return length;
  return Math.max(0, room - start - end);
}

function position(
  start: number | undefined,
  end: number | undefined,
  centred: boolean,
  left: number,
): number {
  if (start !== undefined) return start;
  if (end !== undefined) return left - end;
  return centred ? Math.round(left / 2) : 0;
}

const nothing: Spot[] = [];

function sizeOf(part: Placed, width?: number, height?: number): Arranged {
  if (part.members) return arrangeBox(part as Box, width, height);
  if (width !== undefined && height !== undefined) return { width, height, spots: nothing };
  const own = part.measure(width);
  return { width: width ?? own.width, height: height ?? own.height, spots: nothing };
}

// ---- one after another

const directions = {
  row: FlexDirection.Row,
  wrap: FlexDirection.Row,
  column: FlexDirection.Column,
};
const aligns = {
  start: Align.FlexStart,
  center: Align.Center,
  end: Align.FlexEnd,
};
const justifies = {
  start: Justify.FlexStart,
  center: Justify.Center,
  end: Justify.FlexEnd,
  between: Justify.SpaceBetween,
  around: Justify.SpaceAround,
};

function arrangeFlow(box: Box, width?: number, height?: number): Arranged {
  const node = flowNode(box);
  try {
    node.setWidth(width);
    node.setHeight(height);
    node.calculateLayout(undefined, undefined);
    return readFlow(node, box);
  } finally {
    node.freeRecursive();
  }
}

/** Whether a part takes a place in the flow: one that has its own does not. */
export function flows({ place }: Pick<Placed, 'place'>): boolean {
  const { x, y, right, bottom, cover, center } = place;
  return (x ?? y ?? right ?? bottom ?? (cover || center || undefined)) === undefined;
}

function flowNode({ place, members }: Box): Node {
  const node = Yoga.Node.create();
  node.setFlexDirection(directions[place.flow!]);
  if (place.flow === 'wrap') node.setFlexWrap(Wrap.Wrap);
  node.setAlignItems(aligns[place.align ?? (place.flow === 'wrap' ? 'start' : 'center')]);
  node.setJustifyContent(justifies[place.justify ?? 'start']);
  node.setGap(Gutter.All, place.gap ?? 0);
  setPadding(node, place.pad);
  let index = 0;
  for (const part of members) if (flows(part)) node.insertChild(partNode(part, place), index++);
  return node;
}

function setPadding(node: Node, pad: Flow['pad']): void {
  if (pad === undefined) return;
  const [top, right, bottom = top, left = right] = typeof pad === 'number' ? [pad, pad] : pad;
  node.setPadding(Edge.Top, top);
  node.setPadding(Edge.Right, right);
  node.setPadding(Edge.Bottom, bottom);
  node.setPadding(Edge.Left, left);
}

function partNode(part: Placed, box: Flow): Node {
  if (part.hidden) return hiddenNode(box);
  const { place, fixed } = part;
  const node = part.place.flow ? flowNode(part as Box) : Yoga.Node.create();
  const width = fixed.w ?? (place.w === 'full' ? '100%' : place.w);
  const height = fixed.h ?? (place.h === 'full' ? '100%' : place.h);
  node.setWidth(width);
  node.setHeight(height);
  node.setMaxHeight(place.maxH);
  if (place.grow) {
    node.setFlexGrow(place.grow);
    node.setFlexShrink(1);
  }
  if (!place.flow && (width === undefined || height === undefined)) setOwnSize(node, part);
  return node;
}

/**
 * A hidden part stands where the next one begins, and the gap after it is taken back: code that reads the places of
 * a row, to lay it out by itself, finds sensible ones.
 */
function hiddenNode({ flow, justify, gap = 0 }: Flow): Node {
  const node = Yoga.Node.create();
  if (justify === 'between' || justify === 'around') node.setDisplay(Display.None);
  node.setMargin(flow === 'column' ? Edge.Bottom : Edge.Right, -gap);
  return node;
}

function setOwnSize(node: Node, part: Placed): void {
  if (part.wraps) {
    node.setMeasureFunc((width, mode) => {
      const own = part.measure(mode === MeasureMode.Exactly ? width : undefined);
      return mode === MeasureMode.AtMost && own.width > width ? part.measure(width) : own;
    });
    return;
  }
  const own = ownSize(part);
  if (part.place.w !== 'full') node.setWidth(own.width);
  if (part.place.h !== 'full') node.setHeight(own.height);
}

/** The size of a part that no edge stretches. */
function ownSize(part: Placed): Arranged {
  const { place, fixed } = part;
  return sizeOf(part, fixed.w ?? number(place.w), fixed.h ?? number(place.h));
}

const number = (length: number | 'full' | undefined): number | undefined =>
  length === 'full' ? undefined : length;

function readFlow(node: Node, { members }: Box): Arranged {
  const width = node.getComputedWidth();
  const height = node.getComputedHeight();
  let index = 0;
  const spots = members.map((part) =>
    flows(part) ? readPart(node.getChild(index++), part) : spotOf(part, width, height),
  );
  return { width, height, spots };
}

function readPart(node: Node, part: Placed): Spot {
  const inside = part.hidden
    ? ownSize(part)
    : part.place.flow
      ? readFlow(node, part as Box)
      : sizeOf(part, node.getComputedWidth(), node.getComputedHeight());
  return {
    part,
    x: node.getComputedLeft(),
    y: node.getComputedTop(),
    width: inside.width,
    height: inside.height,
    inside: inside.spots,
  };
}
