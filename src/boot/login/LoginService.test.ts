import { beforeEach, expect, it, vi } from 'vitest';
import { Global } from '#framework/clock/Global';
import type { MarriedPeopleDTO } from '#framework/net/messages.generated';
import { WSNet } from '#framework/net/WSNet';
import { HeroVO } from '#world/HeroVO';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { afterLoginSteps } from './afterLogin';
import { LoginService } from './LoginService';

const net = new WSNet();
const send = vi.spyOn(net, 'send').mockReturnValue(true);
Global.initTick();
const service = new LoginService(31);
service.onRegister();

beforeEach(() => {
  useSteppedClock();
  stepFrame();
});

it.each([
  ['asks for an interval of 2 seconds', { code: { ok: true }, interval: 2000 }, 2000],
  [
    'asks for an interval of 5 milliseconds, which is too short',
    { code: { ok: true }, interval: 5 },
    1000,
  ],
  ['sends 0 as the interval', { code: { ok: true }, interval: 0 }, 30_000],
  ['sends no interval', { code: { ok: true } }, 30_000],
  ['refuses the last one', { code: { ok: false }, interval: 2000 }, 30_000],
])(
  'sends the next heartbeat message at the right time when the server %s',
  (_, reply, interval) => {
    send.mockClear();
    // Two answers in a row must not start a second heartbeat.
    for (let answer = 0; answer < 2; answer++) net.route(1005, reply);
    stepFrame();
    stepFrames(interval - 50);
    expect(send).not.toHaveBeenCalled();
    stepFrames(100);
    expect(send.mock.calls.map(([cmd]) => cmd)).toEqual([1005]);
  },
);

it('requests additional data after the login for heroes with a camp, a spouse or a spirit pet', () => {
  const hero = new HeroVO();
  const { length } = afterLoginSteps(hero);
  Object.assign(hero, { camp: '2', dto: { id: 1 } satisfies MarriedPeopleDTO, spiritPetId: 3 });
  const extra = afterLoginSteps(hero).slice(length);
  expect(extra.map(([id]) => id)).toEqual([65, 64, 37, 57]);
});
