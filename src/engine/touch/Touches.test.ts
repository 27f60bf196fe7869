/*
 * Feeds finger positions straight into `Touches`, without a canvas, and checks which display
 * objects receive the events. The listeners on the stage log each event that reaches it, together
 * with the name of its target. Every test gets a new stage and a new `Touches`, so no contact or
 * earlier tap carries over.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { DisplayObject } from '../display/DisplayObject';
import { Shape } from '../display/Shape';
import { Stage } from '../display/Stage';
import type { GameEvent } from '../EventDispatcher';
import { ticker } from '../time/ticker';
import type { Touch } from './Touch';
import { Touches } from './Touches';

let stage: Stage;
let button: DisplayObject;
let caption: DisplayObject;
let touches: Touches;
let log: string[];

beforeEach(() => {
  stage = new Stage();
  stage.name = 'stage';
  button = new DisplayObject();
  button.name = 'button';
  button.addChild(new Shape().fillRectangle(0, 0, 100, 50, 0)).name = 'face';
  // The caption covers the top left part of the face. A touch at (10, 10) therefore hits the
  // caption, and one at (90, 40) the face.
  caption = button.addChild(new Shape().fillRectangle(0, 0, 50, 20, 0));
  caption.name = 'caption';
  stage.addChild(button);
  touches = new Touches(stage);
  log = [];
  for (const type of ['touchBegin', 'touchMove', 'touchEnd', 'tap']) {
    stage.on(type, (event: GameEvent<Touch>) =>
      log.push(`${type} ${(event.target as DisplayObject).name}`),
    );
  }
});

function drag(fromX: number, fromY: number, toX: number, toY: number): void {
  touches.begin(1, fromX, fromY);
  touches.move(1, toX, toY);
  touches.end(1, toX, toY);
}

const taps = () => log.filter((line) => line.startsWith('tap'));

it('the object on which a touch began receives all events of the touch, even after the finger has left it', () => {
  drag(10, 10, 300, 300);
  expect(log).toEqual(['touchBegin caption', 'touchMove caption', 'touchEnd caption']);
});

it.each<[string, number[], string[]]>([
  ['a part of a button', [10, 10, 20, 15], ['tap caption']],
  ['a button with two touched parts', [10, 10, 90, 40], ['tap button']],
  ['the stage, at an empty place', [300, 300, 400, 400], ['tap stage']],
  ['none, from a button to an empty place', [10, 10, 300, 300], []],
  ['none, from an empty place to a button', [300, 300, 10, 10], []],
])(
  'sends a tap to the object where a touch begins and ends: %s',
  (_, [fromX, fromY, toX, toY], expected) => {
    drag(fromX!, fromY!, toX!, toY!);
    expect(taps()).toEqual(expected);
  },
);

it('recognises a tap that immediately follows another one at the same place', () => {
  const now = vi.spyOn(ticker, 'now', 'get');
  const seconds: boolean[] = [];
  stage.on('tap', ({ data }: GameEvent<Touch>) => seconds.push(data.isSecondTap));
  // Only the second tap is close to the one before it in both time and place: 200 ms and 10 units.
  // The third is 70 units away, over the limit of 40, and the fourth comes 1600 ms later, over the
  // limit of 400 ms.
  for (const [time, x] of [
    [1000, 10],
    [1200, 20],
    [1400, 90],
    [3000, 90],
  ] as const) {
    now.mockReturnValue(time);
    drag(x, 10, x, 10);
  }
  now.mockRestore();
  expect(seconds).toEqual([false, true, false, false]);
});

it('ignores the second tap of a double tap if the first one has closed something', () => {
  button.on('tap', () => {
    button.removedFromParent();
    stage.ignoresSecondTap = true;
  });
  drag(10, 10, 10, 10);
  drag(10, 10, 10, 10);
  // The second tap was dropped and has cleared `ignoresSecondTap`. This one is 190 units away, so
  // it does not count as a second tap and reaches the stage.
  drag(200, 10, 200, 10);
  expect(taps()).toEqual(['tap caption', 'tap stage']);
});

it('sends no tap at the end of a touch that has scrolled something or was cancelled', () => {
  button.on('touchMove', (event: GameEvent<Touch>) => {
    event.data.canTap = false;
  });
  drag(10, 10, 10, 12);
  touches.begin(2, 10, 10);
  touches.cancel(2);
  expect(taps()).toEqual([]);
});

it('keeps sending events to an object that was removed during the touch', () => {
  button.on('touchBegin', () => button.removedFromParent());
  button.on('touchEnd', () => log.push('the button lets go'));
  drag(10, 10, 10, 10);
  // Once the button is off the stage, events no longer bubble. They are sent to each object of the
  // branch saved at the first contact, from the caption up to the stage, so the stage logs itself
  // as the target and the button hears "touchEnd" before it.
  expect(log).toEqual([
    'touchBegin caption',
    'touchMove stage',
    'the button lets go',
    'touchEnd stage',
  ]);
});

it('ignores touches while the stage blocks them', () => {
  stage.ignoresTouchesUntil = ticker.now + 60_000;
  drag(10, 10, 10, 10);
  expect(log).toEqual([]);
});

it('follows two fingers at most', () => {
  for (const finger of [1, 2, 3]) touches.begin(finger, 300, 300);
  // The third finger was never recorded, so its end leaves no line in the log.
  touches.end(3, 300, 300);
  touches.end(1, 300, 300);
  expect(log).toEqual(['touchBegin stage', 'touchBegin stage', 'touchEnd stage', 'tap stage']);
});
