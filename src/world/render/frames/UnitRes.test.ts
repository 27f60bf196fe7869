/*
 * Draws pictures of units from simulated files and follows them from the first request to their
 * release. Each draw goes through the frame positions in `d.json` to a sheet, which is loaded on
 * demand and kept in `resMgr`. Time passes only when a test steps the clock, so retries and the
 * release of unused sheets happen at known moments. `resMgr`, `pst` and `model` are shared by all
 * tests, so what one test has loaded can still be there in the next.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DisplayObject } from '#engine/display/DisplayObject';
import { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { recyclable } from '#framework/core/recyclable';
import { stepFrame, stepFrames, useSteppedClock } from '../../../../test/frames';
import { ResBitmap } from '../ResBitmap';
import { PstInfo } from './PstInfo';
import { resMgr } from './ResMgr';

/**
 * Leads to the anchor 45, 94 that the tests expect: half of 100 less 5, and half of 200 less 6.
 * The last number becomes the scale of the bitmap.
 */
const cut = [100, 0, 50, 60, 5, 6, 100, 200, 0, 0.5];
/**
 * The keys are actions. Action 0 has four frames in `a.png`: a plain one, a missing one, one with
 * a negative size and `cut`. Action 11 takes the twelfth letter, so its single frame needs a
 * second sheet, `l.png`.
 */
const data = {
  0: [[[10, 20, 30, 40, 50, 60], 0, [905, 0, -300, -300, -600, -600], cut]],
  11: [[cut]],
};
let loads: string[] = [];
let isOnline = true;

const loader = (make: () => unknown) => ({
  // Records the request before it can fail, so that failed attempts are counted, too.
  async load(_: unknown, { url }: { url: string }) {
    loads.push(url);
    if (!isOnline) throw new Error('offline');
    return make();
  },
  remove: (file: unknown) => file instanceof Texture && file.dispose(),
});
resources.setProcessor(
  'json',
  loader(() => data),
);
resources.setProcessor(
  'image',
  loader(() => Texture.from({ width: 1500, height: 1500 } as ImageBitmap)),
);

Global.initTick();
resMgr.init();
const pst = new PstInfo();
pst.init('wolf', [1, { 0: [[[0, 0]]] }]);
const model = new DisplayObject();

beforeEach(() => {
  useSteppedClock();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  stepFrame();
  loads = [];
  isOnline = true;
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  // Makes the next test load this sheet afresh. `l.png` and the frame positions stay in memory.
  resMgr.deleteRes('n/a/wolf/a.png');
  model.removeAllListeners();
});

/** Draws a frame, waits for the files that it needs, and draws it again. */
async function draw(f = 0, folder = 'n/a/wolf'): Promise<ResBitmap> {
  const part = model.addChild(recyclable(ResBitmap));
  part.res = pst.getUnitRes(folder);
  // With a new folder, the first attempt requests the positions, the second requests the sheet,
  // and the third shows the frame.
  for (let attempt = 0; attempt < 3; attempt++) {
    part.draw({ a: 0, d: 0, f }, Global.now);
    await new Promise(setImmediate);
  }
  return part;
}

it.each([
  ['as the file describes it', 0, { width: 50, height: 60, anchorX: 30, anchorY: 40 }, 1],
  [
    'around the centre of a larger picture',
    3,
    { width: 50, height: 60, anchorX: 45, anchorY: 94 },
    0.5,
  ],
  ['as nothing if its size is negative', 2, { width: 0, height: 0 }, 1],
])('draws a picture of a unit %s', async (_, f, texture, scale) => {
  const part = await draw(f);
  expect(part.texture).toMatchObject(texture);
  expect(part.scaleX).toBe(scale);
  part.recycle();
});

it('shows a standing figure until the pictures of an action have loaded', async () => {
  await draw();
  isOnline = false;
  const part = model.addChild(recyclable(ResBitmap));
  part.res = pst.getUnitRes('n/a/wolf');
  const strike = () => part.draw({ a: 11, d: 0, f: 0 }, Global.now);
  strike();
  expect(part.texture).toMatchObject({ anchorX: 30 });
  await new Promise(setImmediate);
  isOnline = true;
  // A failed request is not repeated for 5 seconds, so that time must pass before the next strike
  // can ask for `l.png` again.
  stepFrames(6000);
  strike();
  await new Promise(setImmediate);
  strike();
  expect(part.texture).toMatchObject({ anchorX: 45 });
  part.recycle();
});

