/*
 * Tests the rectangle packer by itself, then the two sheets that are built on it: icons of dropped
 * items and labels. Drawing into textures is replaced by an empty function, so the tests judge
 * positions, sizes and shared regions, not pixels. The icons come from a fake image loader, and
 * the labels run on a clock that the tests step by hand.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { RenderTexture } from '#engine/display/RenderTexture';
import { Stage } from '#engine/display/Stage';
import { Texture } from '#engine/display/Texture';
import { faults } from '#engine/faults';
import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';
import { recyclable } from '#framework/core/recyclable';
import { stepFrame, stepFrames, useSteppedClock } from '../../../../test/frames';
import { DropSheet } from './DropSheet';
import { DSpriteSheet } from './DSpriteSheet';
import { MaxRectsBinPack } from './MaxRectsBinPack';
import { VavezLabel } from './VavezLabel';

vi.spyOn(RenderTexture.prototype, 'draw').mockImplementation(() => {});

describe('packing', () => {
  it('a picture sheet accepts only sides that are powers of two', () => {
    expect(() => new MaxRectsBinPack(1000, 1024)).toThrow('Must be 2,4,8,16,32,...512,1024,...');
  });

  // After the first insert, two areas are free: 68 × 64 at (60, 0) and 128 × 20 at (0, 44). The
  // second picture of 60 × 20 fits both, so the heuristic decides. By number 4, for example, 1360
  // pixels remain below but 3152 on the right.
  it.each([
    ['0, the shorter free side', 0, [0, 44]],
    ['1, the bottom edge', 1, [60, 0]],
    ['2, contact with other pictures', 2, [0, 44]],
    ['3, the longer free side', 3, [60, 0]],
    ['4, the free area', 4, [0, 44]],
    ["5, which doesn't exist", 5, [0, 0]],
  ])('chooses a place in the picture sheet by heuristic %s', (_, heuristic, [x, y]) => {
    const pack = new MaxRectsBinPack(128, 64);
    pack.insert(60, 44);
    expect(pack.insert(60, 20, heuristic)).toMatchObject({ x, y });
  });

  it.each([0, 1, 2, 3, 4])('never lets pictures in a sheet overlap (heuristic %i)', (heuristic) => {
    const pack = new MaxRectsBinPack(256, 256, true);
    // Holds one number for each covered pixel. An overlap would add the same number twice and
    // leave the set smaller than the summed area. Pictures that find no room have size 0 and add
    // nothing.
    const taken = new Set<number>();
    let area = 0;
    for (let i = 0; i < 200; i++) {
      const { x, y, width, height } = pack.insert(
        5 + ((i * 7) % 23),
        4 + ((i * 5) % 31),
        heuristic,
      );
      area += width * height;
      for (let row = y; row < y + height; row++) {
        for (let column = x; column < x + width; column++) taken.add(row * 256 + column);
      }
    }
    expect(taken.size).toBe(area);
    expect(area).toBeGreaterThan(0.8 * 256 * 256);
  });
});

describe('icons of dropped items', () => {
  // Shared by the tests of this block. The first one expects exactly its own two loads, so it has
  // to run before the others.
  const loads: string[] = [];
  resources.setProcessor('image', {
    async load(_, { url }) {
      loads.push(url.slice(url.indexOf('i/m/')));
      if (url.includes('missing')) throw new Error('404');
      return Texture.from({ width: 36, height: 36 } as ImageBitmap);
    },
    remove: () => {},
  });

  it('loads the icons of dropped items once, and places them side by side in one sheet', async () => {
    const sheet = new DropSheet();
    await Promise.all(['coin', 'coin', 'gem.png'].map((key) => sheet.addImageAsync(key)));
    expect(loads).toEqual(['i/m/coin.png', 'i/m/gem.png']);
    const places = ['coin', 'gem.png'].map((key) => (sheet.getImage(key)!.texture as any).area);
    // A cell is 36 + 6 = 42 pixels wide and high, but only the width of the region is cut back to
    // 36. The free areas to the right and below then tie, and the right one comes first.
    expect(places).toMatchObject([
      { x: 0, y: 0, width: 36, height: 42 },
      { x: 42, y: 0 },
    ]);
  });

  it('an icon of a dropped item can be added again after a failed download', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    const sheet = new DropSheet();
    await expect(sheet.addImageAsync('missing')).rejects.toThrow('missing');
    expect([sheet.hasImage('missing'), sheet.getImage('missing')]).toEqual([false, undefined]);
    await expect(sheet.addImageAsync('missing')).rejects.toThrow('missing');
  });

  it('icons of dropped items are invisible if the texture is full', async () => {
    const sheet = new DropSheet();
    // 24 cells of 42 pixels fit into 1024, so 24 × 24 = 576 icons fill the sheet. Number 575 is
    // the last to fit, and 576 gets a region of height 0.
    for (let i = 0; i < 577; i++) await sheet.addImageAsync(`${i}`);
    expect([575, 576].map((key) => sheet.getImage(`${key}`)!.texture!.height)).toEqual([42, 0]);
  });
});

describe('labels', () => {
  const stage = new Stage();
  let sheet: DSpriteSheet;
  Global.initTick();
  beforeEach(() => {
    useSteppedClock();
    stepFrame();
    sheet = new DSpriteSheet(128);
  });
  afterEach(() => {
    sheet.dispose();
    stage.removeChildren();
    vi.useRealTimers();
  });

  function label(text: string): VavezLabel {
    const made = recyclable(VavezLabel);
    // Has to be set before the label joins the stage, because that is when it registers with its
    // sheet.
    made.dSpriteSheet = sheet;
    made.text = text;
    return stage.addChild(made);
  }

  it('labels that look the same share a drawing until one changes', () => {
    const [one, other, empty] = [label('云'), label('云'), label('')];
    stepFrames(50);
    expect(one.texture).toMatchObject({ width: 105, height: 30 });
    expect(other.texture).toBe(one.texture);
    expect(empty.texture).toBeNull();
    other.textColor = 0xff0000;
    stepFrames(50);
    // The redraw replaces the region that both labels had, so the unchanged label must have
    // received the new one.
    expect(one.texture!.pixels).not.toBeNull();
    expect(other.texture).not.toBe(one.texture);
  });

  it("reports an error for a label that doesn't fit into the sheet", () => {
    const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
    // Each label needs a cell of 110 × 30. The sheet of 128 × 128 has room for one column of four,
    // so the fifth overflows.
    for (const text of '一二三四五') label(text);
    stepFrames(50);
    expect(String(report.mock.calls)).toContain('DSpriteSheet的尺寸128溢出');
    report.mockRestore();
  });
});
