import { expect, it } from 'vitest';
import { UIComponent } from '#engine/ui/UIComponent';
import { stepFrame, useSteppedClock } from '../../../test/frames';
import { ExpBar } from './ExpBar';

const FULL = 516;

it.each([
  ['grows when the hero gains experience', 0.5, 0, [FULL / 2]],
  ['fills up once for one new level', 0.5, 1, [FULL, FULL / 2]],
  ['fills up three times for three new levels', 0.5, 3, [FULL, FULL, FULL, FULL / 2]],
  ['ends empty at a new level without experience', 0, 1, [FULL, 0]],
])('the experience bar %s', (_, share, sweeps, ends) => {
  useSteppedClock();
  stepFrame();
  const bar = new ExpBar(new UIComponent());
  bar.show(0.25);
  const widths: number[] = [];
  const width = Object.getOwnPropertyDescriptor(ExpBar.prototype, 'width')!;
  Object.defineProperty(bar, 'width', {
    get: () => width.get!.call(bar),
    set(value: number) {
      width.set!.call(bar, value);
      widths.push(value);
    },
  });
  bar.run(share, sweeps);
  for (let frame = 0; frame < 200; frame++) stepFrame();
  expect(widths.filter((value, i) => value === FULL || i === widths.length - 1)).toEqual(ends);
  expect(bar.sweeps).toBe(0);
});
