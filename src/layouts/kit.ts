// Parts that pages of the same kind share. A screen combines these parts and adds its own members.

import door from '@iconify-icons/game-icons/exit-door';
import lotus from '@iconify-icons/game-icons/lotus-flower';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import {
  button,
  type Children,
  component,
  group,
  holder,
  icon,
  type Light,
  list,
  loader,
  motion,
  type Paint,
  pages,
  row,
  shape,
} from '#engine/ui/layout';
import type { Motion } from '#engine/ui/Motion';
import {
  Bar,
  body,
  bright,
  Card,
  CloseButton,
  c,
  GoldButton,
  g,
  heading,
  JadeButton,
  PanelTop,
  PopupBg,
  power,
  rarity,
  Slot,
  small,
  title,
} from './lib';

type Place = Parameters<typeof shape>[0];
type Spot = Parameters<typeof loader>[0];

// ---- light and shade
const light = (fill: Light) => (place: Place) => shape({ fill, touch: false, ...place });
/** Golden light behind the most important object of a page. Use it once per page. */
export const glow = light({ color: c.pale, from: 'center' });
/** A gradient that is dark at the bottom, under texts on a picture. */
export const shade = light({ color: c.shade, from: 'bottom' });
/** A gradient that is dark at the top of a page. Full-width ones start behind the phone's notch. */
export const duskAbove = (h: number, notch = 0) => light({ color: c.shade, from: 'top' })({ x: 0, y: -notch, right: 0, h: h + notch });

/** A rotating magic circle behind a valuable object. */
export const turningCircle = (place: { y: number; w: number; h: number }) => {
  const spin = motion({ loop: true, auto: true });
  return group({ center: 'x', ...place })({
    spin,
    circle: loader({ cover: true, touch: false, rotation: spin.keys([0, 0], [90, 360]), url: 'resource/zhcn/p/lib/formation.png' }),
  });
};

/** Sparks that rise through a strip one after the other while `motion` loops. `seconds` is the time of one spark. */
export const sparks = (motion: Motion, count: number, seconds: number, { w, h, ...place }: Place & { w: number; h: number }) =>
  group({ w, h, touch: false, ...place })(
    Object.fromEntries(
      Array.from({ length: count }, (_, index) => {
        const start = 0.08 * seconds * index;
        const end = start + seconds;
        // The golden ratio keeps sparks that follow each other far apart.
        const x = (w * ((index * 0.618) % 1)) | 0;
        const size = 20 + 12 * (index % 3);
        const y = motion.keys([0, h], [start, h], [end, 0]);
        const alpha = motion.keys([0, 0], [start, 0], [start + 0.2 * seconds, 1], [end, 0]);
        return [`spark${index}`, glow({ x, y, w: size, h: size, alpha })];
      }),
    ),
  );

// ---- backgrounds for texts and icons on pictures
/** Background for the name of something that the player has just gained: red lacquer with a golden rim */
export const GainPlate = component({ w: 480, h: 80 })({
  ends: shape({ x: 0, right: 0, y: 18, bottom: 0, fill: c.wine, line: c.bronze, lineWidth: 2, radius: 6 }),
  band: shape({ x: 28, right: 28, y: 0, bottom: 2, fill: g.red, line: g.rim, lineWidth: 4, radius: 12, shadow: 8 }),
});
/** Background of a round button */
export const disc = { fill: g.night, line: g.rim, lineWidth: 3, round: true, shadow: 8 } as const;
/** Background of texts on a picture: dark glass with a thin golden rim. */
export const Glass = component({ w: 300, h: 80 })({
  pane: shape({ cover: true, fill: g.night, radius: 16, alpha: 0.82 }),
  rim: shape({ cover: true, line: [c.gold, c.bronze], radius: 16, alpha: 0.9 }),
});
/** Button that leaves a fight. */
export const LeaveButton = button({ w: 84, h: 92 })({
  disc: shape({ center: 'x', y: 0, w: 68, h: 68, ...disc, fill: g.red }),
  sign: icon(door, { center: 'x', y: 14, w: 40, h: 40, color: c.white }),
  title: bright('离开', { center: 'x', bottom: 0, size: 22 }),
});
/**
 * Lower part of a page with a large picture above: paper or lacquer in the feature's own colour, with a faint icon. Its
 * round lower corners are hidden below the next part or outside the page.
 */
