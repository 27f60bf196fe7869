// Package "lib": the theme, with colours, text styles and the parts that all screens use.

import tick from '@iconify-icons/game-icons/check-mark';
import lotus from '@iconify-icons/game-icons/lotus-flower';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { bar, button, component, group, icon, input, loader, type Paint, pages, row, shape, slider, textStyle } from '#engine/ui/layout';

// ---- colours: screens use these instead of numbers
export const c = {
  ink: 0x1a1a1f,
  soft: 0x77624a,
  white: 0xfffaf0,
  night: 0x1c2b40,
  dusk: 0x35506e,
  shade: 0x0e1426,
  paper: 0xf8efdb,
  sand: 0xe9d8b6,
  rim: 0xc7a974,
  gold: 0xe7b85a,
  bronze: 0x8f5f22,
  pale: 0xffe9b3,
  jade: 0x2f8c7c,
  leaf: 0x1f6459,
  red: 0xc8432d,
  wine: 0x7d2418,
  /** Colour of texts about improvements, readable on paper and on dark backgrounds */
  good: 0x2f7d32,
  live: 0x7dff8a,
  /** Colour of the outlines of white letters on gold and jade */
  umber: 0x7a4710,
  pine: 0x164a42,
} as const;
/** Gradients from top to bottom, for backgrounds and rims. */
const courses = <K extends string>(all: Record<K, readonly [top: number, bottom: number]>) => all;
export const g = courses({
  gold: [0xffd97a, 0xc77f26],
  amber: [0xffe27a, 0xd0701a],
  jade: [0x55b3a0, c.jade],
  red: [0xe0553f, c.wine],
  wine: [c.wine, 0x3c0e08],
  lacquer: [0x8e2a30, 0x4a0f1c],
  festive: [0xc23a2c, 0x6e1016],
  // Dark backgrounds of rows. The texts are on a lighter area inside the row
  wood: [0x9a6238, 0x4e2a16],
  forest: [0x3a6a58, 0x16332e],
  slate: [0x5a6478, 0x262c3c],
  midnight: [0x3a4488, 0x171a44],
  teal: [0x2f8590, 0x123c4c],
  plum: [0x8a3a74, 0x3c1440],
  // Light backgrounds on which all text colours are readable, one colour for each feature
  rose: [0xfff0ee, 0xf6c9cb],
  mint: [0xf0f8e2, 0xbcdcae],
  sky: [0xeaf6fd, 0xaed3ea],
  lilac: [0xf3ecff, 0xcdb9ee],
  straw: [0xfff4d2, 0xeec878],
  steel: [0xeef0f6, 0xb9c3d6],
  clay: [0xffeede, 0xeab28c],
  night: [c.dusk, c.night],
  /** Background of texts to which code gives several colours: white, yellow, green and red are all readable. */
  brass: [0xdcbb86, 0xb18a56],
  plate: [0x46688c, c.night],
  paper: [c.paper, c.sand],
  card: [c.white, c.sand],
  ready: [0xfff6cf, 0xffdf8e],
  better: [0xf3f7dc, 0xdbe6b4],
  rim: [c.pale, c.bronze],
  fire: [0xfff3a0, 0xff9a1f],
  leaf: [0xb6ff7a, 0x2fae4a],
  dream: [0x1a1048, 0x3a1050],
});

/** Colours of the camps, on cards, banners and in comparisons. */
export const campColours = courses({
  1: [0x8fd0f5, 0x2f7fb8],
  2: [0xffd97a, 0xc88a1c],
  3: [0x86e0b0, 0x2f9a6a],
});

// ---- text styles. Dark text is for paper; `bright` has an outline, so that any colour set by code is readable on any
// background
export const title = textStyle({ size: 34, color: c.pale, edge: c.wine, edgeWidth: 5, bold: true, brush: true, spacing: 4 });
export const heading = textStyle({ size: 26, color: c.wine, bold: true });
export const body = textStyle({ size: 24, color: c.ink });
export const small = textStyle({ size: 20, color: c.soft });
export const bright = textStyle({ size: 20, color: c.white, edge: c.night, edgeWidth: 4, bold: true });

/** Font for combat power and other large numbers: digits, "万", "亿", ".", "+", "/" and "z" for "战力" */
export const power = textStyle({ font: 'ui://libbasic/power' });
/** Font for numbers whose digits roll */
export const number = textStyle({ font: 'ui://libbasic/rolling' });

