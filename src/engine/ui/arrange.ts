import type { Flow, Place } from './layout';

export interface Size {
  width: number;
  height: number;
}

/** Properties that determine the position of a part, and how a box positions its members. */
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

/** Properties and methods of a part that its box needs in order to position it. */
export interface Placed {
  /** Properties from the layout, for the open page. */
  readonly place: Readonly<Place & Flow>;
  /** Properties set by code, which have priority. */
  readonly fixed: Readonly<{ x?: number; y?: number; w?: number; h?: number }>;
  readonly hidden: boolean;
  /** Whether the height depends on the width. */
  readonly wraps: boolean;
  /** Parts in a box. Undefined for a component, which positions its own parts. */
  readonly members?: readonly Placed[];
  /**
   * Empty width on each side of a screen that is wider than its layout. Parts stay in the column between these sides,
   * except for full-width ones.
   */
  readonly sideRoom?: number;
  /** Returns the preferred size, or the one for a given width. */
  measure(width?: number): Size;
  put(x: number, y: number, width: number, height: number): void;
}

/** Position of a part in its box, with the positions of its members. */
interface Spot extends Size {
  part: Placed;
  x: number;
  y: number;
  inside: readonly Spot[];
}

interface Arranged extends Size {
  spots: Spot[];
}

type Box = Pick<Placed, 'place' | 'sideRoom'> & { readonly members: readonly Placed[] };

/** Positions all parts of a box. If the width or height is undefined, it becomes as large as the content. */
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

// ---- parts with coordinates or distances from the edges

function arrangeFree({ members, sideRoom }: Box, width?: number, height?: number): Arranged {
  if (width !== undefined && height !== undefined) {
    const spots = members.map((part) => spotOf(part, width, height, sideRoom));
    return { width, height, spots };
  }
  const loose = members.map((part) => spotOf(part, width ?? 0, height ?? 0));
  return arrangeFree(
    { place: {}, members },
    width ?? Math.max(0, ...loose.map((spot) => spot.x + spot.width)),
    height ?? Math.max(0, ...loose.map((spot) => spot.y + spot.height)),
  );
}

