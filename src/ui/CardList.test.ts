import { beforeEach, expect, it, vi } from 'vitest';
import { Touches } from '#engine/touch/Touches';
import { UIObject } from '#engine/ui/UIObject';
import { off, on } from '#framework/core/Facade';
import { stepFrame, stepFrames, useSteppedClock } from '../../test/frames';
import { stage } from '../../test/screens';
import { CardList } from './CardList';

const EVENT = 128;
const places = [
  { x: 100, y: 200, scale: 0.8 },
  { x: 300, y: 200, scale: 1 },
  { x: 500, y: 200, scale: 0.8 },
] as const;

let host: UIObject;
let cards: [UIObject, UIObject, UIObject];
let list: CardList;
const touches = new Touches(stage);

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  host = new UIObject();
  host.display.hitArea = { x: 0, y: 0, width: 600, height: 400 };
  cards = [new UIObject(), new UIObject(), new UIObject()];
  for (const card of cards) {
    card.setSize(100, 100);
    host.display.addChild(card.display);
  }
  stage.addChild(host.display);
  list = new CardList(host, EVENT, places);
  list.addItems(cards, { x: 0, y: 0, width: 600, height: 400 });
  return () => list.recycle();
});

function swipe(way: number): void {
  touches.begin(1, 300, 200);
  touches.end(1, 300 + way, 200);
}
const order = () =>
  [...cards].sort((one, other) => one.x - other.x).map((card) => cards.indexOf(card));

it.each([
  [-20, [1, 2, 0]],
  [20, [2, 0, 1]],
  [19, [0, 1, 2]],
])(
  'turns the carousel of cards only for a swipe of at least 20 pixels, here %i',
  (way, expected) => {
    const moved = vi.fn();
    on(EVENT, moved);
    swipe(way);
    // A second swipe is ignored while the cards are moving.
    swipe(way);
    stepFrames(700);
    off(EVENT, moved);
    expect(order()).toEqual(expected);
    expect(list.selected).toBe(cards[expected[1]!]);
    expect(cards.map(({ scaleX }) => scaleX).sort()).toEqual([0.8, 0.8, 1]);
    expect(moved).toHaveBeenCalledTimes(Math.abs(way) < 20 ? 0 : 1);
  },
);

it('moves a selected card to the centre of the carousel, even if another one is still on its way there', () => {
  list.select(cards[1]);
  list.select(cards[2]);
  stepFrames(700);
  expect([order(), list.selected]).toEqual([[1, 2, 0], cards[2]]);
});
