/*
 * Steps the shared `ticker` by hand and reads the order of a frame's work from the words in `log`.
 * Each phase has a function or listener that adds its own word. The ticker outlives a test, so the
 * cleanup must take off all that the setup registered, or later logs would hold extra words. The
 * last test counts particles instead, while it moves the clock.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DisplayObject } from '../display/DisplayObject';
import { GravityParticles } from '../display/GravityParticles';
import { Texture } from '../display/Texture';
import { getTween, removeTweens } from './Tween';
import { ticker } from './ticker';

let log: string[];
const note = (word: string) => () => log.push(word);
const display = new DisplayObject();
const target = {
  set x(_: number) {
    log.push('tween');
  },
  get x() {
    return 0;
  },
};

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] });
  log = [];
  ticker.drawing.add(draw);
  ticker.add(first);
  ticker.add(second);
  display.on('render', note('render'));
  display.on('enterFrame', note('enterFrame'));
  getTween(target).to({ x: 1 }, 1000);
});
afterEach(() => {
  ticker.drawing.remove(draw);
  ticker.remove(first);
  ticker.remove(second);
  display.removeAllListeners();
  removeTweens(target);
  vi.useRealTimers();
});

/**
 * The setup may use these constants although they stand below it, because it runs only after the
 * whole module was evaluated. They are constants because `remove` needs the same function that was
 * added.
 */
const draw = () => log.push('drawing');
const first = () => log.push('first function');
const second = () => log.push('second function');
const frame = ['tween', 'first function', 'second function', 'enterFrame'];

it.each<[string, () => void, string[]]>([
  [
    'tweens, frame functions, event listeners, and drawing last',
    () => {},
    [...frame, 'render', 'drawing'],
  ],
  [
    'calls requested for the end of the frame, between the "enterFrame" and "render" events',
    () => {
      ticker.callAtFrameEnd(note('dispatch'));
      ticker.callAtFrameEnd(note('sort'));
    },
    [...frame, 'dispatch', 'sort', 'render', 'drawing'],
  ],
  [
    'a call that another one requests for the end of the same frame',
    () => {
      ticker.callAtFrameEnd(() => {
        log.push('dispatch');
        ticker.callAtFrameEnd(note('plates'));
      });
      ticker.callAtFrameEnd(note('sort'));
    },
    [...frame, 'dispatch', 'sort', 'plates', 'render', 'drawing'],
  ],
])('does the work of a frame in a fixed order: %s', (_, request, order) => {
  request();
  ticker.step();
  expect(log).toEqual(order);
});

it('sends a frame event once to an object with several listeners, and none after the last one is removed', () => {
  const [one, other] = [note('one'), note('other')];
  display.on('enterFrame', one);
  display.on('enterFrame', other);
  display.removeListeners('render');
  ticker.step();
  // With the listener from the setup, the object has three. If it were called once for each of
  // them, this word would appear three times.
  expect(log.filter((word) => word === 'enterFrame')).toHaveLength(1);
  expect(log).not.toContain('render');
  display.removeAllListeners();
  log = [];
  ticker.step();
  expect(log).toEqual(['tween', 'first function', 'second function', 'drawing']);
});

it('emits particles for the given time and reports when the last one has disappeared', () => {
  const config = { x: [0, 0], y: [0, 0], speed: [0, 0], angle: [0, 0], spin: [0, 0] } as const;
  const rain = new GravityParticles(new Texture(), {
    ...config,
    count: 10,
    life: [1000, 0],
    scale: [1, 0],
  });
  rain.gravityY = 100;
  const complete = vi.fn();
  rain.on('complete', complete);
  // From here on, only the test advances the time.
  vi.setSystemTime(Date.now());
  rain.start(500);
  const counts = [0, 500, 500, 400, 200].map((passed) => {
    vi.setSystemTime(Date.now() + passed);
    ticker.step();
    return rain.children.length;
  });
  // The steps are at 0, 500, 1000, 1400 and 1600 ms. One particle appears at once and five more by
  // 500, one per 100 ms. The first is gone at 1000. The other five count their life of 1000 ms
  // from the step at 500 that created them, so all are still there at 1400 and none at 1600.
  expect(counts).toEqual([1, 6, 5, 5, 0]);
  expect(complete).toHaveBeenCalledTimes(1);
});
