/**
 * The words that layout files are written in. How to write a screen:
 *
 * 1. `src/social/mail/mail.layout.ts` is the UI package "mail". The compiler knows a new package once `npm start` or a test has
 *    run. Each export is a component:
 *    `export const Mail = component({ w: 640, h: 1136 })({ m_list: list(mailItem, { … }), … });`
 * 2. Start from the parts and text styles of `src/layouts/lib.ts`; colours come from there, too.
 * 3. A key `m_…` becomes a member, at whatever depth it stands: `skin.m_list`. Other keys only name the part.
 * 4. Place parts by distances from the edges (`x y right bottom center cover`), or let a `row` or `column` do it.
 * 5. Tabs: `const tab = pages('inbox', 'sent')` is a child (`m_c1: tab`); buttons take `turns: tab.is('sent')`, parts
 *    `show: tab.is('sent')`, and any value may differ: `h: tab.pick(803, { sent: 733 })`.
 * 6. Lists: `skin.m_list.itemRenderer = (index, item) => { … }`, then `count`. Long ones are `virtual`. Rows are used again
 *    for other indexes, so no `onClick` in the renderer: `m_list.onPartTap('m_btnClaim', (index, item) => { … })` hears the
 *    button of every row, `m_list.onItemTap((index, item) => { … })` the rest of it. Each is called once.
 * 7. Texts show what they are given. Only those with `markup: true` read tags; there, put names and other texts of
 *    players through `escapeMarkup`.
 * 8. Sizes and places are right as soon as they are read. What code writes to `x`, `y`, `width` or `height` stays.
 * 9. Members that only differ by number: `...numbered('m_slot', 0, 3, (i) => Slot())`.
 * 10. Pictures: `loader({ url: 'ui://lib/itembg3' })`, or a file. Nobody has drawn it? `thing(icon, color)` of `lib.ts`.
 * 11. Look at every page of it: `npm run preview mail Mail`.
 */
import { ArtFont } from './ArtFont';
import type { Button } from './Button';
import { ByPage } from './ByPage';
import type { Clip } from './Clip';
import type { Controller } from './Controller';
import type { Group } from './Group';
import type { Keys } from './Keys';
import type { List } from './List';
import type { Loader } from './Loader';
import { Motion, type MotionProps } from './Motion';
import { Pages } from './Pages';
import type { ProgressBar } from './ProgressBar';
import type { Slider } from './Slider';
import type { TextInput } from './TextInput';
import type { Transition } from './Transition';
import type { UIComponent } from './UIComponent';
import type { UIObject } from './UIObject';
import type { UITextField } from './UITextField';

/** The paths of an icon, as the icon packages export them. */
export interface Icon {
  body: string;
  width?: number;
  height?: number;
}
/** A colour that is strongest in the middle or at one edge, and fades away from there. */
export interface Light {
  color: number;
  from: 'center' | 'top' | 'bottom';
}
/** A colour, two that run from top to bottom, or a light. */
export type Paint = number | readonly [top: number, bottom: number] | Light;

// ---- values that differ by page or change with time

export type Value<T> = T | ByPage<T> | (T extends number ? Keys : never);
type Values<P> = { readonly [K in keyof P]: Value<P[K]> };

export const artFont = (sheet: string): ArtFont => new ArtFont(sheet);
export const pages = <P extends string>(...names: P[]): Pages<P> => new Pages<P>(names);
export const motion = (props: MotionProps = {}): Motion => new Motion(props);

// ---- what every part can have

export interface Place {
  /** Distances from the edges of the box around the part; two opposite ones stretch it. */
  x?: number;
  y?: number;
  right?: number;
  bottom?: number;
  w?: number | 'full';
  h?: number | 'full';
  /** How high a part may grow that is as high as its content. */
  maxH?: number;
  /** Fills the box, or leaves so much on every side. */
  cover?: boolean | number;
  center?: boolean | 'x' | 'y';
  /** The share of the room left over that a part takes in a flow. */
  grow?: number;
  show?: boolean;
  alpha?: number;
}

export interface Look {
  scale?: number;
  rotation?: number;
  /** The point about which the part turns and grows, in shares of its size. */
  pivot?: readonly [x: number, y: number];
  /** False: taps pass through the part. */
  touch?: boolean;
}

export interface Flow {
  flow?: 'row' | 'column' | 'wrap';
  gap?: number;
  /** On all sides, [vertical, horizontal], or [top, right, bottom, left]. */
  pad?:
    | number
    | readonly [vertical: number, horizontal: number]
    | readonly [top: number, right: number, bottom: number, left: number];
  /** Across the flow. */
  align?: 'start' | 'center' | 'end';
  /** Along the flow. */
  justify?: 'start' | 'center' | 'end' | 'between' | 'around';
}

