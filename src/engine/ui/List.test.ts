/*
 * Checks scrolling lists on a small screen: which rows exist, where they stand, which index a tap
 * reports, and how code, a finger or the automatic scrolling moves the content. Setting `count` or
 * an `itemRenderer` and calling `scrollTo` only prepare an update; reading `children` or `itemAt`
 * settles the layout, so the expectations see the finished rows. Movement over time is driven by
 * `stepFrame` and `stepFrames`. Many of the expected numbers follow from rows of 100 × 40 pixels,
 * plus a gap of 10 where the list has one.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { Stage } from '../display/Stage';
import { Touches } from '../touch/Touches';
import { button, component, list, shape, textStyle } from './layout';
import { make } from './make';
import './ui';

const text = textStyle({ size: 20 });
const Claim = button({ w: 20, h: 20 })({});
/**
 * The rows are buttons because a list marks only `Button` rows as selected. `m_btnClaim` covers x
 * 80 to 100 and y 0 to 20 of a row, which decides where the touches below have to land.
 */
const Row = button({ w: 100, h: 40, mode: 'radio' })({
  ground: shape({ cover: true }),
  m_txtName: text('', { x: 0, y: 0 }),
  m_btnClaim: Claim({ right: 0, y: 0 }),
});
/** A row as high as its text, like the lines of a chat. */
const Bubble = component({ w: 100, flow: 'column' })({
  m_txtName: text('', { w: 'full', wrap: true }),
});
/**
 * The lists overlap, and each test fills only one of them. `m_list` is 200 pixels high, so exactly
 * four rows with a step of 50 fit.
 */
const Screen = component({ w: 100, h: 200 })({
  m_list: list(Row, { cover: true, flow: 'column', gap: 10, virtual: true }),
  m_chat: list(Bubble, { cover: true, flow: 'column', virtual: true, show: false }),
  m_ring: list(Row, { x: 0, y: 0, w: 250, h: 40, flow: 'row', virtual: true, loop: true }),
  m_few: list(Row, { x: 0, y: 0, w: 310, h: 40, flow: 'row', gap: 10, justify: 'center' }),
  m_prizes: list(Row, { x: 0, y: 0, w: 320, flow: 'wrap', gap: 10, justify: 'center' }),
  m_plain: list(Row, { x: 0, y: 0, w: 210, flow: 'wrap', gap: 10, touch: false }),
});

let stage: Stage;
let screen: ReturnType<typeof make<typeof Screen>>;
let touches: Touches;

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  stage = new Stage();
  touches = new Touches(stage);
  screen = make(Screen);
  // Writes the index into the row, so that `names` shows which index each reused row was last
  // filled for.
  screen.m_list.itemRenderer = (index, row) => {
    row.m_txtName.text = index;
  };
  stage.addChild(screen.display);
});
afterEach(() => {
  screen.dispose();
  vi.useRealTimers();
});

const names = (rows: readonly { m_txtName: { text: string } }[]) =>
  rows.map((row) => row.m_txtName.text).join(' ');

