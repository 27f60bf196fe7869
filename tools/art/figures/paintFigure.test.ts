import { expect, it } from 'vitest';
import { Cell } from '../common/Cell';
import { disc } from '../common/shapes';
import { type Action, heroActions } from './actions';
import { descriptor } from './descriptor';
import type { Figure } from './Figure';
import { paintFigure } from './paintFigure';

const strike: Action = {
  name: 'attack',
  number: 11,
  pictures: 2,
  steps: [
    [0, 100, 1],
    [1, 100],
  ],
  loops: false,
};
const stand: Action = {
  name: 'stand',
  number: 0,
  pictures: 2,
  steps: [[0, 100]],
  loops: true,
};

/** Returns a test figure: a ball of 20 pixels that rests on the ground and rolls 8 pixels with each picture. */
function ball(cell = new Cell({ side: 40, up: 40, down: 10 })): Figure {
  return {
    cell,
    paint: ({ picture }) =>
      cell.paint((context) => disc(context, { x: picture * 8, y: -10 }, 10, '#ff0000')),
    castPoint: () => ({ x: 10, y: -10 }),
    head: () => ({ x: 0, y: -10, radius: 10 }),
  };
}

const plan = { name: 'ball', folder: 'n/a', actions: [stand] };

it('crops each picture of a figure and stores the position of the feet', async () => {
  const files = await paintFigure({ ...plan, figure: ball() });
  const names = ['a0.png', 'a1.png', 'a2.png', 'a3.png', 'a4.png', 'd.json'];
  expect(files.map((file) => file.path)).toEqual(names.map((name) => `n/a/ball/${name}`));
  const rectangles = JSON.parse(new TextDecoder().decode(files.at(-1)!.data));
  const [first, second] = rectangles[0][4];
  const [, , firstFoot, footY, width, height] = first;
  // In the second picture, the ball has rolled to the right, so the feet are farther to the left relative to the ball.
  expect(second[2]).toBeCloseTo(firstFoot - 8);
  expect(second.slice(3)).toEqual([footY, width, height]);
  expect(Math.abs(width - 20)).toBeLessThan(5);
});

it('reports a weapon that has no picture for one of the poses of the body that carries it', async () => {
  const figure: Figure = {
    ...ball(),
    paint: (moment) => (moment.action === 'attack' ? undefined : ball().paint(moment)),
  };
  const weapon = { name: 'club', folder: 'n/w', figure, actions: [stand, strike] };
  await expect(paintFigure(weapon)).rejects.toThrow(
    'n/w/club has no picture 0 of "attack" towards 0',
  );
});

it('reports a figure that is larger than its canvas', async () => {
  const figure = ball(new Cell({ side: 15, up: 40, down: 10 }));
  await expect(paintFigure({ ...plan, figure })).rejects.toThrow('n/a/ball');
});

it.each([
  [
    'no hit',
    [
      [0, 100],
      [1, 100],
    ],
  ],
  [
    'a hit in the last picture, which may not be drawn',
    [
      [0, 100],
      [1, 100, 1],
    ],
  ],
])('reports a figure whose attack animation has %s', (_, steps) => {
  const actions = [{ ...strike, steps: steps as Action['steps'] }];
  expect(() => descriptor('ogre', actions, ball(), 1)).toThrow('ogre never hits');
});

it("stores the positions of a figure's head, chest and hand", () => {
  const { row } = descriptor('NA10', heroActions, ball(), 2);
  const [, frames, [headY, hurtY, castPoints]] = row as [
    number,
    Record<string, unknown>,
    unknown[],
  ];
  expect(Object.keys(frames)).toEqual(['0', '1', '3', '4', '5', '6', '11', '12', '13']);
  expect([headY, hurtY]).toEqual([-47, -20]);
  expect(castPoints).toMatchObject({ 11: Array(5).fill([20, -20]) });
});
