import { beforeEach, expect, it, vi } from 'vitest';
import * as finger from '../../../test/finger';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { modules, openScreen, registerScreen } from '../../../test/screens';
import type { AlertMediator } from './AlertMediator';
import { hideAlert, registerAlert, showAlert } from './alert';

type Part = 'm_btnOk' | 'm_btnOk1' | 'm_btnNo' | 'm_gou';
let alert: AlertMediator;

beforeEach(async () => {
  useSteppedClock();
  stepFrame();
  registerScreen(0, 9000);
  registerAlert();
  alert = await openScreen(0);
  hideAlert();
});

const tap = (part: Part) => finger.tap(alert.skin[part]);
const isShown = () => modules[0]!.showState === 2;
const message = '是否确定？';

it.each<[string, Function, Part, unknown[]]>([
  ['the answer', (_answer: number) => {}, 'm_btnOk', [1]],
  ['the answer and the data', (_answer: number, _data: string) => {}, 'm_btnNo', [0, 'data']],
  ['nothing', () => {}, 'm_btnNo', []],
])('passes the answer to a callback that expects %s', (_, callback, button, expected) => {
  const answered = vi.fn();
  Object.defineProperty(answered, 'length', { value: callback.length });
  showAlert({ message, callback: answered, data: 'data' });
  tap(button);
  expect(answered.mock.calls).toEqual([expected]);
  expect(isShown()).toBe(false);
});

it('answers a question with yes by itself after the player has chosen yes and "do not ask again"', () => {
  const answered = vi.fn((_answer: number) => {});
  const question = { message, alertDefine: 5, callback: answered };
  const ask = (...taps: Part[]) => {
    showAlert(question);
    for (const part of taps) tap(part);
  };
  ask('m_btnNo');
  ask('m_gou', 'm_btnOk');
  ask('m_btnOk');
  ask();
  expect(isShown()).toBe(false);
  expect(answered.mock.calls).toEqual([[0], [1], [1], [1]]);
});

it('an alert closes by itself a second after the countdown has shown 1', () => {
  const answered = vi.fn((_answer: number) => {});
  showAlert({ message, timer: 2, callback: answered });
  stepFrames(2100);
  expect(alert.skin.m_txtTime.text).toBe('1秒后自动关闭');
  stepFrames(1100);
  expect(answered.mock.calls).toEqual([[2]]);
});

it('a question that replaces another one does not inherit the countdown or the callback of the first', () => {
  const first = vi.fn();
  showAlert({ message, timer: 1, callback: first });
  showAlert({ message, showNo: false, callback: () => showAlert({ message: '下一个' }) });
  stepFrames(5000);
  expect(alert.skin.m_btnOk.visible).toBe(false);
  tap('m_btnOk1');
  expect([isShown(), alert.skin.m_txtMessage.text]).toEqual([true, '下一个']);
  hideAlert();
  expect(first).not.toHaveBeenCalled();
});
