/**
 * Functions and types for layout files. How to write a screen:
 *
 * 1. `src/social/mail/mail.layout.ts` is the UI package "mail". The compiler knows a new package once `npm start` or a test has
 *    run. Each export is a component:
 *    `export const Mail = component({ w: 640, h: 1136 })({ m_list: list(mailItem, { … }), … });`
 * 2. Start from the parts and text styles of `src/layouts/lib.ts`; colours come from there, too.
 * 3. A key `m_…` becomes a member, however deep it is nested: `skin.m_list`. Other keys only name the part.
 * 4. Place parts by distances from the edges (`x y right bottom center cover`), or let a `row` or `column` do it.
 * 5. Tabs: `const tab = pages('inbox', 'sent')` is a child (`m_c1: tab`); buttons take `turns: tab.is('sent')`, parts
 *    `show: tab.is('sent')`, and any value may differ: `h: tab.pick(803, { sent: 733 })`.
 * 6. Lists: `skin.m_list.itemRenderer = (index, item) => { … }`, then `count`. Long ones are `virtual`. Rows are used again
 *    for other indexes, so no `onClick` in the renderer: `m_list.onPartTap('m_btnClaim', (index, item) => { … })` handles
 *    taps on this button in all rows, `m_list.onItemTap((index, item) => { … })` all other taps on a row. Call each once.
 * 7. Texts are shown unchanged. Only those with `markup: true` interpret tags; there, pass names and other texts of
 *    players through `escapeMarkup`.
 * 8. Positions and sizes are up to date whenever code reads them. Values that code sets (`x`, `y`, `width`, `height`) stay.
 * 9. Members that only differ by number: `...numbered('m_slot', 0, 3, (i) => Slot())`.
 * 10. Pictures: `loader({ url: 'ui://lib/itembg3' })`, or a file. Without a picture, use `thing(icon, color)` of `lib.ts`.
 * 11. Check all pages of the screen: `npm run preview mail Mail`.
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

/** Vector paths of an icon, in the format of the icon packages. */
export interface Icon {
  body: string;
  width?: number;
  height?: number;
}
/** A colour that is strongest in the centre or at one edge and fades from there. */
export interface Light {
  color: number;
  from: 'center' | 'top' | 'bottom';
}
/** A single colour, a gradient from top to bottom, or a light. */
export type Paint = number | readonly [top: number, bottom: number] | Light;

// ---- values that differ by page or change with time

export type Value<T> = T | ByPage<T> | (T extends number ? Keys : never);
type Values<P> = { readonly [K in keyof P]: Value<P[K]> };

export const artFont = (sheet: string): ArtFont => new ArtFont(sheet);
export const pages = <P extends string>(...names: P[]): Pages<P> => new Pages<P>(names);
export const motion = (props: MotionProps = {}): Motion => new Motion(props);

// ---- properties of all parts

export interface Place {
  /**
   * Distances from the edges of the surrounding box. With two opposite ones, such as `x` and `right`, the part fills
   * the space between them.
   */
  x?: number;
  y?: number;
  right?: number;
  bottom?: number;
  w?: number | 'full';
  h?: number | 'full';
  /** Maximum height of a part that is as high as its content. */
  maxH?: number;
  /** Whether the part fills its box. A number leaves a margin of this width on every side. */
  cover?: boolean | number;
  center?: boolean | 'x' | 'y';
  /** Share of the remaining space that the part takes in its row or column. */
  grow?: number;
  show?: boolean;
  alpha?: number;
}

export interface Look {
  scale?: number;
  rotation?: number;
  /** Point about which the part rotates and scales, in shares of its size. */
  pivot?: readonly [x: number, y: number];
  /** Whether the part receives taps. Otherwise they pass through. */
  touch?: boolean;
}

export interface Flow {
  flow?: 'row' | 'column' | 'wrap';
  gap?: number;
  /** Inner margin: for all sides, [vertical, horizontal], or [top, right, bottom, left]. */
  pad?:
    | number
    | readonly [vertical: number, horizontal: number]
    | readonly [top: number, right: number, bottom: number, left: number];
  /** Alignment across the direction of the flow: vertical in a row, horizontal in a column. */
  align?: 'start' | 'center' | 'end';
  /** Alignment in the direction of the flow: horizontal in a row, vertical in a column. */
  justify?: 'start' | 'center' | 'end' | 'between' | 'around';
}

interface ComponentProps {
  /** Whether the component receives taps that miss all its parts. */
  opaque?: boolean;
}

export interface ButtonProps {
  /** "push" reports taps and grows while it is pressed, "check" changes its own tick, "radio" can only be selected. */
  mode?: 'push' | 'check' | 'radio';
  /** Scale of a pressed push button. */
  pressFactor?: number;
  selected?: boolean;
  /** Address of the picture in the part `icon`. */
  icon?: string;
}

export interface BarProps {
  max?: number;
  value?: number;
  /** Text that the part `title` shows: the value as a percentage, the value, the maximum, or both. */
  titleType?: 'percent' | 'value' | 'max' | 'both';
  /** Whether the bar fills from right to left, or from bottom to top. */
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
  /** Whether a title uses the game's brush font, once that is loaded. */
  brush?: true;
  /** Additional space between characters. `leading` is the space between lines. */
  spacing?: number;
  leading?: number;
  textAlign?: 'left' | 'center' | 'right';
  /** Whether lines break at the width. Otherwise a text that is too wide is made smaller. */
  wrap?: boolean;
  /** Whether tags in the text are interpreted. Leave it off for names and other texts of players. */
  markup?: boolean;
  /** Address of an art font, which has a picture for each character. */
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
  /**
   * Corners of the shape in pixels: `radius` rounds them, `cut` cuts them off. With `round`, the whole shape is an
   * ellipse.
   */
  radius?: number;
  cut?: number;
  round?: boolean;
  /** Width of a soft shadow. */
  shadow?: number;
  /**
   * Whether the shape is painted in its full size instead of stretched from a small picture. Faster for many small
   * shapes.
   */
  whole?: boolean;
}