describe('a virtual list', () => {
  it('creates only the visible rows and reuses them', () => {
    const { m_list } = screen;
    m_list.count = 10_000;
    expect(names(m_list.children)).toBe('0 1 2 3');
    // Each row takes 40 pixels plus a gap of 10, but no gap follows the last row.
    expect(m_list.pane.contentHeight).toBe(10_000 * 50 - 10);
    const made = new Set(m_list.children);
    m_list.scrollTo(5000, false, true);
    expect(names(m_list.children)).toBe('5000 5001 5002 5003');
    expect(m_list.pane.contentY).toBe(-250_000);
    for (const row of m_list.children) expect(made).toContain(row);
    // Without `atStart` the list scrolls only until the row fits in at the bottom. The view then
    // starts at 499,990 − 200 = 499,790, exactly where row 9995 ends, so that row is not drawn.
    m_list.scrollTo(9999);
    expect(names(m_list.children)).toBe('9996 9997 9998 9999');
  });

  it('a list can still be scrolled after a request to scroll to a row that does not exist', () => {
    const { m_list } = screen;
    m_list.count = 5;
    m_list.scrollTo(-1);
    m_list.scrollTo(-1, true);
    stepFrames(500);
    expect(m_list.pane.contentY).toBe(0);
    // The request for row 4 is still pending when the list shrinks. `reachGoal` must then give it
    // up and keep the present offset, also for an empty list.
    for (const count of [0, 1]) {
      m_list.count = 5;
      m_list.scrollTo(4);
      m_list.count = count;
      stepFrame();
      m_list.count = 100;
      m_list.scrollTo(50, false, true);
      expect(names(m_list.children)).toBe('50 51 52 53');
    }
  });

  it('keeps the selected index while its row is scrolled out of view', () => {
    const { m_list } = screen;
    m_list.count = 100;
    m_list.select(1);
    expect(m_list.selectedItem?.m_txtName.text).toBe('1');
    m_list.scrollTo(50);
    // `selectedItem` searches only the drawn rows, while `selectedIndex` is stored separately and
    // lasts as long as it is below `count`.
    expect([m_list.selectedItem, m_list.selectedIndex]).toEqual([undefined, 1]);
    m_list.count = 1;
    expect(m_list.selectedIndex).toBe(-1);
  });

  it('allows the callback that fills the rows to change the number of rows or to refresh the list', () => {
    const { m_list } = screen;
    m_list.itemRenderer = (index, row) => {
      row.m_txtName.text = index;
      if (m_list.count === 5) m_list.count = 2;
      // Row 0 requests another update each time it is filled, which would never end without the
      // limit of `MAX_UPDATES` passes in one layout.
      if (index === 0) m_list.refresh();
    };
    m_list.count = 5;
    expect(names(m_list.children)).toBe('0 1');
    // Runs the update that the list has put off to the end of the frame because it was still stale
    // after its last pass.
    stepFrame();
  });

  it('hides the rows that a growing row pushes out of view', () => {
    const { m_list } = screen;
    m_list.count = 10;
    expect(names(m_list.children)).toBe('0 1 2 3');
    m_list.itemRenderer = (index, row) => {
      // Row 0 now ends at 160, so row 1 starts at 170 and row 2 at 220, below the view of 200.
      // Rows 2 and 3 are dropped only in a second pass, which the changed length of row 0
      // triggers.
      row.height = index === 0 ? 160 : 40;
    };
    m_list.refresh();
    expect(names(m_list.children)).toBe('0 1');
  });

  it('moves the following rows if one is higher than assumed', () => {
    const { m_chat } = screen;
    // Even rows wrap to two lines and are 48 pixels high, odd rows are 24. The sample row is
    // filled with index 0, so 48 is also the assumed height of rows not yet measured.
    const lines = (index: number) => (index % 2 ? '一行' : '这一句话有两行字');
    m_chat.itemRenderer = (index, row) => {
      row.m_txtName.text = lines(index);
    };
    m_chat.count = 50;
    expect(m_chat.children.slice(0, 3).map((row) => row.y)).toEqual([0, 48, 72]);
    m_chat.scrollTo(49);
    const last = m_chat.itemAt(49)!;
    // The bottom of the last row must meet the bottom of the view, although measuring rows on the
    // way changes the distance.
    expect(last.y + last.height + m_chat.pane.contentY).toBe(200);
    const seen = m_chat.itemAt(45)!;
    const place = seen.y + m_chat.pane.contentY;
    m_chat.pane.contentY += 10;
    // A visible row moves by just the 10 pixels scrolled. `showLine` shifts the pane by any
    // correction to a line above, so the rows in view don't jump.
    expect(seen.y + m_chat.pane.contentY).toBe(place + 10);
  });
});

it('makes a list without a height as high as its rows', () => {
  const { m_plain } = screen;
  m_plain.count = 5;
  // Two rows and a gap fill the width of 210, so five rows need three lines: 3 × 50 − 10 = 140.
  expect(m_plain.height).toBe(3 * 50 - 10);
  expect(m_plain.children.map(({ x, y }) => [x, y])).toEqual([
    [0, 0],
    [110, 0],
    [0, 50],
    [110, 50],
    [0, 100],
  ]);
});

it('code may scroll a list beyond its start; a list that becomes shorter scrolls back to its last rows', () => {
  const { m_list } = screen;
  m_list.count = 20;
  m_list.pane.contentY = 15;
  expect(m_list.pane.contentY).toBe(15);
  m_list.pane.contentY = -700;
  m_list.count = 10;
  // Ten rows are 490 pixels long, and 490 − 200 leaves 290 to scroll.
  expect(m_list.pane.contentY).toBe(-290);
});

it('does not move a row that was positioned by the callback for filling rows', () => {
  const { m_few } = screen;
  m_few.itemRenderer = (index, row) => {
    // A position set here takes precedence in `putRow`, which runs again after the renderer.
    if (index === 1) row.y = 30;
  };
  m_few.count = 3;
  m_few.refresh();
  expect(m_few.children.map(({ y }) => y)).toEqual([0, 30, 0]);
});