// ---- backgrounds
export const Card = component({ w: 560, h: 200 })({
  ground: shape({ cover: true, fill: g.paper, line: c.rim, radius: 12 }),
});
/** Frame of a popup, with a title bar 70 high. */
export const PopupBg = component({ w: 560, h: 400 })({
  rim: shape({ cover: true, fill: [c.gold, c.bronze], radius: 20, shadow: 14 }),
  wood: shape({ cover: 4, fill: g.night, radius: 17 }),
  paper: shape({ x: 14, y: 70, right: 14, bottom: 14, fill: g.paper, line: c.rim, radius: 10 }),
});
/** Lower part of a wide picture, behind the title bar of a page, down to `y` */
export const headPicture = (name: string, y = 120) => ({
  place: loader({ x: 0, right: 0, y: y - 360, h: 360, crop: 'bottom', url: `resource/zhcn/p/banner/${name}.jpg` }),
  dusk: shape({ x: 0, right: 0, y: -80, h: 190, fill: { color: c.shade, from: 'top' }, touch: false }),
});
/**
 * Background of a full screen: a title bar down to y 112 with its own picture, and below it paper in the feature's own
 * colour
 */
export const panelBg = (paper: Paint, place?: string) =>
  component({ w: 640, h: 1136 })({
    // Covers the area of the phone's notch, too.
    m_bg: shape({ x: 0, y: -80, right: 0, bottom: 0, fill: g.night }),
    ...(place ? headPicture(place) : { lotus: icon(lotus, { w: 420, h: 420, center: 'x', y: -130, color: c.gold, alpha: 0.08 }) }),
    edge: shape({ x: 0, y: 112, right: 0, bottom: 0, fill: [c.gold, c.bronze], radius: 24 }),
    paper: shape({ x: 0, y: 116, right: 0, bottom: 0, fill: paper, radius: 22 }),
    m_panelbg: loader({ cover: true }),
  });
export const PanelBg = panelBg(g.paper);

// ---- buttons. The pages of `state` show whether a button is pressed; the engine greys disabled buttons
const push = (w: number, fill: Paint, line: Paint, edge: number) => {
  const state = pages('up', 'down');
  const face = { x: 0, y: state.pick(0, { down: 4 }), right: 0, bottom: state.pick(6, { down: 2 }) };
  return button({ w, h: 64 })({
    state,
    foot: shape({ x: 0, y: 6, right: 0, bottom: 0, fill: edge, cut: 12, shadow: 8 }),
    face: shape({ ...face, fill, line, lineWidth: 3, cut: 12 }),
    gloss: shape({ x: 14, right: 14, y: state.pick(5, { down: 9 }), h: 20, fill: c.white, radius: 8, alpha: 0.28 }),
    caption: group(face)({
      title: textStyle({ size: 28, color: c.white, edge, edgeWidth: 5, bold: true, spacing: 2 })('', { center: true }),
    }),
  });
};
export const GoldButton = push(200, g.gold, g.rim, c.umber);
export const JadeButton = push(200, g.jade, [c.white, c.leaf], c.pine);
export const RedButton = push(200, [0xe8795c, c.red], [0xffd9c4, c.wine], 0x6b1d12);

const on = pages('up', 'on');
const tab = (w: number) =>
  button({ w, h: 64, mode: 'radio' })({
    on,
    face: shape({
      cover: true,
      fill: on.pick(g.night, { on: g.gold }),
      line: on.pick([0x6c8cb0, c.night], { on: [c.white, c.bronze] }),
      lineWidth: 3,
      radius: 14,
      shadow: 6,
    }),
    gloss: shape({ x: 10, right: 10, y: 5, h: 18, fill: c.white, radius: 8, alpha: on.pick(0.08, { on: 0.3 }) }),
    title: textStyle({
      size: 24,
      bold: true,
      color: on.pick(0xc9d7e6, { on: c.white }),
      edge: on.pick(c.night, { on: c.umber }),
      edgeWidth: 4,
    })('', { center: true }),
  });