export const sheet = (fill: Paint, sign = lotus, ink: number = c.bronze) =>
  component({ w: 640, h: 460 })({
    rim: shape({ x: 0, y: 0, right: 0, bottom: -30, fill: g.rim, radius: 30, shadow: 20 }),
    paper: shape({ x: 0, y: 5, right: 0, bottom: -30, fill, radius: 27 }),
    sign: icon(sign, { center: 'x', bottom: 40, w: 320, h: 320, color: ink, alpha: 0.08 }),
  });

/** Covers a row's background and gives it depth: a light upper edge, a dark lower edge and a faint lotus. */
export const rowDepth = {
  sheen: shape({ x: 6, right: 6, y: 5, h: 18, fill: c.white, radius: 9, alpha: 0.55 }),
  foot: shape({ x: 5, right: 5, bottom: 5, h: 8, fill: c.bronze, radius: 6, alpha: 0.14 }),
  flower: icon(lotus, { right: 150, center: 'y', w: 78, h: 78, color: c.bronze, alpha: 0.08 }),
};
/** Text for an empty list, with a waiting figure. */
export const nobodyHere = (words: string, place: Spot = { center: true }) =>
  group({ w: 420, h: 300, touch: false, ...place })({
    picture: loader({ center: 'x', y: 0, w: 300, h: 240, url: 'resource/zhcn/p/lib/nobody.png' }),
    words: bright(words, { center: 'x', bottom: 6, size: 24 }),
  });

// ---- frame of a page with a full-width picture
const TERRACE = 'resource/zhcn/p/createrole/terrace.jpg';
/**
 * A full-width picture, which extends above the page behind the phone's notch. `y` must be -80 or less. If the sheet's
 * position depends on `y`, set a height, too. Code can replace the picture in `m_bg`.
 */
export const scenic = (name: string, spot: Spot = { y: -190, bottom: 190 }) => ({
  m_bg: loader({ x: 0, right: 0, crop: true, url: TERRACE, ...spot }),
  above: duskAbove(190, 80),
  m_panelTop: PanelTop(),
  name: title(name, { x: 90, y: 30 }),
});

// ---- popups
type Sign = Parameters<typeof icon>[0];

/** A medallion on the upper edge of a popup's frame, in front of wings of cloth. */
export const crest = (sign: Sign, fill: Paint) =>
  group({ center: 'x', y: -70, w: 220, h: 92 })({
    left: shape({ x: 6, y: 44, w: 70, h: 34, fill, line: g.rim, lineWidth: 3, radius: 8, rotation: -10 }),
    right: shape({ right: 6, y: 44, w: 70, h: 34, fill, line: g.rim, lineWidth: 3, radius: 8, rotation: 10 }),
    disc: shape({ center: 'x', y: 0, w: 92, h: 92, fill, line: g.rim, lineWidth: 5, round: true, shadow: 10 }),
    ring: shape({ center: 'x', y: 9, w: 74, h: 74, line: c.gold, lineWidth: 2, round: true, alpha: 0.7 }),
    sign: icon(sign, { center: 'x', y: 18, w: 56, h: 56, color: c.pale }),
  });

/** A popup's frame with a coloured title bar, paper and an icon for its subject. */
export const crested = (sign: Sign, cloth: Paint, paper: Paint) =>
  component({ w: 560, h: 400 })({
    rim: shape({ cover: true, fill: g.rim, radius: 26, shadow: 18 }),
    cloth: shape({ cover: 5, fill: cloth, radius: 22 }),
    paper: shape({ x: 16, y: 72, right: 16, bottom: 16, fill: paper, line: c.gold, lineWidth: 2, radius: 16 }),
    flower: icon(lotus, { center: 'x', bottom: 24, w: 200, h: 200, color: c.bronze, alpha: 0.07 }),
    crest: crest(sign, cloth),
  });

