import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ModuleState } from '#framework/modules/ModuleState';
import { DateUtils } from '#framework/time/DateUtils';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { modules, openScreen, registerScreen } from '../../../test/screens';
import { AlertMediator, Answer } from './AlertMediator';
import { InvitationStrip, type Question } from './InvitationStrip';
import { queueInvitation } from './queueInvitation';

const PAGE = 5;
registerScreen(PAGE, 8700);
registerScreen(ScreenId.ALERT, 9000, AlertMediator);
await openScreen(ScreenId.ALERT);
toggle(ScreenId.ALERT, -1);

let asked: Question[];

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  asked = [];
  vi.spyOn(InvitationStrip.prototype, 'ask').mockImplementation((question) => {
    asked.push(question);
  });
});
afterEach(() => vi.restoreAllMocks());

it.each([
  ['shows it for the remaining seconds', 4000, 10, true, [6]],
  ['drops it when its time is over', 11_000, 10, true, []],
  ['drops it when it no longer makes sense', 4000, 10, false, []],
  ['shows it for the full time if it is valid for longer', 11_000, 60, true, [10]],
])(
  'holds an invitation back while a page is open, and then %s',
  (_, ms, worth, makesSense, seconds) => {
    modules[PAGE]!.showState = ModuleState.SHOWN;
    const until = DateUtils.serverTime + 1000 * worth;
    queueInvitation({
      message: '来吗？',
      seconds: 10,
      until,
      makesSense: () => makesSense,
      accept() {},
    });
    stepFrames(ms);
    expect(asked).toEqual([]);
    modules[PAGE]!.showState = ModuleState.HIDDEN;
    stepFrames(1000);
    expect(asked.map((question) => question.seconds)).toEqual(seconds);
  },
);

it('ignores a yes to an invitation that no longer makes sense', () => {
  let makesSense = true;
  const accept = vi.fn();
  queueInvitation({ message: '来吗？', seconds: 10, makesSense: () => makesSense, accept });
  stepFrames(1000);
  const yes = () => asked[0]!.answered(Answer.YES);
  yes();
  makesSense = false;
  yes();
  expect(accept).toHaveBeenCalledTimes(1);
});

it('removes an invitation that no longer makes sense without an answer, and shows the next one', () => {
  vi.restoreAllMocks();
  let isFirstWanted = true;
  const [first, second] = [vi.fn(), vi.fn()];
  const question = { message: '来吗？', seconds: 4, isWelcome: true };
  queueInvitation({ ...question, makesSense: () => isFirstWanted, accept: first });
  queueInvitation({ ...question, makesSense: () => true, accept: second });
  stepFrames(1500);
  isFirstWanted = false;
  stepFrames(6000);
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});