/** A tab. Rows need a gap of 8, because code lays tabs out in steps of 133. */
export const Tab = tab(125);
export const WideTab = tab(154);
const disc = (fill: Paint) => shape({ cover: 4, shadow: 6, fill, line: g.rim, lineWidth: 3, round: true });
const stroke = (rotation: number) => shape({ w: 30, h: 7, center: true, fill: c.white, radius: 3, rotation });
// The visible part is smaller than the area for taps.
export const CloseButton = button({ w: 64, h: 64 })({ face: disc([0xe8795c, c.red]), a: stroke(45), b: stroke(-45) });
export const BackButton = button({ w: 64, h: 64 })({
  face: disc(g.night),
  sign: icon(arrow, { w: 32, h: 32, center: true, color: c.pale, rotation: 90 }),
});
const ticked = pages('up', 'on');
const tickBox = {
  face: shape({ cover: true, fill: c.white, line: c.bronze, lineWidth: 3, radius: 8 }),
  mark: icon(tick, { w: 28, h: 28, center: true, color: c.red, show: ticked.is('on') }),
};
/** A tick box whose area for taps is larger than its visible part */
export const CheckButton = button({ w: 64, h: 64, mode: 'check' })({
  ticked,
  box: group({ w: 36, h: 36, center: true })({ face: tickBox.face, mark: tickBox.mark }),
});
/** A tick box with its caption: `CheckBox('本次登录不再提示')`. */
export const CheckBox = button({ h: 64, mode: 'check', flow: 'row', gap: 10 })({
  ticked,
  box: group({ w: 36, h: 36 })({ face: tickBox.face, mark: tickBox.mark }),
  title: small('', { size: 22 }),
});

// ---- currency bar at the top of a screen
/** Button beside a currency that shows where to get more of it */
export const AddButton = button({ w: 64, h: 64 })({
  face: shape({ cover: 16, fill: g.gold, line: c.pale, lineWidth: 2, round: true }),
  a: shape({ w: 16, h: 4, center: true, fill: c.white, radius: 2 }),
  b: shape({ w: 4, h: 16, center: true, fill: c.white, radius: 2 }),
});
export const PanelTop = component({ w: 640, h: 112 })({
  m_btnBack: BackButton({ x: 12, y: 24 }),
  money: row({ right: 84, y: 38, gap: 14 })({
    coin: group({ w: 152, h: 38 })({
      pill: shape({ cover: true, fill: c.night, line: c.bronze, radius: 19 }),
      m_icon1: loader({ x: 4, y: 3, w: 32, h: 32, url: 'ui://libbasic/10201' }),
      m_txtMoney: bright('12.8万', { x: 38, right: 40, center: 'y', textAlign: 'center' }),
      m_btnAdd1: AddButton({ right: -13, y: -13 }),
    }),
    yuanbao: group({ w: 152, h: 38 })({
      pill: shape({ cover: true, fill: c.night, line: c.bronze, radius: 19 }),
      m_icon2: loader({ x: 4, y: 3, w: 32, h: 32, url: 'ui://libbasic/10101' }),
      m_txtYuanbao: bright('3560', { x: 38, right: 40, center: 'y', textAlign: 'center' }),
      m_btnAdd2: AddButton({ right: -13, y: -13 }),
    }),
  }),
  m_btnClose: CloseButton({ right: 12, y: 24 }),
});

// ---- item slots and their frames by rarity, square and round (`ui://lib/itembg3`)
export const rarity = {
  1: [0xa9b2bd, 0x6f7a88],
  2: [0x79b96a, 0x3f7d3a],
  3: [0x5ba4e0, 0x2a639f],
  4: [0xb678dd, 0x713a9b],
  5: [0xf2a24a, 0xb3601a],
  6: [0xea6a5c, 0xa42d27],
  7: [0xf6cf55, 0xb8801a],
} as const;
const well: Paint = [0x2b3a4f, 0x47607c];
const frame = (level: keyof typeof rarity) =>
  component({ w: 88, h: 88 })({
    rim: shape({ cover: true, fill: rarity[level], radius: 12 }),
    well: shape({ cover: 4, fill: well, radius: 9 }),
    glow: shape({ x: 4, right: 4, bottom: 4, h: 40, fill: rarity[level][0], radius: 9, alpha: 0.35 }),
  });
const roundFrame = (level: keyof typeof rarity) =>
  component({ w: 88, h: 88 })({
    rim: shape({ cover: true, fill: rarity[level], round: true }),
    well: shape({ cover: 4, fill: well, round: true }),
    glow: shape({ x: 14, right: 14, bottom: 6, h: 34, fill: rarity[level][0], round: true, alpha: 0.35 }),
  });
export const itembg1 = frame(1);
export const itembg2 = frame(2);
export const itembg3 = frame(3);
export const itembg4 = frame(4);
export const itembg5 = frame(5);
export const itembg6 = frame(6);
export const itembg7 = frame(7);
export const itemRoundbg1 = roundFrame(1);
export const itemRoundbg2 = roundFrame(2);
export const itemRoundbg3 = roundFrame(3);
export const itemRoundbg4 = roundFrame(4);
export const itemRoundbg5 = roundFrame(5);
export const itemRoundbg6 = roundFrame(6);
export const itemRoundbg7 = roundFrame(7);

