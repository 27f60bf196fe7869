import { expect, it, vi } from 'vitest';
import { FrameworkEvents } from './FrameworkEvents';
import { NotificationBus } from './NotificationBus';

it('does not register the same listener twice for the same signal and `this` object', () => {
  const bus = new NotificationBus();
  const listener = vi.fn();
  const target = {};
  expect(bus.on('a', listener, target)).toBe(bus.on('a', listener, target));
  bus.emit('a', 1, 2);
  bus.emit('b', 3);
  expect(listener.mock.calls).toEqual([['a', 1, 2]]);
  expect(listener.mock.contexts).toEqual([target]);
});

it('when a signal has no listeners left, reuses its internal object for the next new signal', () => {
  const bus = new NotificationBus();
  const old = vi.fn();
  const signal = bus.on('old', old).getSignal();
  bus.off('old', old);
  expect(bus.on('new', vi.fn()).getSignal()).toBe(signal);
  bus.emit('old');
  expect(old).not.toHaveBeenCalled();
});

it('calls all listeners of a signal or, on request, only the one registered last', () => {
  const events = new FrameworkEvents();
  const heard: string[] = [];
  const first = {};
  events.on('x', first, (data) => heard.push(`first ${data}`));
  events.on('x', {}, (data) => heard.push(`second ${data}`));
  events.emit('x', 1);
  events.emit('x', 2, true);
  events.remove('x', first);
  events.emit('x', 3);
  expect(heard).toEqual(['first 1', 'second 1', 'second 2', 'second 3']);
  expect([events.find('x'), events.find('y')]).toEqual([true, false]);
});