export interface IconProps {
  color?: number;
  edge?: number;
}

export interface LoaderProps {
  url?: string;
  /**
   * Whether the picture fills the whole loader, and what does not fit is cut off. `true` keeps the centre of the
   * picture, "top" and "bottom" keep that end.
   */
  crop?: boolean | 'top' | 'bottom';
  /** Widths of the edges that keep their size when the picture is stretched. */
  grid?: readonly [left: number, top: number, right: number, bottom: number];
  /** Whether the picture is repeated instead of stretched. */
  tile?: boolean;
}

export interface ClipProps {
  /** Milliseconds for each picture. */
  speed?: number;
  /** Whether the clip starts to play as soon as it exists. */
  playing?: boolean;
}

export interface ListProps {
  flow?: 'row' | 'column' | 'wrap';
  gap?: number;
  /**
   * Whether only the visible rows are created. For lists that are more than two or three times as long as their visible
   * area.
   */
  virtual?: boolean;
  /** Whether the list repeats without end; only with `virtual`. */
  loop?: boolean;
  /** Whether a tap selects a row. */
  selects?: boolean;
  /** Position of the rows if they do not fill the list. */
  justify?: 'start' | 'center' | 'end';
}

type In<P> = Values<Place & Look & P>;

// ---- types of the descriptions that the functions below create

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

/** A part of a layout. `live` never exists at run time: it holds the type of the created part. */
export interface Def<T> {
  readonly kind: Kind;
  readonly props: object;
  /** Parts in the box. Undefined if this describes a single part. */
  readonly children?: Children;
  /** Component of which the part is an instance. */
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

/** A component that a layout file exports. Calling it, as in `Slot({ x: 96 })`, places the component in another one. */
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

/** Parts that code can access: those whose key starts with `m_`, however deep they are nested. */
export type Members<K> = {
  [M in keyof K as M extends `m_${string}` ? M : never]: Live<K[M]>;
} & Both<{ [M in keyof K]: K[M] extends BoxDef<infer D> ? Members<D> : never }[keyof K]>;

/** Type of the live component that `ui.create` makes from an exported component. */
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

/** A component without special behaviour: a screen, a row of a list, a picture. */
export const component = define<UIComponent, {}>('component');
/** A button. Its parts `title` and `icon` are caption and picture. */
export const button = define<Button, ButtonProps & { turns?: boolean }>('button');
/**
 * A progress bar. Its part `bar` is cut off horizontally and `barV` vertically, `title` shows the value as text, and
 * `ani` shows the animation picture for the value.
 */
export const bar = define<ProgressBar, BarProps>('bar');
/** A slider. Its part `grip` is dragged, and `bar` fills up to it. */
export const slider = define<Slider, SliderProps>('slider');

// ---- boxes, which position their parts but are no display objects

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

// ---- members that differ only by their number

type Below<N extends number, Seen extends number[] = []> = Seen['length'] extends N
  ? Seen[number]
  : Below<N, [...Seen, Seen['length']]>;
type Numbers<First extends number, Last extends number> = Exclude<Below<Last>, Below<First>> | Last;

/** Creates members that differ by their number: `...numbered('m_slot', 0, 3, (i) => Slot({ x: 96 * i }))`. */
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

/** Creates a text style of the theme: `body('text', { size: 22 })`. */
export const textStyle =
  (style: Values<TextProps>) =>
  (text: Value<string>, props: In<TextProps> = {}): Def<UITextField> => ({
    kind: 'text',
    props: { ...style, ...props, text },
  });

/** A text field for the player's input. The prompt is visible while it is empty. */
export const input = (prompt: string, props: In<InputProps> = {}): Def<TextInput> => ({
  kind: 'input',
  props: { ...props, prompt },
});

/** A rectangle or ellipse, filled or as an outline. */
export const shape = (props: In<ShapeProps>): Def<UIObject> => ({ kind: 'shape', props });

/** One of 4,000 game icons, which are imported one by one. */
export const icon = (data: Icon, props: In<IconProps> = {}): Def<UIObject> => ({
  kind: 'icon',
  props: { ...props, data },
});

/** A picture by address, set in the layout or by code. */
export const loader = (props: In<LoaderProps> = {}): Def<Loader> => ({ kind: 'loader', props });

/** An animation that shows several pictures one after the other. */
export const clip = (urls: readonly string[], props: In<ClipProps> = {}): Def<Clip> => ({
  kind: 'clip',
  props: { ...props, urls },
});

/** An empty place to which code adds a figure or an effect. */
export const holder = (props: In<{}> = {}): Def<UIComponent> => ({ kind: 'holder', props });

/** A scrolling list whose rows are all made from the component `item`. */
export const list = <C extends Component<any, any>>(
  item: C,
  props: In<ListProps> = {},
): Def<List<LiveOf<C>>> => ({ kind: 'list', props: { ...props, item } });