interface ComponentProps {
  /** The component takes taps where none of its parts does. */
  opaque?: boolean;
}

export interface ButtonProps {
  /** "push" answers with a tap and grows under the finger, "check" ticks and unticks itself, "radio" only ticks. */
  mode?: 'push' | 'check' | 'radio';
  /** How much a push button grows. */
  pressFactor?: number;
  selected?: boolean;
  /** The address of the picture in the part `icon`. */
  icon?: string;
}

export interface BarProps {
  max?: number;
  value?: number;
  /** What the part `title` says. */
  titleType?: 'percent' | 'value' | 'max' | 'both';
  /** The bar fills from its far end. */
  reverse?: boolean;
}

export interface SliderProps {
  max?: number;
  value?: number;
}

export interface TextProps {
  size?: number;
  color?: number;
  edge?: number;
  edgeWidth?: number;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  /** Titles are written with the game's brush, once its font has come. */
  brush?: true;
  /** Between the characters, and between the lines. */
  spacing?: number;
  leading?: number;
  textAlign?: 'left' | 'center' | 'right';
  /** Breaks lines at the width; without it a text that is too wide is made smaller. */
  wrap?: boolean;
  /** The text holds tags. Leave it off for names and other texts of players. */
  markup?: boolean;
  /** The address of an art font, which draws each character as a picture. */
  font?: string;
}

export interface InputProps extends TextProps {
  hintColor?: number;
  maxLength?: number;
  multiline?: boolean;
}

export interface ShapeProps {
  fill?: Paint;
  line?: Paint;
  lineWidth?: number;
  /** Rounded or cut corners, or an ellipse. */
  radius?: number;
  cut?: number;
  round?: boolean;
  /** How far a soft shadow reaches. */
  shadow?: number;
  /** Whether the shape is painted in its full size instead of stretched from a small picture. Faster for many small shapes. */
  whole?: boolean;
}

export interface IconProps {
  color?: number;
  edge?: number;
}

export interface LoaderProps {
  url?: string;
  /** The picture fills the loader instead of being shown whole. It keeps its middle (true), or the part named. */
  crop?: boolean | 'top' | 'bottom';
  /** Widths of the edges that keep their size when the picture is stretched. */
  grid?: readonly [left: number, top: number, right: number, bottom: number];
  /** The picture is repeated instead of being stretched. */
  tile?: boolean;
}

export interface ClipProps {
  /** Milliseconds for each picture. */
  speed?: number;
  /** Plays from the start. */
  playing?: boolean;
}

export interface ListProps {
  flow?: 'row' | 'column' | 'wrap';
  gap?: number;
  /** Makes only the rows that are in sight. For more than two or three screens full of rows. */
  virtual?: boolean;
  /** Goes round without end; only with `virtual`. */
  loop?: boolean;
  /** A tap on a row selects it. */
  selects?: boolean;
  /** Where the rows stand when they leave room. */
  justify?: 'start' | 'center' | 'end';
}

type In<P> = Values<Place & Look & P>;

// ---- what the calls return

export type Kind =
  | 'bar'
  | 'button'
  | 'clip'
  | 'component'
  | 'group'
  | 'holder'
  | 'icon'
  | 'input'
  | 'list'
  | 'loader'
  | 'shape'
  | 'slider'
  | 'text';

/** One part of a layout. `live` never exists: it carries the type of what the runtime makes. */
export interface Def<T> {
  readonly kind: Kind;
  readonly props: object;
  /** The parts of a box. */
  readonly children?: Children;
  /** The component that the part is one of. */
  readonly component?: Component<any, any>;
  readonly live?: T;
}

export interface BoxDef<K> extends Def<Group> {
  readonly children: Children;
  readonly named?: K;
}

export interface Children {
  readonly [key: string]: Def<any> | Pages<any> | Motion;
}

/** An export of a layout file. Called, it is a part of another component. */
export interface Component<T, P = {}> {
  (place?: In<P>): Def<T>;
  (caption: Value<string>, place?: In<P>): Def<T>;
  readonly kind: Kind;
  readonly props: object;
  readonly children: Children;
}

type Live<D> =
  D extends Pages<infer P>
    ? Controller<P>
    : D extends Motion
      ? Transition
      : D extends Def<infer T>
        ? T
        : never;

type Both<U> = [U] extends [never]
  ? {}
  : (U extends unknown ? (each: U) => void : never) extends (all: infer I) => void
    ? I
    : never;