// ---- pages that upgrade something
const powerParts = {
  ground: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, radius: 32, shadow: 10 }),
  gloss: shape({ x: 24, right: 24, y: 6, h: 16, fill: c.white, radius: 8, alpha: 0.12 }),
  word: power('z'),
  m_txtZdl: power('0'),
};
/** Combat power, which every growth page shows. */
export const Power = component({ h: 64, flow: 'row', gap: 10, pad: [0, 34] })(powerParts);
/** Combat power, for screens whose own member is called `m_txtZdl` */
export const ownPower = (place: Parameters<typeof row>[0]) => row({ h: 64, gap: 10, pad: [0, 34], ...place })(powerParts);
/**
 * Attributes at the present and at the next level, side by side, with one attribute a line. The right half and the
 * arrow are hidden at the highest level.
 */
const comparison = (h: number, text: { size: number; leading: number }) => {
  const Next = component({ w: 312, h })({
    sign: icon(arrow, { x: 0, center: 'y', w: 36, h: 36, color: c.good, rotation: 270 }),
    ground: shape({ x: 48, y: 0, w: 264, h, fill: g.better, line: c.good, radius: 12 }),
    label: small('下一级', { x: 66, y: 4 }),
    m_txtShuxing2: body('', { x: 66, y: 30, ...text, color: c.good, bold: true }),
  });
  const parts = {
    now: group({ w: 264, h })({
      ground: shape({ cover: true, fill: [c.white, c.paper], line: c.rim, radius: 12 }),
      m_txtGains: small('当前属性', { x: 18, y: 4 }),
      m_txtShuxing1: body('', { x: 18, y: 30, ...text }),
    }),
    m_nextLevel: Next(),
  };
  return { Next, parts };
};
export const { Next: NextLevel, parts: growth } = comparison(140, { size: 22, leading: 4 });
/** Comparison of all seven attributes at the present and the next level, which is 80 pixels higher than `growth` */
export const { Next: LongNextLevel, parts: longGrowth } = comparison(220, { size: 20, leading: 2 });
/** Stage of a companion, such as "3阶". */
export const StageSign = component({ h: 44, flow: 'row', pad: [0, 18], gap: 4 })({
  ground: Glass({ cover: true }),
  m_txtStage: bright('1', { size: 26, color: c.pale }),
  word: bright('阶', { size: 24 }),
});
/** Factor by which a lucky upgrade is multiplied, for `CritLabel` */
export const Crit = component({ w: 220, h: 64 })({
  light: glow({ cover: -20 }),
  row: row({ center: true, gap: 8 })({
    word: bright('暴击', { size: 30, color: c.pale }),
    m_txtBaoji: bright('X2', { size: 40, color: c.pale, edge: c.wine }),
  }),
});
/**
 * Page that feeds a companion: experience, price of a feeding, and two buttons. It is placed on a `sheet` 424 pixels
 * high, with `growth` at `bottom: 274`. Screens name their members themselves; `bar` is for `ExpBar`. With
 * `longGrowth`, the comparison is at `bottom: 266` on a `sheet` of 484, and `h` is 470.
 */
export const levelPage = <const Level extends Children, const Price extends Children, const Buttons extends Children>(
  show: Place['show'],
  { bar, cost, buttons }: { bar: Level; cost: Price; buttons: Buttons },
  h = 400,
) =>
  group({ x: 34, right: 34, bottom: 100, h, show })({
    exp: group({ center: 'x', y: 44, w: 524, h: 30 })({
      groove: shape({ cover: true, fill: c.night, line: c.rim, radius: 15 }),
      bar: group({ x: 4, y: 4, w: 516, h: 22 })(bar),
    }),
    cost: row({ x: 0, bottom: 96, w: 'full', h: 64, justify: 'between' })(cost),
    buttons: row({ x: 0, bottom: 26, w: 'full', justify: 'between' })(buttons),
  });
