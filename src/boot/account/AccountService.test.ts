import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { facade, off, on } from '#framework/core/Facade';
import { ServerVO } from '#framework/core/ServerVO';
import type { MoneyChange_S2C_Msg, RoleDTO } from '#framework/net/messages.generated';
import { WSNet } from '#framework/net/WSNet';
import { HeroVO } from '#world/HeroVO';
import type { MainUnitEntity } from '#world/units/control/MainUnitEntity';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { fillTables } from '../../../test/tables';
import type { ExternalParams } from '../start/ExternalParams';
import { AccountService } from './AccountService';
import * as map from './heroOnMap';

const net = new WSNet();
Global.initTick();
new AccountService(1).onRegister();

let hero: HeroVO;
beforeEach(() => {
  useSteppedClock();
  fillTables(() => {});
  hero = new HeroVO();
  Core.hero = hero;
  stepFrame();
});

function push(cmd: number, data: object): void {
  net.route(cmd, data);
  stepFrame();
}

function countEvents(event: number, during: () => void): number {
  let count = 0;
  const heard = () => count++;
  on(event, heard);
  during();
  off(event, heard);
  return count;
}

const now = { clientType: 0 };
const held = { clientType: 1 };

it.each<[string, MoneyChange_S2C_Msg[], number, number]>([
  ['appears at once', [{ diamond: 5, ...now }], 5, 5],
  ['appears after five seconds if the server asks for this delay', [{ diamond: 5, ...held }], 0, 5],
  [
    'that is still delayed does not replace a newer value',
    [
      { diamond: 5, ...held },
      { diamond: 9, ...now },
    ],
    9,
    9,
  ],
  [
    'that is delayed still appears later if only coins change in the meantime',
    [
      { diamond: 5, ...held },
      { coin: 1, ...now },
    ],
    0,
    5,
  ],
  [
    'that is delayed is announced even if another delayed one follows',
    [
      { diamond: 5, ...held },
      { diamond: 7, ...held },
    ],
    0,
    7,
  ],
])('a change of the premium currency %s', (_, pushes, atOnce, later) => {
  const events = countEvents(Events.HERO_MONEY_CHANGED, () => {
    for (const each of pushes) push(1014, each);
    expect(hero.diamond).toBe(atOnce);
    stepFrames(5100);
  });
  expect([hero.diamond, events]).toEqual([later, pushes.length]);
});

it('does not show a delayed change of the premium currency to the role that the player uses next', () => {
  push(1014, { diamond: 5, ...held });
  hero.onRecycle();
  stepFrames(5100);
  expect(hero.diamond).toBe(0);
});

it("reports each new level to a partner's app", () => {
  vi.spyOn(map, 'showLevelUp').mockReturnValue();
  Core.unitEntity = { unit: { guid: 1 } } as MainUnitEntity;
  Core.serverVO = new ServerVO();
  Core.externalParams = { pid: 'quorla' } as ExternalParams;
  const call = vi.fn();
  vi.stubGlobal('ExternalInterface', { call });
  push(1012, { roleId: 1, level: 5 });
  expect(call).toHaveBeenCalledWith('dataReport', expect.stringContaining('"ROLE_LEVEL":"5"'));
});

describe('combat power', () => {
  it.each([
    [
      'stays the same if the server refuses to calculate it',
      { code: { ok: false }, zhanli: 0 },
      50,
    ],
    ['stays the same if an answer does not contain it', { code: { ok: true } }, 50],
    ['changes to the value in the answer of the server', { code: { ok: true }, zhanli: 60 }, 60],
  ])("the hero's combat power %s", (_, reply, power) => {
    hero.power = 50;
    push(1016, reply);
    expect(hero.power).toBe(power);
  });

  it('announces a gain of combat power, but not during the welcome of a new player', () => {
    const exec = vi.spyOn(facade, 'executeMediator').mockReturnValue(undefined);
    hero.power = 50;
    Core.isNewPlayer = true;
    push(1016, { code: { ok: true }, zhanli: 60 });
    expect(exec).not.toHaveBeenCalled();
    Core.isNewPlayer = false;
    push(1016, { code: { ok: true }, zhanli: 70 });
    expect(exec).toHaveBeenCalledOnce();
    exec.mockRestore();
  });
});

describe('the record', () => {
  const role = { id: 1, name: 's1.云无尘', job: '1', level: 3, exp: 7 } as RoleDTO;

  it("removes the hero's spouse and treasures if new data from the server lack them, and updates needed experience", () => {
    fillTables((rows) => {
      for (const level of [3, 4]) rows.add('Role', { id: `1${level}`, exp: 100 * level });
    });
    hero.takeRole({ ...role, dto: { id: 2 }, fabao: [4, 1] });
    expect([hero.realname, hero.dto, hero.fabao, hero.maxExp]).toEqual([
      '云无尘',
      { id: 2 },
      [4, 1],
      300,
    ]);
    hero.takeRole({ ...role, level: 4 });
    expect([hero.dto, hero.fabao, hero.maxExp]).toEqual([undefined, [], 400]);
  });

  it("announces the hero's level whenever the server sends it, but experience only if it has changed", () => {
    hero.takeRole(role);
    const pushSame = () => push(1011, { level: 3, exp: 7 });
    expect(countEvents(Events.HERO_LEVEL_CHANGED, pushSame)).toBe(1);
    expect(countEvents(Events.HERO_EXP_CHANGED, pushSame)).toBe(0);
  });
});