it('a unit keeps its picture until the next one has loaded, however long that takes', async () => {
  const part = await draw();
  // The test above has loaded this sheet. If it stayed, the strike would appear at once, and the
  // old picture would not have to last.
  resMgr.deleteRes('n/a/wolf/l.png');
  isOnline = false;
  // 30 seconds exceed the 20 after which unused sheets are released. The old picture survives
  // because each draw also renews the time of its sheet.
  for (let second = 0; second < 30; second++) {
    stepFrames(1000);
    part.draw({ a: 11, d: 0, f: 0 }, Global.now);
    await new Promise(setImmediate);
  }
  isOnline = true;
  expect(part.texture!.pixels).not.toBeNull();
  part.recycle();
});

it('a unit keeps its old picture while it is out of view', async () => {
  const bitmap = await draw(0);
  const before = bitmap.texture;
  const isLeftOut = vi.spyOn(bitmap, 'wasLeftOut', 'get').mockReturnValue(true);
  // Frame 3 is in the sheet that has already loaded, so only `wasLeftOut` can hold back the
  // change.
  bitmap.draw({ a: 0, d: 0, f: 3 }, Global.now);
  expect(bitmap.texture).toBe(before);
  isLeftOut.mockReturnValue(false);
  bitmap.draw({ a: 0, d: 0, f: 3 }, Global.now);
  expect(bitmap.texture).not.toBe(before);
});

it('a unit draws nothing for a missing picture', async () => {
  expect((await draw(1)).texture).toBeNull();
});

it('releases a picture sheet after 20 seconds without use, and loads it again for the next picture', async () => {
  const part = await draw();
  loads = [];
  stepFrames(19_500);
  expect(part.texture!.pixels).not.toBeNull();
  // Makes 21.5 seconds in all, which is the limit of 20 and more than one interval of the sweep
  // that runs once a second.
  stepFrames(2000);
  expect(part.texture!.pixels).toBeNull();
  expect((await draw()).texture!.pixels).not.toBeNull();
  // The frame positions outlive the sheet, so `d.json` is not requested again.
  expect(loads).toEqual(['n/a/wolf/a.png']);
});

it('if a picture sheet has failed to load, requests it again after 5 seconds', async () => {
  await draw();
  resMgr.deleteRes('n/a/wolf/a.png');
  isOnline = false;
  loads = [];
  await draw();
  stepFrames(4000);
  await draw();
  // Both calls of `draw` make three attempts each, but the failed request blocks the later ones.
  expect(loads).toHaveLength(1);
  isOnline = true;
  stepFrames(2000);
  expect((await draw()).texture!.pixels).not.toBeNull();
});

it('leaves nothing behind when a picture sheet is released while loading', async () => {
  // Gets the frame positions loaded, so that the single draw below goes straight to requesting the
  // sheet.
  await draw();
  resMgr.deleteRes('n/a/wolf/a.png');
  const part = model.addChild(recyclable(ResBitmap));
  part.res = pst.getUnitRes('n/a/wolf');
  part.draw({ a: 0, d: 0, f: 0 }, Global.now);
  // The sheet has no picture to destroy yet. That is left to `take`, which finds the sheet
  // disposed and no new one under its path.
  resMgr.deleteRes('n/a/wolf/a.png');
  await new Promise(setImmediate);
  expect(resources.getRes('n/a/wolf/a.png')).toBeUndefined();
});

it('keeps visible picture sheets and those of the hero when the map changes', async () => {
  Core.mainRoleUseRes = 'n/a/hero';
  const folders = ['n/a/hero', 'n/a/old', 'n/a/new'];
  await draw(0, folders[0]);
  await draw(0, folders[1]);
  // After 150 ms, the first two sheets no longer count as just drawn, so the hero's sheet can only
  // be kept because of its path.
  stepFrame(150);
  await draw(0, folders[2]);
  resMgr.deleteUnitAniRes();
  expect(folders.map((folder) => resMgr.getRes(`${folder}/a.png`) !== undefined)).toEqual([
    true,
    false,
    true,
  ]);
  Core.mainRoleUseRes = '';
});

it('tells the figure of a unit when a picture for one of its parts has loaded', async () => {
  const ready = vi.fn();
  // The event is dispatched on the parent of the bitmap, which is `model`, and not on the bitmap
  // itself.
  model.on(Events.TEXTURE_READY, ready);
  await draw();
  expect(ready).toHaveBeenCalled();
});
