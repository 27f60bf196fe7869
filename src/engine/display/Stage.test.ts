import { expect, it, vi } from 'vitest';
import { type ScaleMode, Stage } from './Stage';

it.each<[string, ScaleMode, number, number, number[]]>([
  ['a long phone makes the stage longer', 'fixedNarrow', 320, 640, [640, 1280, 0.5]],
  ['a wide window makes the stage wider', 'fixedNarrow', 1136, 1136, [1136, 1136, 1]],
  ['a desktop scales the whole content', 'showAll', 1280, 568, [640, 1136, 0.5]],
])('fits the stage to the window: %s', (_, mode, width, height, expected) => {
  const stage = new Stage();
  stage.scaleMode = mode;
  stage.setWindowSize(width, height);
  expect([stage.width, stage.height, stage.scale]).toEqual(expected);
});

it('the stage sends "resize" immediately, but only if its size has really changed', () => {
  const stage = new Stage();
  const resize = vi.fn();
  stage.on('resize', resize);
  stage.setContentSize(640, 1136);
  stage.setWindowSize(320, 568);
  expect(resize).not.toHaveBeenCalled();
  stage.setContentSize(1280, 720);
  expect(resize).toHaveBeenCalledTimes(1);
});
