/*
 * Checks how components built from layout descriptions behave: positions, pages, hit areas,
 * events, animations and error messages. Most tests change parts of a small screen that is built
 * anew for each of them, then read back positions, which settles the outdated layout on the way.
 * Others build a component of their own with `make`, or drive the clock frame by frame.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { Stage } from '../display/Stage';
import { ticker } from '../time/ticker';
import { component, group, loader, motion, pages, row, shape, textStyle } from './layout';
import { make } from './make';
import { packages } from './packages';
import { ui } from './ui';

/**
 * At this size the tests expect 20 pixels of width for each Chinese character and a line height of
 * 24.
 */
const text = textStyle({ size: 20 });
/**
 * Values in `place` win over the default size, even an undefined one: `w: undefined` leaves the
 * width to be derived from `left` and `right` distances.
 */
const box = (place: object = {}) => shape({ w: 10, h: 10, ...place });
const tab = pages('a', 'b');

/**
 * On page a the boxes of the row start at x = 10, 25 and 40: each is 10 wide, followed by a gap of
 * 5. `pick` gives its first value unless the open page has its own, so `m_third` is 10 high on
 * page a and 30 on page b.
 */
const Screen = component({ w: 200, h: 100 })({
  m_tab: tab,
  m_row: row({ x: 10, y: 20, gap: 5, align: 'start', show: tab.is('a') })({
    m_first: box(),
    m_second: box(),
    m_third: box({ h: tab.pick(10, { b: 30 }) }),
  }),
  m_corner: box({ right: tab.pick(0, { b: 50 }), bottom: 0, alpha: 0.5 }),
  m_txtName: text('', { center: 'x', y: 0 }),
  inner: group({ x: 100, y: 50, w: 80, h: 40 })({ m_txtPower: text('', { right: 0, bottom: 0 }) }),
});

let screen: ReturnType<typeof make<typeof Screen>>;
beforeEach(() => {
  screen = make(Screen);
});

describe('positions', () => {
  it('updates the layout as soon as code reads the position of a part', () => {
    screen.m_first.visible = false;
    // A hidden part takes no room in the row: the second box moves to 10, and the third to 10 + 10
    // + 5 = 25.
    expect([screen.m_second.x, screen.m_third.x]).toEqual([10, 25]);
    screen.m_txtName.text = '云无尘';
    const { x, width } = screen.m_txtName;
    // Three characters are 60 wide, so the centred text starts at (200 - 60) / 2 = 70.
    expect([x, width, screen.m_txtName.textHeight]).toEqual([70, 60, 24]);
    screen.m_txtPower.text = '战力';
    // The inner group ends at x = 180 and y = 90. Text of 40 by 24 in that corner starts at 140
    // and 66, in coordinates of the screen, not of the group.
    expect([screen.m_txtPower.x, screen.m_txtPower.y]).toEqual([140, 66]);
  });

  it('keeps positions and sizes set by code until another page of the component defines the same value', () => {
    screen.m_second.x = 100;
    screen.m_corner.x = 7;
    screen.m_third.height = 20;
    screen.m_first.visible = false;
    expect([screen.m_second.x, screen.m_corner.x, screen.m_third.height]).toEqual([100, 7, 20]);
    screen.m_tab.page = 'b';
    // Page b defines a height for the third box, which replaces the 20. For the corner it changes
    // only `right`, so the `x` set by code stays.
    expect([screen.m_second.x, screen.m_corner.x, screen.m_third.height]).toEqual([100, 7, 30]);
  });

  it('moves parts when the component changes its size', () => {
    screen.setSize(300, 200);
    expect([screen.m_corner.x, screen.m_corner.y]).toEqual([290, 190]);
  });

  it('keeps the parts of a wide page in its middle column, except for full-width parts', () => {
    const Ground = component({ w: 200, h: 100 })({
      m_goods: box({ x: 4 }),
      m_sky: box({ x: -2, right: -2, w: undefined }),
    });
    const page = make(
      component({ w: 200, h: 100 })({
        m_ground: Ground({ cover: true }),
        all: group({ cover: true })({ m_left: box({ x: 7 }), m_plain: box() }),
        m_right: box({ right: 9 }),
        m_panel: shape({ x: 20, right: 20, h: 10 }),
        m_middle: box({ center: 'x' }),
      }),
    );
    page.sideRoom = 50;
    page.setSize(300, 100);
    const { m_ground, m_left, m_plain, m_right, m_panel, m_middle } = page;
    const { m_goods, m_sky } = m_ground;
    const places = [m_ground, m_sky, m_goods, m_left, m_plain, m_right, m_panel, m_middle];
    // The middle column runs from 50 to 250. Plain parts count from its edges: `m_right` starts at
    // 250 - 9 - 10 = 231, and `m_panel` is 200 - 20 - 20 = 160 wide. `m_sky` has a negative
    // distance on both sides and spans the whole page: 300 + 2 + 2 = 304.
    expect(places.map(({ x, width }) => [x, width])).toEqual([
      [0, 300],
      [-2, 304],
      [54, 10],
      [57, 10],
      [50, 10],
      [231, 10],
      [70, 160],
      [145, 10],
    ]);
  });
});

