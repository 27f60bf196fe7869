/*
 * Checks the engine in a real browser by comparing pixels of screenshots, events logged by the
 * page, memory and rendered sound. The tests share one page and depend on their order. The input
 * field keeps its text from one test to the next, and the last tests dispose of textures that the
 * drawing tests need.
 */
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { openSite, type Site } from './browser';

let site: Site;
let page: Page;

beforeAll(async () => {
  site = await openSite();
  page = await site.run('test/browser/enginePage.ts');
  await page.waitForFunction('window.log');
});
afterAll(() => site.close());

/**
 * The keys have the form in which three colour bytes are joined. Black counts as nothing, and a
 * colour that is missing here appears in a failure as its numbers.
 */
const names: Record<string, string> = {
  '255,0,0': 'red',
  '0,255,0': 'lime',
  '0,0,255': 'blue',
  '0,255,255': 'cyan',
  '255,0,255': 'magenta',
  '255,255,0': 'yellow',
  '255,255,255': 'white',
  '128,128,128': 'gray',
  '255,165,0': 'orange',
  '0,0,0': 'nothing',
};

type Colors = Record<`${number},${number}`, string>;

/** Returns the present colours at the same points of the page. */
async function colorsAt(points: Colors): Promise<Colors> {
  const picture = sharp(await page.screenshot());
  const { data, info } = await picture.raw().toBuffer({ resolveWithObject: true });
  const seen = Object.keys(points).map((point) => {
    const [x, y] = point.split(',').map(Number) as [number, number];
    // Pixels are stored row by row. With a width of 640 and three channels, the point 30,30 starts
    // at byte (30 * 640 + 30) * 3 = 57690.
    const at = (y * info.width + x) * info.channels;
    const color = data.subarray(at, at + 3).join();
    return [point, names[color] ?? color];
  });
  return Object.fromEntries(seen);
}

/**
 * Empties the page's log while returning it, so a test sees only the events since the last call.
 */
const log = () => page.evaluate<string[]>('log.splice(0)');

it.each<[string, Colors]>([
  ['as they are', { '30,30': 'red', '70,70': 'orange' }],
  [
    'when they are large',
    { '30,710': 'red', '70,710': 'blue', '30,750': 'white', '70,750': 'orange' },
  ],
  [
    'with borders that keep their width (in nine slices)',
    { '110,30': 'red', '140,70': 'magenta', '290,110': 'orange' },
  ],
  ['as tiles', { '330,30': 'red', '390,90': 'red', '430,130': 'orange' }],
  ['cropped and rotated around their anchor', { '520,45': 'magenta', '545,55': 'nothing' }],
  ['scrolled', { '30,210': 'white', '30,230': 'red', '70,230': 'nothing', '30,270': 'nothing' }],
  ['cut by a rectangle', { '110,210': 'red', '150,210': 'nothing' }],
  ['cut by a shape', { '240,240': 'orange', '210,210': 'nothing' }],
  ['from a render texture', { '310,210': 'red', '350,250': 'orange' }],
  ['warped', { '460,215': 'red', '505,260': 'blue', '415,260': 'white', '410,210': 'nothing' }],
])('draws pictures %s', async (_, colors) => {
  // The table serves twice: its keys choose the points to read, and its values are the expected
  // colours.
  expect(await colorsAt(colors)).toEqual(colors);
});

it('restores all pictures after a phone has discarded the graphics memory', async () => {
  // Each listener is added before the step that triggers its event, or the event could be missed.
  // The restoring waits for a timer, because a context can be restored only once the dispatch of
  // the loss event is over, and the await may resume between two of its listeners.
  await page.evaluate(`(async () => {
    const canvas = document.querySelector('canvas');
    const card = canvas.getContext('webgl2').getExtension('WEBGL_lose_context');
    const hear = (type) => new Promise((done) => canvas.addEventListener(type, done, { once: true }));
    const lost = hear('webglcontextlost');
    card.loseContext();
    await lost;
    const restored = hear('webglcontextrestored');
    setTimeout(() => card.restoreContext());
    await restored;
  })()`);
  const colors: Colors = { '30,30': 'red', '110,30': 'red', '240,240': 'orange', '310,210': 'red' };
  // Adds 32 points in one row, from x = 10 to x = 630.
  for (let x = 10; x < 640; x += 20) colors[`${x},610`] = 'red';
  expect(await colorsAt(colors)).toEqual(colors);
});