/** The parts that code reaches: those whose key begins with `m_`, at whatever depth they stand. */
export type Members<K> = {
  [M in keyof K as M extends `m_${string}` ? M : never]: Live<K[M]>;
} & Both<{ [M in keyof K]: K[M] extends BoxDef<infer D> ? Members<D> : never }[keyof K]>;

/** What `ui.create` gives for an export. */
export type LiveOf<C> = C extends Component<infer T, any> ? T : never;

// ---- components

type Frame = Pick<Place, 'w' | 'h'> & Pick<Look, 'pivot'> & Flow & ComponentProps;

const define =
  <Base, P>(kind: Kind) =>
  (props?: Frame & P) =>
  <const K extends Children>(children: K): Component<Base & Members<K>, P> => {
    const part = (first: string | object = {}, place: object = {}): Def<Base & Members<K>> => ({
      kind,
      props: isCaption(first) ? { ...place, title: first } : (first as object),
      component,
    });
    const component: Component<Base & Members<K>, P> = Object.assign(part, {
      kind,
      props: props ?? {},
      children,
    });
    return component;
  };

const isCaption = (first: unknown): boolean => typeof first === 'string' || first instanceof ByPage;

/** Screens, list items, pictures. */
export const component = define<UIComponent, {}>('component');
/** The parts `title` and `icon` are its caption and picture. */
export const button = define<Button, ButtonProps & { turns?: boolean }>('button');
/** The part `bar` is clipped to the value, `barV` from the top; `title` shows it, the clip `ani` plays along. */
export const bar = define<ProgressBar, BarProps>('bar');
/** The part `grip` is dragged along the slider, `bar` fills up to it. */
export const slider = define<Slider, SliderProps>('slider');

// ---- boxes: they place their parts and are no containers

const box =
  <P>(kind: Kind, fixed: Flow) =>
  (props?: Values<Place & P>) =>
  <const K extends Children>(children: K): BoxDef<K> => ({
    kind,
    props: { ...props, ...fixed },
    children,
  });

export const row = box<Omit<Flow, 'flow'>>('group', { flow: 'row' });
export const column = box<Omit<Flow, 'flow'>>('group', { flow: 'column' });
export const wrap = box<Omit<Flow, 'flow'>>('group', { flow: 'wrap' });
export const group = box<{}>('group', {});

// ---- parts in numbers

type Below<N extends number, Seen extends number[] = []> = Seen['length'] extends N
  ? Seen[number]
  : Below<N, [...Seen, Seen['length']]>;
type Numbers<First extends number, Last extends number> = Exclude<Below<Last>, Below<First>> | Last;

/** Members that differ by their number: `...numbered('m_slot', 0, 3, (i) => Slot({ x: 96 * i }))`. */
export const numbered = <
  const Name extends string,
  const First extends number,
  const Last extends number,
  D,
>(
  name: Name,
  first: First,
  last: Last,
  part: (index: number) => D,
): Record<`${Name}${Numbers<First, Last>}`, D> => {
  const parts: Record<string, D> = {};
  for (let i: number = first; i <= last; i++) parts[`${name}${i}`] = part(i);
  return parts;
};

// ---- single parts

/** A text style of the theme: `body('text', { size: 22 })`. */
export const textStyle =
  (style: Values<TextProps>) =>
  (text: Value<string>, props: In<TextProps> = {}): Def<UITextField> => ({
    kind: 'text',
    props: { ...style, ...props, text },
  });

/** Text that the player types; the hint shows while there is none. */
export const input = (prompt: string, props: In<InputProps> = {}): Def<TextInput> => ({
  kind: 'input',
  props: { ...props, prompt },
});

/** A drawn box. */
export const shape = (props: In<ShapeProps>): Def<UIObject> => ({ kind: 'shape', props });

/** One of 4,000 game icons, imported one by one. */
export const icon = (data: Icon, props: In<IconProps> = {}): Def<UIObject> => ({
  kind: 'icon',
  props: { ...props, data },
});

/** A picture by address, set here or by code. */
export const loader = (props: In<LoaderProps> = {}): Def<Loader> => ({ kind: 'loader', props });

/** Several pictures, one after another. */
export const clip = (urls: readonly string[], props: In<ClipProps> = {}): Def<Clip> => ({
  kind: 'clip',
  props: { ...props, urls },
});

/** An empty place that code fills: a figure, an effect. */
export const holder = (props: In<{}> = {}): Def<UIComponent> => ({ kind: 'holder', props });

/** Rows of one kind that scroll along their flow. */
export const list = <C extends Component<any, any>>(
  item: C,
  props: In<ListProps> = {},
): Def<List<LiveOf<C>>> => ({ kind: 'list', props: { ...props, item } });
