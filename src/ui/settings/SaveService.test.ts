import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { WSNet } from '#framework/net/WSNet';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { SaveService } from './SaveService';

Global.initTick();

let net: WSNet;
let isConnected: boolean;
let saved: (readonly string[])[];
let service: SaveService;

beforeEach(() => {
  useSteppedClock();
  net = new WSNet();
  isConnected = true;
  saved = [];
  Core.isSettingReady = false;
  service = new SaveService(48);
  service.onRegister();
  vi.spyOn(service, 'saveSet_C2S').mockImplementation(({ data = [] }) => {
    if (isConnected) saved.push(data);
    return isConnected;
  });
});

afterEach(() => service.onRemove());

function list(...data: string[]): void {
  net.route(1792, { data });
  stepFrames(20);
}

function answer(): void {
  net.route(1791, { code: { ok: true } });
  stepFrames(20);
}

it.each([
  [['guide12', 'guide:5'], '5'],
  [['guide:5', 'guide12'], '5'],
  [['guide12', 'music:0'], '12'],
  [['guide:7:8'], '7'],
  [['nonsense'], undefined],
])(
  "reads the player's last step of the tutorial from the saved settings %j as %s",
  (entries, step) => {
    list(...entries);
    expect(service.getSetDTO('guide')).toBe(step);
  },
);

it('sends several changed settings in one request, together with all other settings of the hero', () => {
  list('guide12', 'other:1');
  service.addSave('music', '0');
  stepFrames(500);
  service.addSave('vitality', '1');
  stepFrames(900);
  expect(saved).toEqual([]);
  stepFrames(200);
  expect(saved).toEqual([['guide:12', 'other:1', 'music:0', 'vitality:1']]);
});

it('keeps a setting that was changed before the saved settings arrived, and does not overwrite the others', () => {
  service.addSave('music', '0');
  stepFrames(1500);
  expect(saved).toEqual([]);
  list('music:1', 'guide:3');
  stepFrames(1500);
  expect(service.getSetDTO('music')).toBe('0');
  expect(saved).toEqual([['music:0', 'guide:3']]);
});

it('settings that could not be saved without a connection are sent after the next login', () => {
  list();
  isConnected = false;
  service.addSave('music', '0');
  stepFrames(1500);
  isConnected = true;
  dispatch(Events.LOGIN_COMPLETED);
  stepFrames(1500);
  expect(saved).toEqual([['music:0']]);
});

it('after a new login, sends changed settings again if the server had not confirmed them', () => {
  list();
  service.addSave('music', '0');
  stepFrames(1500);
  service.addSave('music', '1');
  stepFrames(1500);
  // Only the first save is answered before the connection is lost.
  answer();
  dispatch(Events.LOGIN_COMPLETED);
  list('music:0');
  expect(service.getSetDTO('music')).toBe('1');
  stepFrames(1500);
  expect(saved).toEqual([['music:0'], ['music:1'], ['music:1']]);
  answer();
  dispatch(Events.LOGIN_COMPLETED);
  stepFrames(1500);
  expect(saved).toHaveLength(3);
});