it('gives small parts an area for taps as large as a finger', () => {
  const { m_corner } = screen;
  // Probes two points left of the part, on either side of the enlarged area's edge, which lies
  // between 26 and 28 pixels out.
  const hits = () => [-26, -28].map((x) => m_corner.display.hitTest(x, 5) === m_corner.display);
  const taps = () => {};
  // The hit tests go straight to the display object, so the layout is settled by hand first.
  screen.settleLayout();
  expect(hits()).toEqual([false, false]);
  m_corner.onClick(taps);
  expect(hits()).toEqual([true, false]);
  m_corner.offClick(taps);
  expect(hits()).toEqual([false, false]);
});

it('a part that is only an outline lets taps through to the part below it', () => {
  const { m_picture, display } = make(
    component({ w: 100, h: 100 })({
      m_picture: shape({ cover: 10, fill: 0 }),
      frame: shape({ cover: true, line: 0 }),
    }),
  );
  m_picture.settleLayout();
  // The frame comes later in the drawing order and so lies on top, yet the middle of it is no hit.
  expect(display.hitTest(50, 50)).toBe(m_picture.display);
});

it('moving, fading or hiding a group does the same to all parts in the group', () => {
  const { m_row, m_second, m_third } = screen;
  m_third.x = 150;
  m_row.x += 20;
  m_row.alpha = 0.5;
  m_second.alpha = 0.5;
  // The second box moves from 25 to 45, and the position set by code moves along from 150 to 170.
  // The opacities multiply only in the display object: 0.5 * 0.5 = 0.25.
  expect([m_second.x, m_third.x, m_second.display.alpha]).toEqual([45, 170, 0.25]);
  screen.m_tab.index = 1;
  // The part keeps its own `visible`; only its display object reflects the hidden group.
  expect([m_second.visible, m_second.display.visible]).toEqual([true, false]);
  // A group has no display object of its own, so its parts hang directly below the component.
  expect(m_second.display.parent).toBe(screen.display);
});

it('treats an unknown page number as "no page open", and hides the parts that belong to a page', () => {
  const change = vi.fn();
  screen.m_tab.on('change', change);
  screen.m_tab.index = 5;
  expect([screen.m_tab.index, screen.m_tab.page, screen.m_row.visible]).toEqual([
    -1,
    undefined,
    false,
  ]);
  screen.m_tab.index = -1;
  // Index 5 has already become -1, so setting -1 changes nothing and sends no second event.
  expect(change).toHaveBeenCalledTimes(1);
});

