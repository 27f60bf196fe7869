/*
 * Operates the gallery of interface parts in a browser as a player would, with touches and keys,
 * and then reads the state of the parts from the page's global `gallery`. Positions are computed
 * in the page from the bounds of a part, so the tests contain no fixed coordinates. All tests
 * share one page and run in order. What one of them leaves behind, such as the open tab or entries
 * in `gallery.taps`, is still there for the next.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import type { Gallery } from '#tools/gallery/page';
import { openSite, type Site } from './browser';
import { Finger } from './Finger';

type Skin = Gallery['skin'];
declare const gallery: Gallery;
declare const ui: typeof import('#engine/ui/ui').ui;

let site: Site;
let page: Page;
let finger: Finger;

beforeAll(async () => {
  site = await openSite();
  page = await site.open('gallery.html');
  // The parts need a stage before `place` can measure them.
  await page.waitForFunction('window.gallery?.skin.display.stage');
  finger = await Finger.on(page);
});
afterAll(() => site.close());

/** Returns the position of a point on a part. `across` and `down` are shares of the part's width and height. */
const place = (name: keyof Skin, across = 0.5, down = 0.5) =>
  page.evaluate(
    ([name, across, down]) => {
      // The cast picks one member's type, because `name` can be any key and only `display` is
      // needed.
      const { display } = gallery.skin[name] as Skin['m_push'];
      const { x, y, width, height } = display.getBounds(gallery.stage!);
      // Shares outside 0 to 1 give points beside the part. For a part at x 100 that is 200 wide,
      // 1.2 gives 340.
      return [x + width * across, y + height * down] as const;
    },
    [name, across, down] as const,
  );

const tap = async (name: keyof Skin, across?: number) =>
  page.touchscreen.tap(...(await place(name, across)));

const turnTo = (index: number) => tap(`m_btn${index}` as 'm_btn1');

describe('a player', () => {
  it('a player presses a button, which grows under the finger, but not a disabled one', async () => {
    const scale = () => page.evaluate(() => gallery.skin.m_push.tweenScaleX);
    await finger.press(await place('m_push'));
    await expect.poll(scale).toBe(1.2);
    await finger.lift();
    await expect.poll(scale).toBe(1);
    await tap('m_disabled');
    // `splice(0)` returns the entries and also empties the list, so a later test sees only its own
    // taps. The disabled button must have added nothing.
    expect(await page.evaluate(() => gallery.taps.splice(0))).toEqual(['push']);
  });

  it('a player ticks a box by tapping its caption', async () => {
    await tap('m_check', 0.8);
    expect(await page.evaluate(() => gallery.skin.m_check.selected)).toBe(true);
  });

  it('a player drags a slider', async () => {
    // The finger ends a fifth of the width beyond the slider's right edge, and the value must stop
    // at 10.
    await finger.drag(await place('m_slider', 0.3), await place('m_slider', 1.2));
    const values = () => [gallery.skin.m_slider.value, gallery.skin.m_txtValue.text];
    expect(await page.evaluate(values)).toEqual([10, '10']);
  });

  it('a player types into an input field', async () => {
    await tap('m_input');
    await page.keyboard.type('Yun');
    // Taps another part, so that the finger leaves the field before its text is read.
    await tap('m_btn1');
    expect(await page.evaluate(() => gallery.skin.m_input.text)).toBe('Yun');
  });

  it('a player opens a tab and follows a link in a text', async () => {
    await turnTo(2);
    expect(await page.evaluate(() => gallery.skin.m_tab.page)).toBe('texts');
    const across = await page.evaluate(() => {
      const [line] = gallery.skin.m_txtLink.lines;
      const link = line!.runs.find((run) => run.target)!;
      // The middle of the link as a share of the text's width, which is what `tap` expects.
      return (link.x + link.width / 2) / gallery.skin.m_txtLink.width;
    });
    // This tap lands near the left edge, beside the link, and must not count. Only the second one
    // may report `help`.
    await tap('m_txtLink', 0.02);
    await tap('m_txtLink', across);
    expect(await page.evaluate(() => gallery.taps.splice(0))).toEqual(['help']);
  });

  it('a player scrolls a list to its end and selects the last row', async () => {
    await turnTo(3);
    const from = await place('m_rows', 0.5, 0.9);
    const to = await place('m_rows', 0.5, 0.1);
    const wayToEnd = () =>
      page.evaluate(() => {
        const { pane, height } = gallery.skin.m_rows;
        // `contentY` becomes negative as the list scrolls. With 800 of content, a height of 300
        // and `contentY` at -200, 300 are left.
        return pane.contentY + pane.contentHeight - height;
      });
    // A drag can pull the list past its end, which makes the rest negative. The poll below then
    // waits until it has settled at exactly 0.
    while ((await wayToEnd()) > 0) await finger.drag(from, to);
    await expect.poll(wayToEnd).toBe(0);
    await page.touchscreen.tap(...(await place('m_rows', 0.5, 0.95)));
    const selected = () => {
      const { m_rows } = gallery.skin;
      return [m_rows.selectedIndex, m_rows.count - 1, m_rows.selectedItem?.m_txtName.text];
    };
    expect(await page.evaluate(selected)).toEqual([19, 19, '第20行']);
  });
});

it('a package of pictures can be removed and added again while other parts of the page use its pictures', async () => {
  await turnTo(4);
  const drawFrames = () =>
    page.evaluate(async () => {
      // Lets the page draw after a change, so that an error while drawing would show up in
      // `site.errors` at the end.
      for (let i = 0; i < 2; i++) await new Promise(requestAnimationFrame);
    });
  const shown = () => {
    const { notes, skin } = gallery;
    return [skin.m_foreign.content !== null, ...notes.map((note) => note.m_txtName.text)];
  };
  const text = '另一个包';
  expect(await page.evaluate(shown)).toEqual([true, text, text]);
  await page.evaluate(() => ui.removePackage('other'));
  await drawFrames();
  // Removing the package empties the part that refers to it, while the notes that already exist
  // keep their texts.
  expect(await page.evaluate(shown)).toEqual([false, text, text]);
  await page.evaluate(() => {
    // Takes the notes out of the list as well, so that after `addNotes` it holds only new ones.
    for (const note of gallery.notes.splice(0)) note.dispose();
  });
  await drawFrames();
  await page.evaluate(() => {
    ui.addPackage('other');
    gallery.addNotes();
  });
  await drawFrames();
  expect(await page.evaluate(shown)).toEqual([true, text, text]);
  expect(site.errors).toEqual([]);
});