it('receives text from a real keyboard in an input field and returns the focus to the game', async () => {
  await page.touchscreen.tap(100, 515);
  await page.keyboard.type('abcdefgh');
  await page.touchscreen.tap(600, 1000);
  // Eight letters are typed, but the field takes six, so the last two cause no change.
  expect(await log()).toEqual([
    'focus ',
    'input',
    ...['a', 'ab', 'abc', 'abcd', 'abcde', 'abcdef'].map((text) => `change ${text}`),
    'blur abcdef',
    '',
  ]);
});

it('ignores characters that are still being composed with an input method, such as the one for Chinese', async () => {
  const ime = await page.context().newCDPSession(page);
  await page.touchscreen.tap(100, 515);
  // Selects the six letters left by the previous test, so that the new text replaces them.
  await page.keyboard.press('Control+A');
  // The unfinished "ni" must not appear in the log. Only the character inserted next may count as
  // a change.
  await ime.send('Input.imeSetComposition', { text: 'ni', selectionStart: 2, selectionEnd: 2 });
  await ime.send('Input.insertText', { text: '你' });
  await page.touchscreen.tap(600, 1000);
  expect(await log()).toEqual(['focus abcdef', 'input', 'change 你', 'blur 你', '']);
});

it('releases the memory of texts that are no longer visible', async () => {
  const browser = await page.context().newCDPSession(page);
  const usedMemory = async (): Promise<number> => {
    // Without a collection first, objects that are already unreachable would count as used.
    await browser.send('HeapProfiler.collectGarbage');
    return (await browser.send('Runtime.getHeapUsage')).embedderHeapUsedSize;
  };
  const measureTexts = () =>
    page.evaluate(`(async () => {
      for (let number = 0; number < 10000; number++) {
        new TextField(String(number)).textWidth;
        if (number % 100 === 0) await new Promise(requestAnimationFrame);
      }
    })()`);
  const before = await usedMemory();
  await measureTexts();
  // For 10000 texts, this limit allows fewer than 300 bytes each, so keeping something sizeable
  // for every text would exceed it.
  expect((await usedMemory()) - before).toBeLessThan(3_000_000);
});

it('plays a music file that is decoded in pieces without a gap between the pieces', async () => {
  // The whole file, decoded at once, is the reference for what the channel plays. Decoding
  // detaches its buffer, so it gets a copy and the channel the original. Rendering starts only
  // after two sources have been created, as an offline context does not wait for pieces that come
  // later. The reference is read from TRACK_LEAD seconds onwards, and the result is the largest
  // difference of any sample.
  const difference = await page.evaluate(`(async () => {
    const { SoundChannel, TRACK_LEAD, TRACK_SAMPLE_RATE } = await import('/src/engine/sound/SoundChannel.ts');
    const file = await (await fetch('/resource/zhcn/sound/bgMusic01.mp3')).arrayBuffer();
    const context = new OfflineAudioContext(2, 9 * TRACK_SAMPLE_RATE, TRACK_SAMPLE_RATE);
    const track = (await context.decodeAudioData(file.slice(0))).getChannelData(0);
    const create = context.createBufferSource.bind(context);
    let pieces = 0;
    context.createBufferSource = () => {
      pieces++;
      return create();
    };
    new SoundChannel(context, file);
    while (pieces < 2) await new Promise(requestAnimationFrame);
    const played = (await context.startRendering()).getChannelData(0);
    const start = TRACK_LEAD * TRACK_SAMPLE_RATE;
    return played.reduce((most, tone, at) => Math.max(most, Math.abs(tone - track[start + at])), 0);
  })()`);
  expect(difference).toBeLessThan(0.001);
});

// The first texture stays disposed of during the second case, so the red points of each case must
// come from pictures that do not need the textures disposed of so far.
it.each<[string, Colors]>([
  ['sheet', { '610,30': 'nothing', '30,30': 'red' }],
  ['patches', { '30,30': 'nothing', '520,80': 'nothing', '110,30': 'red' }],
])(
  'disposing of a texture that is still on the screen leaves the other pictures intact: %s',
  async (name, colors) => {
    await page.evaluate(`${name}.dispose()`);
    expect(await colorsAt(colors)).toEqual(colors);
    // The list covers the site's whole life, so an error from an earlier test fails here too.
    expect(site.errors).toEqual([]);
  },
);
