import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ModuleState } from '#framework/modules/ModuleState';
import { DateUtils } from '#framework/time/DateUtils';
import type { AlertParams } from '#framework/upperLayers';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { modules, openScreen, registerScreen } from '../../../test/screens';
import { AlertMediator, Answer } from './AlertMediator';
import { askInTurn } from './askInTurn';

const PAGE = 5;
registerScreen(PAGE, 8700);
registerScreen(ScreenId.ALERT, 9000, AlertMediator);
await openScreen(ScreenId.ALERT);
toggle(ScreenId.ALERT, -1);

let asked: AlertParams[];

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  asked = [];
  vi.spyOn(AlertMediator.prototype, 'ask').mockImplementation((question) => {
    asked.push(question);
  });
});
afterEach(() => vi.restoreAllMocks());

it.each([
  ['is asked when the page closes, with the seconds that are left', 4000, 10, true, [6]],
  ['is not asked when its time has passed', 11_000, 10, true, []],
  ['is not asked when it has lost its sense', 4000, 10, false, []],
  ['is asked as long as it is worth it', 11_000, 60, true, [10]],
])('a question that comes over an open page %s', (_, ms, worth, makesSense, seconds) => {
  modules[PAGE]!.showState = ModuleState.SHOWN;
  const until = DateUtils.serverTime + 1000 * worth;
  askInTurn({ message: '来吗？', seconds: 10, until, makesSense: () => makesSense, accept() {} });
  stepFrames(ms);
  expect(asked).toEqual([]);
  modules[PAGE]!.showState = ModuleState.HIDDEN;
  stepFrames(1000);
  expect(asked.map(({ timer }) => timer)).toEqual(seconds);
});

it('a yes that comes when the question has lost its sense does nothing', () => {
  let makesSense = true;
  const accept = vi.fn();
  askInTurn({ message: '来吗？', seconds: 10, makesSense: () => makesSense, accept });
  stepFrames(1000);
  const yes = () => asked[0]!.callback!(Answer.YES);
  yes();
  makesSense = false;
  yes();
  expect(accept).toHaveBeenCalledTimes(1);
});