/** Level of a companion at the start of its experience bar. It has its own background, because the bar glitters. */
export const onBar = <const K extends Children>(level: K) =>
  row({ x: -2, center: 'y', h: 28, pad: [0, 14], align: 'center' })({
    plate: shape({ cover: true, fill: g.night, line: c.gold, lineWidth: 2, radius: 14 }),
    ...level,
  });
/** Default contents of the experience bar on a page that feeds a companion */
export const mealBar = {
  m_effSp: holder({ cover: true }),
  level: onBar({ m_txtlevel: bright('', { size: 20, color: c.pale }) }),
  m_txtProgress: bright('', { center: true }),
};
export const mealPrice = row({ gap: 10, h: 64, align: 'center' })({
  label: small('消耗', { size: 22 }),
  m_costIcon: loader({ w: 52, h: 52 }),
  m_txtCost: body('', { size: 26, bold: true }),
});
/**
 * Attributes of a companion's present and next stage, in two cards side by side. `next` is the caption of the second
 * card. Each package exports that card as a component of its own.
 */
export const stepCards = (next: string) => {
  const text = { x: 18, y: 34, size: 20, leading: 2 };
  const Next = component({ w: 264, h: 224 })({
    ground: shape({ cover: true, fill: g.better, line: c.good, radius: 12 }),
    label: small(next, { x: 18, y: 6 }),
    m_txt_Shuxing2: body('', { ...text, color: c.good }),
  });
  const parts = {
    now: group({ w: 264, h: 224 })({
      ground: Card({ cover: true }),
      m_txtStep: small('', { x: 18, y: 6 }),
      m_txt_Shuxing1: body('', text),
      m_txt_Shuxing3: body('', text),
    }),
    m_petNextLevel: Next(),
  };
  return { Next, parts };
};
/**
 * A popup 580 wide that feeds pills to a companion: the number owned, the number used, and buttons for one or all. The
 * screen adds its title at `y: 12`, and the attributes that the pills add from `y: 420`.
 */
