import { expect, it, vi } from 'vitest';
import { type ScaleMode, Stage } from './Stage';

it.each<[string, ScaleMode, number, number, number[]]>([
  ['a long phone makes the stage longer', 'fixedNarrow', 320, 640, [640, 1280, 0.5]],
  ['a wide window makes it wider', 'fixedNarrow', 1136, 1136, [1136, 1136, 1]],
  ['on a desktop it is the content, as large as fits', 'showAll', 1280, 568, [640, 1136, 0.5]],
])('fits the window: %s', (_, mode, width, height, expected) => {
  const stage = new Stage();
  stage.scaleMode = mode;
  stage.setWindowSize(width, height);
  expect([stage.width, stage.height, stage.scale]).toEqual(expected);
});

it('sends "resize" at once, and only for a new size', () => {
  const stage = new Stage();
  const resize = vi.fn();
  stage.on('resize', resize);
  stage.setContentSize(640, 1136);
  stage.setWindowSize(320, 568);
  expect(resize).not.toHaveBeenCalled();
  stage.setContentSize(1280, 720);
  expect(resize).toHaveBeenCalledTimes(1);
});