/** Parts of an item slot, to be spread into larger components. */
export const slotParts = {
  m_itemBg: loader({ x: 0, y: 0, w: 88, h: 88, url: 'ui://lib/itembg1' }),
  m_icon: loader({ x: 10, y: 10, w: 68, h: 68 }),
  m_txtCount: bright('', { x: 8, y: 60, w: 74, textAlign: 'right', size: 18 }),
};
export const Slot = component({ w: 88, h: 88 })(slotParts);
/** An item of a price, with the owned and the needed number: "3/5". */
export const CostSlot = component({ w: 88, h: 88 })({
  m_itemBg: slotParts.m_itemBg,
  m_icon: slotParts.m_icon,
  // Pale, because the number is red if there are too few.
  plate: shape({ x: 4, right: 4, bottom: 4, h: 26, fill: c.white, radius: 6, alpha: 0.8, touch: false }),
  m_txt_count: bright('', { x: 2, right: 2, bottom: 5, textAlign: 'center', size: 20 }),
});

// ---- light and disc behind an item that the player has just received
export const Rays = component({ w: 600, h: 600, pivot: [0.5, 0.5] })({
  light: loader({ cover: true, url: 'resource/zhcn/p/lib/rays.png', touch: false }),
});
export const Medallion = component({ w: 220, h: 220 })({
  glow: shape({ cover: true, fill: c.pale, round: true, alpha: 0.3 }),
  disc: shape({ cover: 22, fill: g.night, line: g.rim, lineWidth: 5, round: true }),
});

// ---- other parts
export const Bar = bar({ w: 400, h: 26 })({
  groove: shape({ cover: true, fill: c.night, line: c.rim, radius: 13 }),
  bar: shape({ x: 4, y: 4, right: 4, bottom: 4, fill: [0xf08a5d, c.red], radius: 9 }),
});
/** A slider for whole numbers. */
export const NumberSlider = slider({ w: 400, h: 56 })({
  groove: shape({ x: 0, right: 0, center: 'y', h: 14, fill: c.night, line: c.rim, radius: 7 }),
  bar: shape({ x: 3, right: 3, center: 'y', h: 8, fill: g.gold, radius: 4 }),
  grip: shape({ x: 0, center: 'y', w: 40, h: 40, fill: g.gold, line: g.rim, lineWidth: 3, round: true }),
});
/** A text field for the player's input, in the colours of the theme: `field('请输入名字', { w: 300 })`. */
export const field = (hint: string, place: Parameters<typeof input>[1]) =>
  input(hint, { size: 24, color: c.ink, hintColor: c.soft, ...place });
export const RedDot = component({ w: 22, h: 22 })({
  dot: shape({ cover: true, fill: [0xff7a5c, 0xd6261c], line: c.white, round: true }),
});
/** Green arrow that marks an item as better than the worn one */
export const PowerUp = component({ w: 26, h: 26 })({
  arrow: icon(arrow, { cover: true, color: 0x3ae911, edge: c.night, rotation: 180 }),
});

// ---- placeholders for missing pictures: an icon, a background and a light
type Icon = typeof arrow;
export const thing = (picture: Icon, color: number) =>
  component({ w: 68, h: 68 })({
    sign: icon(picture, { cover: true, color, edge: c.night }),
  });
export const portrait = (picture: Icon, ground: Paint, color: number) =>
  component({ w: 132, h: 132 })({
    ground: shape({ cover: true, fill: ground, radius: 8 }),
    halo: shape({ cover: 14, fill: c.white, round: true, alpha: 0.1 }),
    sign: icon(picture, { cover: 12, color, edge: c.night }),
  });
export const scene = (picture: Icon, sky: Paint, color: number) =>
  component({ w: 600, h: 420 })({
    sky: shape({ cover: true, fill: sky, radius: 14, line: c.bronze, lineWidth: 3 }),
    moon: shape({ center: 'x', y: 60, w: 300, h: 300, fill: c.pale, round: true, alpha: 0.22 }),
    core: shape({ center: 'x', y: 90, w: 240, h: 240, fill: c.pale, round: true, alpha: 0.2 }),
    sign: icon(picture, { center: 'x', y: 76, w: 280, h: 280, color, edge: c.night }),
  });
