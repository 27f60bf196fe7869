import { beforeEach, expect, it, vi } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import * as popups from '#framework/modules/popups';
import { boardDie } from '#tables/event/boardMoves';
import * as questions from '#ui/alert/alert';
import { bag } from '#ui/bag/feature';
import { line } from '../../../test/field';
import { stepFrame, stepFrames } from '../../../test/frames';
import { register, startPlaying, tap, type } from '../../../test/playing';
import { isShown, openScreen } from '../../../test/screens';
import type { ServerBed } from '../../../test/serverBed';
import type { CheckerBoardMediator } from './CheckerBoardMediator';
import { CheckerBoardProxy } from './CheckerBoardProxy';
import { diceBoard } from './feature';

const { CHECKER_BOARD } = ScreenId;

await register(bag, diceBoard);

let bed: ServerBed;
let told: unknown[];
const rewards = vi.fn<typeof popups.showGetRewards>();

beforeEach(() => {
  toggle(CHECKER_BOARD, -1);
  ({ bed, told } = startPlaying([]));
  type('@ event 372');
  rewards.mockClear();
  vi.spyOn(popups, 'showGetRewards').mockImplementation(rewards);
  vi.spyOn(questions, 'showAlert').mockImplementation(({ callback }) => callback!(1));
});

const open = async () => (await openScreen<CheckerBoardMediator>(CHECKER_BOARD)).skin;
type Skin = Awaited<ReturnType<typeof open>>;
const isDue = () => Object.values(diceBoard.badges!).some((badge) => badge());
const throwDie = ({ m_btnPlay }: Skin, face: number) => {
  bed.chance = (face - 1) / 6;
  tap(m_btnPlay);
};
/** Returns the number of the square under the token; 0 before the first one. */
function squareUnder(skin: Skin): number {
  const { m_marker } = skin;
  if (!m_marker.visible) return 0;
  const squares = Array.from(
    { length: 25 },
    (_, index) => skin[`m_square${index + 1}` as 'm_square1'],
  );
  return (
    1 +
    squares.findIndex(
      ({ x, y, height }) =>
        Math.hypot(x - m_marker.x, y + height - m_marker.height - m_marker.y) < 1,
    )
  );
}

it('shakes the die for a second and moves the token square by square', async () => {
  const skin = await open();
  expect([isDue(), squareUnder(skin)]).toEqual([false, 0]);
  type(`@ item ${boardDie} 3`);
  expect([isDue(), skin.m_txtCost.text]).toEqual([true, '玲珑骰:3/1']);
  throwDie(skin, 3);
  tap(skin.m_btnPlay);
  expect(skin.m_txtCost.text).toBe('玲珑骰:2/1');
  stepFrames(850);
  expect(skin.m_dice.url).toBe('ui://checkerboard/static3');
  stepFrames(800);
  expect([skin.m_dice.visible, rewards.mock.calls.length]).toEqual([true, 0]);
  stepFrames(400);
  expect([skin.m_dice.visible, squareUnder(skin), rewards.mock.calls.length]).toEqual([
    false,
    3,
    1,
  ]);
});

it('when a square of the board game moves the token on, gives only the reward of the last square', async () => {
  const skin = await open();
  type(`@ item ${boardDie} 3`);
  throwDie(skin, 4);
  stepFrames(2300);
  expect(rewards).not.toHaveBeenCalled();
  stepFrames(1100);
  expect([squareUnder(skin), rewards.mock.calls.length]).toEqual([7, 1]);
});

it('applies updates from the server only after the token of the board game has reached its square', async () => {
  const skin = await open();
  type(`@ item ${boardDie} 3`);
  throwDie(skin, 6);
  stepFrames(1500);
  line.push(2831, { code: { ok: true }, endTime: 1e13, position: 0 });
  stepFrame();
  expect(squareUnder(skin)).toBeGreaterThan(0);
  stepFrames(2000);
  expect(squareUnder(skin)).toBe(0);
});

it("ends the token's walk when the screen closes and shows the right square on reopening", async () => {
  const skin = await open();
  type(`@ item ${boardDie} 3`);
  throwDie(skin, 4);
  stepFrames(500);
  toggle(CHECKER_BOARD, -1);
  stepFrames(200);
  await open();
  stepFrames(100);
  expect([squareUnder(skin), skin.m_dice.url]).toEqual([7, 'ui://checkerboard/static6']);
  stepFrames(3000);
  expect([squareUnder(skin), rewards.mock.calls.length]).toEqual([7, 0]);
});

it('refuses to restart the board game if the player has too few diamonds, and keeps its screen open', async () => {
  const skin = await open();
  tap(skin.m_btnReset);
  expect([told, isShown(CHECKER_BOARD)]).toEqual([[1002], true]);
  expect(singleton(CheckerBoardProxy).resetCost).toBe(50);
});