export const pillDialog = (one: string, all: string) => ({
  ground: PopupBg({ cover: true }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
  pill: group({ x: 34, right: 34, y: 92, h: 140 })({
    ground: Card({ cover: true }),
    m_item: Slot({ x: 22, center: 'y' }),
    m_txtName: heading('', { x: 130, y: 14 }),
    m_txtDesc: small('', { x: 130, right: 16, y: 52, wrap: true }),
    m_txtCount: body('', { x: 130, bottom: 12, size: 22, bold: true }),
  }),
  eaten: group({ x: 54, right: 54, y: 254, h: 34 })({
    m_bar: Bar({ cover: true }),
    m_txtNum: bright('', { center: true, size: 22 }),
  }),
  m_txtDesc2: small('', { x: 34, right: 34, y: 296, size: 22, textAlign: 'center' }),
  m_zdl: Power({ center: 'x', y: 340 }),
  buttons: row({ center: 'x', bottom: 36, gap: 24 })({
    m_btnTunshi1: JadeButton(one, { w: 230 }),
    m_btnTunshi2: GoldButton(all, { w: 230 }),
  }),
});
/** A round button with a picture and a caption, for the sides of a page with a figure in the middle. */
export const SideButton = button({ w: 76, h: 92 })({
  disc: shape({ center: 'x', y: 0, w: 70, h: 70, ...disc }),
  icon: loader({ center: 'x', y: 2, w: 66, h: 66 }),
  title: bright('', { center: 'x', bottom: 0 }),
});
/** Button beside a price that shows where to get more of the item */
export const WayButton = button({ w: 90, h: 64 })({
  title: small('', { center: true, size: 22, color: c.leaf, underline: true }),
});
const chosen = pages('up', 'on');
/** Background of a button in a list on paper, golden when it is chosen: `button({ … })({ ...choice, … })`. */
export const choice = {
  chosen,
  ground: shape({
    cover: true,
    fill: chosen.pick([c.white, c.sand], { on: g.ready }),
    line: chosen.pick(c.rim, { on: c.gold }),
    lineWidth: chosen.pick(2, { on: 4 }),
    radius: 14,
  }),
};
/** Background of a button on a picture: dark, or golden when it is chosen */
export const choiceOnPicture = {
  chosen,
  ground: shape({
    cover: true,
    fill: chosen.pick(g.night, { on: g.gold }),
    line: g.rim,
    radius: 14,
    alpha: 0.9,
  }),
};

/** Small arrows that turn pages and fold bars. */
const turn = (rotation: number) =>
  button({ w: 64, h: 64 })({
    plate: shape({ center: true, w: 42, h: 42, ...disc }),
    sign: icon(arrow, { center: true, w: 24, h: 24, color: c.pale, rotation }),
  });
export const ToLeft = turn(90);
export const ToRight = turn(270);
export const ToTop = turn(180);
export const ToFoot = turn(0);

// ---- goals and rewards of events
export const goal = pages('open', 'ready', 'done');
/** Mark that replaces a button after its action is done */
export const doneMark = (word: string, place: Place) =>
  group({ w: 120, h: 60, show: false, ...place })({
    frame: shape({ cover: true, line: c.red, lineWidth: 4, radius: 10, rotation: -8, alpha: 0.7 }),
    word: heading(word, { center: true, color: c.red, rotation: -8, alpha: 0.8 }),
  });
/**
 * Right side of a row with a goal: a button that leads to the task or claims the reward, or a mark once it has been
 * claimed
 */
export const goalButtons = (y: number, right = 16) => ({
  m_btnGo: JadeButton('前往', { right, y, w: 150, show: goal.is('open') }),
  m_btnGet: GoldButton('领取', { right, y, w: 150, show: goal.is('ready') }),
  stamp: doneMark('已领取', { right: right + 14, y: y - 2, show: goal.is('done') }),
});
/** Background of a row, golden when there is something to claim. */
export const goalPaper = (place: Place) =>
  shape({
    fill: goal.pick(g.card, { ready: g.ready, done: g.paper }),
    line: goal.pick(c.rim, { ready: c.gold }),
    lineWidth: goal.pick(2, { ready: 3 }),
    radius: 14,
    shadow: 5,
    ...place,
  });
/** Rewards of a goal, pale after the claim. */
export const goalRewards = (place: { x: number; y?: number; center?: 'y'; w: number }) =>
  list(Slot, { h: 88, flow: 'row', gap: 8, alpha: goal.pick(1, { done: 0.55 }), ...place });
/** Parts of a row with a goal. Its texts begin at `x`, which leaves room for a picture. */
export const goalParts = (x: number) => ({
  m_state: goal,
  ground: goalPaper({ cover: true }),
  m_txtName: heading('', { x: x + 2, y: 10, size: 24 }),
  m_txtProgress: body('', { right: 22, y: 12, size: 22, bold: true, color: goal.pick(c.red, { ready: c.good, done: c.soft }) }),
  m_list: goalRewards({ x, y: 46, w: 396 - x }),
  ...goalButtons(56),
});
/** A goal with its rewards. `m_state` has the pages "open" (go there), "ready" (claim) and "done". */
export const GoalRow = component({ w: 608, h: 138 })(goalParts(16));

// ---- rankings
const place = pages('first', 'second', 'third', 'other');
/** Colours of the medals for the first three places: gold, silver and bronze. */
export const metals: Readonly<Record<'first' | 'second' | 'third', readonly [light: number, dark: number]>> = {
  first: [0xffe27a, 0xd98a12],
  second: [0xf2f6fb, 0x8b9bb0],
  third: [0xf3b98a, 0xa35a2a],
};
const metal = place.pick<Paint, Paint>([c.rim, c.soft], metals);
/** A medal for the first three places, a plain disc for the others. */
export const Medal = component({ w: 60, h: 68 })({
  m_place: place,
  left: shape({ x: 12, y: 36, w: 16, h: 32, fill: g.red, rotation: 18, show: place.is('first', 'second', 'third') }),
  right: shape({ right: 12, y: 36, w: 16, h: 32, fill: g.red, rotation: -18, show: place.is('first', 'second', 'third') }),
  disc: shape({ center: 'x', y: 2, w: 54, h: 54, fill: metal, line: [c.white, c.bronze], lineWidth: 3, round: true, shadow: 4 }),
  m_txtPlace: bright('1', { center: 'x', y: 10, size: 28 }),
});
/** Start of a row with rewards, which names the place or tier that gets them */
export const rewardRow = {
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 12 }),
  m_rankIcon: loader({ x: 24, center: 'y', w: 56, h: 60, show: false }),
  m_stage: loader({ x: 24, center: 'y', w: 56, h: 60, show: false }),
  m_txtRank: heading('', { x: 8, center: 'y', w: 112, textAlign: 'center', size: 24 }),
};
/** The player's own row of a ranking, which is always visible below the list */
export const ownRow = <const K extends Children>(bottom: number, parts: K) =>
  group({ x: 0, right: 0, bottom, h: 84 })({
    ground: shape({ x: 0, y: 0, right: 0, bottom: 0, fill: [c.jade, c.pine], line: [c.white, c.leaf], lineWidth: 3, shadow: 12 }),
    texts: row({ cover: true, pad: [0, 28], justify: 'between' })(parts),
  });