function spotOf(part: Placed, boxWidth: number, boxHeight: number, sideRoom = 0): Spot {
  const { place, fixed } = part;
  const cover = coverOf(place);
  const { y = cover, bottom = cover, center } = place;
  const [x, right] = sidesOf(place, reachesAcross(place) ? 0 : sideRoom);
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

const coverOf = ({ cover }: Place): number | undefined => (cover === true ? 0 : cover || undefined);

/** Returns whether a part fills the whole width of its box. */
export function reachesAcross(place: Place): boolean {
  const { x = coverOf(place), right = coverOf(place), w } = place;
  return w === 'full' || (x !== undefined && x <= 0 && right !== undefined && right <= 0);
}

/** Returns a part's distances from the left and right edge of its box. */
function sidesOf(place: Place, sideRoom: number): (number | undefined)[] {
  const { x = coverOf(place), right = coverOf(place), center } = place;
  if (sideRoom === 0) return [x, right];
  const isLeft = right === undefined && center !== true && center !== 'x';
  return [x ?? (isLeft ? 0 : undefined), right].map((distance) =>
    distance === undefined ? undefined : distance + sideRoom,
  );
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

// ---- parts in a row, a column or wrapped lines

interface Axis {
  length: 'width' | 'height';
  start: 'x' | 'y';
}
const across: Axis = { length: 'width', start: 'x' };
const down: Axis = { length: 'height', start: 'y' };

/**
 * Width and height of the area for the members of a box, as far as they are known, and the width at which texts wrap.
 */
interface Room extends Partial<Size> {
  widest: number;
}

function arrangeFlow(
  box: Box,
  width?: number,
  height?: number,
  widest = width ?? Number.POSITIVE_INFINITY,
): Arranged {
  const { place } = box;
  const [top, right, bottom, left] = padding(place.pad);
  const room: Room = {
    width: width === undefined ? undefined : width - left - right,
    height: height === undefined ? undefined : height - top - bottom,
    widest: widest - left - right,
  };
  const spots = box.members.filter(flows).map((part) => flowSpot(part, room));
  const content = placeLines(spots, place, room);
  const size = {
    width: width ?? Math.round(content.width + left + right),
    height: height ?? Math.round(content.height + top + bottom),
  };
  // Some members fill the whole box, whose size is known only now. Arrange all members again.
  if (box.members.some((part) => fillsUnknown(part, width, height))) {
    return arrangeFlow(box, size.width, size.height);
  }
  for (const spot of spots) moveToPixels(spot, left, top);
  const next = spots[Symbol.iterator]();
  const all = box.members.map((part) =>
    flows(part) ? next.next().value! : spotOf(part, size.width, size.height),
  );
  return { ...size, spots: all };
}

/** Returns whether a part follows the previous one in its row or column. A part with a position of its own does not. */
export function flows({ place }: Pick<Placed, 'place'>): boolean {
  const { x, y, right, bottom, cover, center } = place;
  return (x ?? y ?? right ?? bottom ?? (cover || center || undefined)) === undefined;
}

const fillsUnknown = (part: Placed, width?: number, height?: number): boolean =>
  flows(part) &&
  !part.hidden &&
  ((width === undefined && part.place.w === 'full' && part.fixed.w === undefined) ||
    (height === undefined && part.place.h === 'full' && part.fixed.h === undefined));

function padding(pad: Flow['pad'] = 0): [number, number, number, number] {
  const [top, right, bottom = top, left = right] = typeof pad === 'number' ? [pad, pad] : pad;
  return [top, right, bottom, left];
}

/** Returns the preferred size of a part in a row or column. */
function flowSpot(part: Placed, room: Room): Spot {
  const { place, fixed } = part;
  const width = fixed.w ?? (place.w === 'full' ? room.width : place.w);
  const height = fixed.h ?? (place.h === 'full' ? room.height : place.h);
  const size = sizeInFlow(part, room, width, height);
  const { maxH = size.height } = place;
  const { spots, ...own } = size.height > maxH ? sizeInFlow(part, room, size.width, maxH) : size;
  return { part, x: 0, y: 0, ...own, inside: spots };
}

function sizeInFlow(part: Placed, { widest }: Room, width?: number, height?: number): Arranged {
  if (part.place.flow) return arrangeFlow(part as Box, width, height, width ?? widest);
  const own = sizeOf(part, width, height);
  if (!part.wraps) return own;
  const size = own.width > widest && width === undefined ? sizeOf(part, widest, height) : own;
  // Rounded up, so that a text keeps its last row of pixels.
  return { ...size, height: Math.ceil(size.height) };
}

/** Positions the members of a box line by line. Returns the size of the area that they need. */
function placeLines(spots: readonly Spot[], place: Flow, room: Room): Size {
  const main = place.flow === 'column' ? down : across;
  const cross = main === down ? across : down;
  const { gap = 0, align = place.flow === 'wrap' ? 'start' : 'center' } = place;
  const lines = place.flow === 'wrap' ? breakLines(spots, gap, room.widest) : [spots];
  const content = { width: 0, height: 0 };
  for (const line of lines) {
    const length = placeAlong(line, place, main, room);
    const thickness = Math.max(0, ...line.filter(isSeen).map((spot) => spot[cross.length]));
    const lineThickness = lines.length === 1 ? (room[cross.length] ?? thickness) : thickness;
    const before = content[cross.length] && content[cross.length] + gap;
    for (const spot of line) {
      const left = lineThickness - (isSeen(spot) ? spot[cross.length] : 0);
      spot[cross.start] = before + left * shares[align];
    }
    content[main.length] = Math.max(content[main.length], length);
    content[cross.length] = before + thickness;
  }
  return content;
}

const shares = { start: 0, center: 0.5, end: 1 };
const isSeen = ({ part }: Spot): boolean => !part.hidden;

function breakLines(spots: readonly Spot[], gap: number, widest: number): Spot[][] {
  const lines: Spot[][] = [[]];
  let length = 0;
  for (const spot of spots) {
    const width = isSeen(spot) ? spot.width : 0;
    if (length > 0 && length + width > widest) {
      lines.push([]);
      length = 0;
    }
    lines.at(-1)!.push(spot);
    if (isSeen(spot)) length += width + gap;
  }
  return lines;
}

/**
 * Positions the parts of one line along the direction of the flow. Returns the length of the line. A hidden part is
 * placed where the next one begins, because code that arranges a row itself reads these positions.
 */
function placeAlong(line: readonly Spot[], place: Flow, { length, start }: Axis, room: Room) {
  const { gap = 0, justify = 'start' } = place;
  const seen = line.filter(isSeen);
  const sum = () => seen.reduce((all, spot) => all + spot[length], gap * (seen.length - 1));
  const whole = room[length] ?? sum();
  stretch(seen, length, whole - sum());
  const left = whole - sum();
  let [at, between] = [0, gap];
  if (justify === 'between') between += Math.max(0, left) / Math.max(1, seen.length - 1);
  else if (justify === 'around') between += Math.max(0, left) / seen.length;
  else at = left * shares[justify];
  if (justify === 'around') at = (between - gap) / 2;
  for (const spot of line) {
    spot[start] = at;
    if (isSeen(spot)) at += spot[length] + between;
  }
  return Math.max(0, sum());
}

/** Distributes the remaining space among the parts with `grow`, or shrinks these parts if there is too little. */
function stretch(spots: readonly Spot[], length: Axis['length'], left: number): void {
  const growing = spots.filter(({ part }) => part.place.grow);
  const weight = ({ part, [length]: own }: Spot) => (left > 0 ? part.place.grow! : own);
  const weights = growing.reduce((sum, spot) => sum + weight(spot), 0);
  if (left === 0 || weights === 0) return;
  for (const spot of growing) {
    const size = { width: spot.width, height: spot.height };
    size[length] = Math.max(0, size[length] + (left * weight(spot)) / weights);
    const { spots: inside } = sizeOf(spot.part, size.width, size.height);
    Object.assign(spot, size, { inside });
  }
}

/** Rounds a position to whole pixels, where pictures and texts are sharp. */
function moveToPixels(spot: Spot, left: number, top: number): void {
  const [x, y] = [Math.round(spot.x + left), Math.round(spot.y + top)];
  const width = Math.round(spot.x + left + spot.width) - x;
  const height = Math.round(spot.y + top + spot.height) - y;
  if (width !== spot.width || height !== spot.height) {
    spot.inside = sizeOf(spot.part, width, height).spots;
  }
  Object.assign(spot, { x, y, width, height });
}