it('calls each listener with the object on which it was registered as the current target of the event', () => {
  const heard: unknown[] = [];
  const listen = ({ currentTarget }: { currentTarget: unknown }) => heard.push(currentTarget);
  screen.onClick(listen);
  screen.m_corner.onClick(listen);
  screen.display.on('tap', listen);
  screen.m_corner.display.bubble('tap');
  screen.m_corner.offClick(listen);
  screen.dispose();
  screen.m_corner.display.bubble('tap');
  // The first tap climbs from the part to the screen. The second adds nothing, after `offClick`
  // and `dispose`.
  expect(heard).toEqual([screen.m_corner, screen, screen.display]);
});

it('places a red notification dot at the corner of a part, and reuses the dot later', () => {
  screen.m_corner.isShowRedPoint();
  const dot = screen.m_corner.redPointIcon!;
  screen.m_corner.isShowRedPoint(false);
  screen.m_corner.isShowRedPoint(true);
  expect(screen.m_corner.redPointIcon).toBe(dot);
  // The position is relative to the part, because the dot is a child of the part's display object.
  expect([dot.x, dot.y, dot.parent]).toEqual([10 - 22 + 10, -10, screen.m_corner.display]);
  screen.dispose();
  expect(dot.parent).toBe(null);
});

it('plays a keyframe animation and calls back at its end, unless the animation was stopped', () => {
  useSteppedClock();
  const jump = motion();
  const Jumping = component({ w: 100, h: 100 })({
    m_t0: jump,
    m_box: box({ x: jump.keys([0, 10], [1, 20], [3, 0]) }),
  });
  const { m_t0, m_box } = make(Jumping);
  stepFrame();
  const onEnd = vi.fn();
  // Before the motion plays, the part already has the value of its first key, 10.
  const seen = [m_box.x];
  m_t0.play(onEnd);
  for (const ms of [500, 500, 1000, 1500]) {
    stepFrame(ms);
    seen.push(m_box.x);
  }
  // Key times are in seconds. After 0.5 s the value is halfway from 10 to 20, after 2 s halfway
  // from 20 to 0, and at 3.5 s, beyond the last key, it stays at 0.
  expect(seen).toEqual([10, 15, 20, 10, 0]);
  expect(onEnd).toHaveBeenCalledTimes(1);
  m_t0.play(onEnd);
  m_t0.stop();
  stepFrames(5000, 500);
  expect(onEnd).toHaveBeenCalledTimes(1);
  vi.useRealTimers();
});

describe('errors in a layout', () => {
  const other = pages('a');
  const part = { m_a: box() };
  const Broken = {
    twice: component()({ m_a: box(), inner: group()(part) }),
    foreignPages: component()({ m_a: box({ show: other.is('a') }) }),
    noCaption: component()({ m_a: component()(part)('caption') }),
    deadAddress: component()({ m_a: loader({ url: 'ui://broken/nothing' }) }),
  };

  it.each([
    ['twice', '"m_a": the name stands twice'],
    ['foreignPages', '"m_a": the component does not list these pages'],
    ['deadAddress', '"m_a": "ui://broken/nothing" leads nowhere'],
    ['noCaption', '"m_a": it has no part "title"'],
    ['missing', 'The UI package "broken" has no component "missing"'],
  ])('reports an error in the layout of a component (%s): %s', (name, message) => {
    // Providing the package raises no error yet; the faulty layouts are reported when a component
    // is created.
    packages.provide('broken', Broken);
    ui.addPackage('broken');
    const create = ui.create as (packageName: string, component: string) => unknown;
    expect(() => create('broken', name)).toThrow(message);
    // Faults inside a layout also name the package and component. A missing component has no
    // layout to point to.
    if (name !== 'missing') expect(() => create('broken', name)).toThrow(`broken/${name}`);
  });
});

it('positions parts before a frame is drawn', () => {
  const stage = new Stage();
  stage.addChild(screen.display);
  screen.m_txtName.text = '云无尘';
  ticker.step();
  // Reads the display object on purpose: reading `x` of the part would settle the layout by itself
  // and prove nothing about the frame.
  expect(screen.m_txtName.display.x).toBe(70);
});