// ---- shops
/** A price on a button: currency and number. */
export const PriceButton = button({ w: 168, h: 64, flow: 'row', justify: 'center', gap: 6, pad: [0, 0, 6, 0] })({
  face: GoldButton({ cover: true, touch: false }),
  icon: loader({ w: 38, h: 38 }),
  title: bright('', { size: 26, edge: c.umber, edgeWidth: 5 }),
});
/** A label on a corner: a discount, "new", "hot". Taps pass to the part below. */
export const Ribbon = component({ w: 78, h: 34 })({
  cloth: shape({ cover: true, fill: g.red, line: c.pale, radius: 8, shadow: 4, touch: false }),
  m_txt: bright('5折', { center: true, size: 20, edge: c.wine, touch: false }),
});

// ---- buttons and items of lotteries and other draws
/** Button for one or ten draws, with the item that pays for them and the price */
const draw = (Face: typeof GoldButton) =>
  button({ w: 270, h: 118 })({
    face: Face({ x: 0, y: 0, right: 0, h: 76, touch: false }),
    title: bright('', { center: 'x', y: 16, size: 30, edgeWidth: 5 }),
    cost: row({ center: 'x', y: 80, h: 36, gap: 6, pad: [0, 16] })({
      pill: shape({ cover: true, fill: c.night, radius: 18, alpha: 0.8 }),
      icon: loader({ w: 30, h: 30 }),
      m_txtCost: bright('0/1', { size: 22 }),
    }),
  });
export const DrawOnce = draw(JadeButton);
export const DrawTen = draw(GoldButton);
/** Creates round backgrounds for featured items, one for each rarity. */
export const itemDiscs = (size: number, look: Pick<Place, 'lineWidth' | 'shadow'>) => {
  const background = (level: keyof typeof rarity) =>
    component({ w: size, h: size })({
      disc: shape({ cover: 4, fill: rarity[level], line: [c.white, c.bronze], round: true, ...look }),
    });
  return {
    itembg1: background(1),
    itembg2: background(2),
    itembg3: background(3),
    itembg4: background(4),
    itembg5: background(5),
    itembg6: background(6),
    itembg7: background(7),
  };
};

/** Tabs at the bottom of a page, within reach of the thumb. */
export const footTabs = <const K extends Children>(parts: K) =>
  group({ x: 0, right: 0, bottom: 0, h: 96 })({
    wood: shape({ cover: true, fill: g.night }),
    edge: shape({ x: 0, y: 0, right: 0, h: 4, fill: g.rim }),
    tabs: row({ center: true, gap: 8 })(parts),
  });