it('centres the entries of a horizontal list if they do not fill its width', () => {
  const { m_few } = screen;
  m_few.count = 2;
  // Two rows with their gap take 210 of 310 pixels, leaving 50 on each side. Four rows need 430,
  // so they start at 0 instead of a negative position.
  expect(m_few.children.map(({ x }) => x)).toEqual([50, 160]);
  m_few.count = 4;
  expect(m_few.children.map(({ x }) => x)).toEqual([0, 110, 220, 330]);
});

it('centres each line of rows, including a shorter last line', () => {
  const { m_prizes } = screen;
  m_prizes.count = 5;
  // Three rows fill the 320 pixels exactly; the last two take 210, so they begin at (320 − 210) /
  // 2 = 55.
  expect(m_prizes.children.map(({ x }) => x)).toEqual([0, 110, 220, 55, 165]);
});

describe('a touch', () => {
  beforeEach(() => {
    screen.m_list.count = 20;
    stepFrame();
  });

  it('a tap on a row of a list selects that row and notifies the screen', () => {
    const tapped = vi.fn();
    screen.m_list.onItemTap((index, item) => tapped(index, item.m_txtName.text));
    touches.begin(0, 50, 70);
    touches.end(0, 52, 72);
    expect(tapped.mock.calls).toEqual([[1, '1']]);
    expect(screen.m_list.selectedIndex).toBe(1);
  });

  it('a tap on a button in a reused row reports the index that the row shows now', () => {
    const { m_list } = screen;
    const [claimed, opened] = [vi.fn(), vi.fn()];
    m_list.onPartTap('m_btnClaim', (index) => claimed(index));
    m_list.onItemTap(opened);
    m_list.scrollTo(9, false, true);
    stepFrame();
    touches.begin(0, 90, 10);
    touches.end(0, 90, 10);
    // The handler looks up the index at the time of the tap. The row itself reports nothing,
    // because `tapped` stops at a part that has its own handler.
    expect([claimed.mock.calls, opened.mock.calls]).toEqual([[[9]], []]);
  });

  it('reports a tap on a text inside a row', () => {
    const { m_list } = screen;
    const opened = vi.fn();
    m_list.onPartTap('m_txtName', (index) => opened(index));
    touches.begin(0, 5, 60);
    touches.end(0, 5, 60);
    expect(opened.mock.calls).toEqual([[1]]);
  });

  it('a finger scrolls a list, at half the speed beyond the end, without selecting a row', () => {
    const { m_list } = screen;
    const scrolled = vi.fn();
    m_list.pane.on('scroll', scrolled);
    touches.begin(0, 50, 150);
    touches.move(0, 50, 130);
    touches.move(0, 50, 100);
    // The move to 130 only starts the drag, so the content follows from there: 100 − 130 = −30.
    expect(m_list.pane.contentY).toBe(-30);
    touches.move(0, 50, 200);
    // The finger is 70 pixels past the point where the drag began, and half of that counts beyond
    // the first row.
    expect(m_list.pane.contentY).toBe(35);
    touches.end(0, 50, 200);
    stepFrames(1000);
    expect(m_list.pane.contentY).toBe(0);
    expect([m_list.selectedIndex, scrolled.mock.calls.length > 2]).toEqual([-1, true]);
  });
});

it('scrolls a list automatically in a loop, one pixel a frame', () => {
  const { m_ring } = screen;
  m_ring.itemRenderer = (index, row) => {
    row.m_txtName.text = index;
  };
  m_ring.count = 4;
  // `updateAutoScroll` turns a speed of 0 into 1 pixel a frame.
  m_ring.startAutoScroll(0);
  stepFrames(16 * 390);
  // The view covers 390 to 640 and one round is 400 long, so row 3 is followed by rows 0 to 2 of
  // the next round.
  expect([m_ring.pane.contentX, names(m_ring.children)]).toEqual([-390, '3 0 1 2']);
  stepFrames(16 * 20);
  expect([m_ring.pane.contentX, names(m_ring.children)]).toEqual([-10, '0 1 2']);
  stepFrames(16 * 2000);
  // After 390 + 20 + 2000 frames the simulated touch has passed −1024 and started again once,
  // which must not make the content jump.
  expect(m_ring.pane.contentX).toBe(-(2410 % 400));
  m_ring.stopAutoScroll();
  stepFrames(160);
  expect(m_ring.pane.contentX).toBe(-(2410 % 400));
});
