/*
 * Plays small effects on a stepped clock and checks when their pictures appear, when they end and
 * what returns to the pool. `watch` starts an effect and logs times relative to `start`, which is
 * set anew before each test. The stage and the table of effects are shared, so each test must
 * leave no effect running.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Stage } from '#engine/display/Stage';
import { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';
import { $DD } from '#tables/DD';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { type AniOptions, AniRender } from './AniRender';
import { AniInfo } from './frames/AniInfo';
import type { ResBitmap } from './ResBitmap';

const sheet = () => Texture.from({ width: 600, height: 150 } as ImageBitmap);
resources.setProcessor('image', { load: async () => sheet(), remove: () => {} });

const frames = [0, 1, 2, 3].map((f) => [0, f, 100]);
const places = [0, 1, 2, 3].map((f) => [100 * f, 0, 50, 50, 100, 100]);
const light = new AniInfo();
light.init('light', [
  [{ 0: [frames, 1] }],
  { 0: [places, places] },
  {
    sheet: 'white',
    scale: [1, 0.5],
    layers: [
      [0xff0000, 0],
      [0x00ff00, 400],
    ],
  },
]);

function effect(isLoop: number): AniInfo {
  const info = new AniInfo();
  info.init('once', [[{ 0: [frames, isLoop] }], { 0: [places] }]);
  return info;
}

$DD.ani = { once: effect(0), endless: effect(1), light };

Global.initTick();
const stage = new Stage();
let start: number;
beforeEach(() => {
  useSteppedClock();
  stepFrame();
  start = Global.now;
});
afterEach(() => {
  vi.useRealTimers();
  // Leaving the stage recycles effects that still play there. An effect without a parent isn't
  // reached by this, so its test must recycle it.
  stage.removeChildren();
  expect(AniRender.runningAnis.size).toBe(0);
});

/** Plays an effect, and records when each frame is shown and when the effect ends. */
function watch(key: string, options: AniOptions = {}) {
  const log: string[] = [];
  const note = (what: unknown) => log.push(`${what}: ${Global.now - start}`);
  const ani = AniRender.getAni(key, {
    parent: stage,
    play: true,
    onCompleteFunc: () => note('end'),
    ...options,
  })!;
  let shown = -1;
  const follow = () => {
    // A pooled object keeps its last `f`, so a `guid` of 0 has to end the logging.
    if (ani.guid === 0 || ani.f === shown) return;
    shown = ani.f;
    note(shown);
  };
  const run = (ms: number) => {
    // Time passes in whole frames: `run(100)` takes 7 steps, or 112 ms.
    for (let passed = 0; passed < ms; passed += 16) {
      stepFrame();
      follow();
    }
  };
  return { ani, log, run };
}

it('plays an effect frame by frame, calls back and returns to its pool', () => {
  const { ani, log, run } = watch('once');
  const { display } = ani;
  run(500);
  // Steps are due at 0, 100, 200 and 300 ms and appear in the first 16 ms frame after that. The
  // last step adds no waiting time, so the end follows one frame later, at 320 instead of 400.
  expect(log).toEqual(['0: 16', '1: 112', '2: 208', '3: 304', 'end: 320']);
  expect(display.parent).toBeNull();
  const next = AniRender.getAni('once')!;
  expect(next).toBe(ani);
  next.recycle();
});

it('after the game has stalled, continues an effect at the picture where it stopped', () => {
  const { log, run } = watch('once');
  run(128);
  stepFrame(300);
  run(400);
  // The stall moves the clock to 428, which is 228 ms after picture 2 was due and thus beyond
  // `STALL_MS`. Picture 2 is drawn at 428 but logged only by the next `run`, at 444. Picture 3 is
  // due at 528 and appears at 540.
  expect(log).toEqual(['0: 16', '1: 112', '2: 444', '3: 540', 'end: 556']);
});

// Three rounds make 12 steps. The last is due at 1100 and appears at 1104, so the end comes at
// 1120. At speed 0 the index never advances, so the end isn't reached.
it.each([
  ['the requested number of times, even if it loops', 'endless', { loop: 3 }, 1, 1120],
  ['endlessly if requested', 'once', { loop: -1 }, 1, undefined],
  ['faster at a higher speed', 'once', {}, 2, 176],
  ['nothing at speed 0', 'once', {}, 0, undefined],
])('plays an effect: %s', (_, key, options, speed, end) => {
  const { ani, log, run } = watch(key, options);
  // Must follow the start, because `play` resets the speed to 1.
  ani.playSpeed = speed;
  run(2000);
  expect(log.find((line) => line.startsWith('end'))).toBe(end && `end: ${end}`);
  ani.recycle();
});

it("doesn't call back when an effect is removed from the stage", () => {
  const { ani, log, run } = watch('once');
  run(16);
  ani.display.removedFromParent();
  run(500);
  expect(log).toEqual(['0: 16']);
});

it('lets the callback end the effect and start another one', () => {
  let next: AniRender | undefined;
  const { ani } = watch('once', {
    onCompleteFunc() {
      // The pool hands out the same object again, now with a new `guid`. `doComplete` compares the
      // two numbers, or it would recycle the new effect.
      AniRender.recycleByGuid(ani.guid);
      next = AniRender.getAni('once', { parent: stage, play: true });
    },
  });
  stepFrames(400);
  expect(next).toBe(ani);
  expect(AniRender.getRunningAni(next!.guid)).toBe(next);
  next!.recycle();
});

it('colours and rotates the pictures of a light, and resets them afterwards', async () => {
  const { ani, run } = watch('light');
  run(100);
  // Lets the loading of the sheet finish, so that the following frames can draw its pictures.
  await new Promise(setImmediate);
  run(200);
  const layers = ani.display.children[0]!.children as ResBitmap[];
  const looks = () => layers.map(({ tint, rotation }) => [tint, Math.round(rotation)]);
  const turned = Math.round(((Global.now % 400) / 400) * 360);
  expect(looks()).toEqual([
    [0xff0000, 0],
    [0x00ff00, turned],
  ]);
  expect(layers.map(({ texture }) => texture?.width)).toEqual([100, 100]);
  // Copied because recycling takes the layers out of their parent, whose list `layers` is.
  const used = [...layers];
  ani.recycle();
  expect(used.map(({ tint, rotation, parent }) => [tint, rotation, parent])).toEqual([
    [0xffffff, 0, null],
    [0xffffff, 0, null],
  ]);
});

it('returns no effect for an unknown key', () => {
  expect(AniRender.getAni('unknown')).toBeUndefined();
});
