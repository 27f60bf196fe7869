/*
 * Visits the game's screens in a real browser and collects the faults that the walk reports for
 * them. A second test damages one screen on purpose, to prove that the check notices such faults.
 * Both use one game, which is opened before them and closed after them.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import type { ImageTipMediator } from '#ui/popups/ImageTipMediator';
import { AllScreens } from '../walk/AllScreens';
import type { Walk } from '../walk/page';

declare const walk: Walk;

let game: AllScreens;

beforeAll(async () => {
  // A small page, because the pictures are drawn without a graphics card. The stage has its usual size.
  game = await AllScreens.open({ width: 160, height: 284 });
}, 120_000);
afterAll(() => game.close());

// No retry, because it would run beside the first attempt after a timeout.
const once = { timeout: 400_000, retry: 0 };
it('every screen opens, has contents on each of its tabs, and closes', once, async () => {
  const faults: Record<string, string[]> = {};
  for await (const { view, faults: found } of game.visit()) {
    // Only screens with faults get an entry, so a failure prints just their names and what is
    // wrong with them.
    if (found.length > 0) faults[view] = found;
  }
  expect(faults).toEqual({});
});

it('the automatic check of screens finds missing pictures, small texts, and buttons that nobody can tap', async () => {
  const found = await game.page.evaluate(async (id) => {
    await walk.open(id);
    const { m_title, m_contentImg, m_mainBtn, m_btnClose, m_bg1 } = walk.skinOf(
      id,
    ) as ImageTipMediator['skin'];
    m_title.width = 100;
    m_title.text = '很长的标题'.repeat(5);
    m_contentImg.url = 'resource/zhcn/p/missing.png';
    m_mainBtn.removeAllListeners();
    m_mainBtn.x = 600;
    m_btnClose.display.parent!.addChild(m_bg1.display);
    m_btnClose.display.parent!.addChild(m_title.display);
    Object.defineProperty(m_title, 'hearsTaps', { value: false });
    m_title.onClick(() => {});
    return walk.look(id, 0);
  }, ScreenId.IMAGE_TIP);
  // These are fragments of the messages. The lines are joined first, so neither their order nor
  // further faults matter.
  for (const fault of [
    'no picture',
    'high',
    'does nothing',
    'leaves the stage',
    'takes its taps',
    'a finger misses it',
  ]) {
    expect(found.join('\n')).toContain(fault);
  }
});
