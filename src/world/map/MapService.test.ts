import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { faults } from '#engine/faults';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { facade, getProxySync, once } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { MonsterDTO, PetFightDTO, PlayerDTO } from '#framework/net/messages.generated';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import { countActivity, createHero, leaveWorld, line } from '../../../test/field';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { registerScreen } from '../../../test/screens';
import { isMainScreenFree } from '../overlayQueue';
import { Astar } from '../paths/Astar';
import { resMgr } from '../render/frames/ResMgr';
import { ControlState } from '../units/control/UnitEntity';
import { FightController } from '../units/FightController';
import { upperFeatures } from '../upperFeatures';

const FIELD = 1001;
const INSTANCE = 2001;
const CURTAIN = 600;
const HERO = 1_000_000_000;

let sent: { cmd: number; record: any }[];

beforeEach(() => {
  vi.spyOn(console, 'info').mockImplementation(() => {});
  useSteppedClock();
  sent = [];
  line.answer = (cmd, record) => sent.push({ cmd, record });
  createHero(HERO);
  change(FIELD);
  line.push(1300, { skillDTO: [{ skillType: '1001', level: 1 }] });
  stepFrame();
});
afterEach(() => {
  leaveWorld();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

function change(mapId: number, ok = true): void {
  const mapType = mapId === FIELD ? 1 : 5;
  line.push(1201, { code: { ok }, mapId, line: 1, x: 11, y: 40, mapType });
}

const monster = (id: number, x = 11, y = 20) =>
  ({
    id,
    templateId: '101',
    name: '',
    curHp: 1,
    maxHp: 1,
    velocity: 128,
    x,
    y,
    teamId: 1,
  }) as MonsterDTO;
const units = () => singleton(FightController).unitDict;
const moves = () => sent.filter(({ cmd }) => cmd === 1202);

describe('a change of the map', () => {
  it('when the hero changes maps, does not create units that leave the new map before the hero arrives', () => {
    change(INSTANCE);
    line.push(1102, { monsterDTOs: [monster(1), monster(2)] });
    line.push(1132, { monsterIds: [1] });
    stepFrames(CURTAIN);
    expect([...units().keys()]).toEqual([HERO, 2]);
  });

  it('when the hero changes maps, creates units with the hit points that the server has sent last', () => {
    const role = { id: HERO, curHp: 0, maxHp: 9 } as PlayerDTO;
    change(INSTANCE);
    line.push(1101, { playerDTOs: [role] });
    line.push(1102, { monsterDTOs: [{ ...monster(1), curHp: 9, maxHp: 9 }] });
    line.push(1304, { dto: { guid: HERO, curHp: 9 } });
    line.push(1304, { dto: { guid: 1, curHp: 4 } });
    stepFrames(CURTAIN);
    expect([HERO, 1].map((guid) => units().get(guid)!.hp)).toEqual([9, 4]);
  });

  it("updates the hero's rank (the number of its breakthroughs) before a new map appears", () => {
    change(INSTANCE);
    line.push(1101, { playerDTOs: [{ id: HERO, xiuxianTitle: 3 } as PlayerDTO] });
    stepFrame();
    expect(Core.hero!.xiuxianTitle).toBe(3);
  });

  it('if the server refuses a change of the map, the hero walks on and reports its moves to the server again', () => {
    line.push(1102, { monsterDTOs: [monster(1, 27, 20)] });
    stepFrame();
    getProxySync(ServiceId.MAP)!.changeMap(INSTANCE);
    stepFrames(400);
    expect(moves()).toEqual([]);
    change(INSTANCE, false);
    stepFrames(2000);
    expect(moves()).not.toEqual([]);
  });

  it('a change of the map replaces an earlier one that is still in progress', () => {
    change(INSTANCE);
    stepFrames(200);
    change(FIELD);
    stepFrames(CURTAIN);
    expect([Core.mapId, Core.unitEntity!.unit!.x]).toEqual([FIELD, 7 * 64 + 32]);
  });

  it('starts a fight after a short wait even if the screen that introduces the fight has not loaded', async () => {
    await registerScreen(ScreenId.FUBEN_READY, 8700, 'FubenReadyMediator');
    change(INSTANCE);
    stepFrames(1000);
    const states = [Core.unitEntity!.state];
    stepFrames(2000);
    states.push(Core.unitEntity!.state);
    facade.removeMediator(ScreenId.FUBEN_READY);
    expect(states).toEqual([ControlState.WAIT, ControlState.STANDBY]);
  });

  it('a hero who is told to wait when it enters a new map keeps waiting there', () => {
    const wait = () => Core.unitEntity!.changeState(ControlState.WAIT);
    wait();
    stepFrames(1000);
    once(Events.MAP_ENTERED, wait);
    change(INSTANCE);
    stepFrames(CURTAIN + 1000);
    expect(Core.unitEntity!.state).toBe(ControlState.WAIT);
  });

  it.each([
    ['shows what the hero earns there while idle, if it has cleared ten stages', 11, 1],
    ['does not show the idle income if it has cleared only nine stages', 10, 0],
  ])('when the hero enters the next map, %s', (_, id, count) => {
    registerScreen(ScreenId.GUAJI);
    const open = vi.spyOn(facade, 'getMediator').mockReturnValue();
    const stage = Object.values($DD.MapLine).find((line) => line!.mapType === MapType.STAGE)!;
    upperFeatures.taskProxy = { nextGuanka: { id }, preMapID: 1002, isAutoGuanKa: false } as never;
    for (const map of [stage.id, FIELD]) {
      change(map);
      stepFrames(CURTAIN);
    }
    expect(open.mock.calls.filter(([screen]) => screen === ScreenId.GUAJI)).toHaveLength(count);
    upperFeatures.taskProxy = undefined;
  });

  it('releases timers, units and pictures whenever the hero leaves a map, however often it comes back', () => {
    const visits = Array.from({ length: 10 }, () => {
      for (const map of [INSTANCE, FIELD]) {
        change(map);
        line.push(1102, { monsterDTOs: [monster(1), monster(2)] });
        stepFrames(3000);
      }
      const tiles = [...(resMgr as any).pictures.keys()].filter((path) =>
        path.includes($DD.MapLine[INSTANCE]!.resPath),
      );
      return { ...countActivity(), units: units().size, tiles };
    });
    expect(visits[9]).toEqual(visits[1]);
    expect(visits[9]!.tiles).toEqual([]);
  });
});

describe('units of other players', () => {
  const other = {
    id: 2_000_000_000,
    name: 's1.林小棠',
    gender: 1,
    curHp: 5,
    maxHp: 9,
  } as PlayerDTO;
  const pet = { id: 7, templateId: 101, name: '灵狐', ownerId: other.id } as PetFightDTO;

  beforeEach(() => {
    line.push(1101, { playerDTOs: [{ ...other, pos: { x: 10, y: 10 } }] });
    stepFrame();
  });

  it('creates the pet of another player only once, even if the server sends it twice', () => {
    for (const x of [10, 12]) line.push(1106, { petDTOs: [{ ...pet, pos: { x, y: 10 } }] });
    stepFrame();
    const found = units().get(pet.id)!;
    expect([...units().keys()]).toEqual([HERO, other.id, pet.id]);
    expect([found.x, found.getName()]).toEqual([12 * 64 + 32, '林小棠 的 灵狐']);
    expect(found.ui.parent!.children).toHaveLength(3);
  });

  it("another player's hero ignores a new destination while it walks, and jumps to the place where the server stops it", () => {
    const unit = units().get(other.id)!;
    const move = (toX: number, toY: number, fromX = unit.x) =>
      line.push(1202, { id: other.id, fromX, fromY: toY, toX, toY, faceTo: 6, mapID: FIELD });
    move(unit.x + 64, unit.y);
    stepFrames(100);
    move(0, unit.y);
    stepFrames(150);
    expect([unit.x, unit.faceTo]).toEqual([10 * 64 + 32 + 64, 2]);
    move(500, 300, 500);
    stepFrame();
    expect([unit.x, unit.y, unit.faceTo]).toEqual([500, 300, 6]);
  });

  it("moves another player's hero to the end of its walk at once when the server reports its attack there", () => {
    const unit = units().get(other.id)!;
    const { x: fromX, y: fromY } = unit;
    const walk = { id: other.id, fromX, fromY, faceTo: 2, mapID: FIELD };
    line.push(1202, { ...walk, toX: fromX + 256, toY: fromY });
    stepFrames(100);
    line.push(1202, { ...walk, toX: fromX + 256, toY: fromY + 64 });
    line.push(1302, { code: { ok: true }, attackerId: other.id, skillType: '1001' });
    stepFrame();
    expect([unit.x, unit.y]).toEqual([fromX + 256, fromY + 64]);
  });

  it('units of other players fly, and land where the server says', () => {
    const unit = units().get(other.id)!;
    const points = [
      { x: 10, y: 10 },
      { x: 20, y: 10 },
    ];
    line.push(1204, { id: other.id, time: 600, points, params: [0] });
    stepFrames(1300);
    expect([unit.x, unit.flying]).toEqual([20 * 64 + 32, false]);
    line.push(1205, { id: other.id, point: { x: 21, y: 10 }, mapID: FIELD });
    stepFrames(100);
    expect(unit.x).toBe(21 * 64 + 32);
  });

  it('shows a motionless figure in place of a player who has left the map, until the player returns', () => {
    const passer = { ...other, id: 8, spiritPetId: 1, fabao: [1, 1] };
    const enterAt = (x: number) => {
      line.push(1101, { playerDTOs: [{ ...passer, pos: { x, y: 10 } }] });
      stepFrame();
      return count();
    };
    const count = () => {
      const { ticks, effects, listeners } = countActivity();
      return { ticks, effects, listeners, units: units().size };
    };
    const before = count();
    const present = enterAt(10);
    expect(present.units).toBe(before.units + 3);
    line.push(1131, { playerIds: [passer.id] });
    stepFrame();
    expect(count()).toEqual({ ...before, units: before.units + 1 });
    expect(units().get(passer.id)).toMatchObject({ x: 10 * 64 + 32, hasLeft: true });
    expect(enterAt(12)).toEqual(present);
    expect(units().get(passer.id)).toMatchObject({ x: 12 * 64 + 32, hasLeft: false });
  });

  it('keeps the motionless figures of only the last 20 players who have left the map', () => {
    const ids = Array.from({ length: 50 }, (_, index) => other.id + index);
    for (const id of ids) {
      line.push(1101, { playerDTOs: [{ ...other, id, pos: { x: 10, y: 10 } }] });
      line.push(1131, { playerIds: [id] });
      stepFrame();
    }
    expect(ids.filter((id) => units().has(id))).toEqual(ids.slice(-20));
  });
});

it('the hero flies only once if pictures load late, and stops flying when it is teleported', () => {
  const { unit } = Core.unitEntity!;
  const points = [
    { x: 10, y: 10 },
    { x: 20, y: 10 },
  ];
  Core.unitEntity!.changeAITick(false);
  unit!.flyTo(points, 600);
  stepFrames(450);
  unit!.uModel.dispatch(Events.UNIT_RESOURCES_READY);
  stepFrames(50);
  line.push(1203, { id: HERO, x: 5, y: 5 });
  stepFrames(1000);
  expect([unit!.x, unit!.flying]).toEqual([5 * 64 + 32, false]);
});

it.each([
  ['take-off', 100],
  ['landing', 2300],
])('a hero who dies at the very moment of its %s is no longer flying afterwards', (_, ms) => {
  const { unit } = Core.unitEntity!;
  const points = [
    { x: 10, y: 10 },
    { x: 20, y: 10 },
  ];
  Core.unitEntity!.changeAITick(false);
  unit!.flyTo(points, 0, undefined, true);
  // The unit jumps onto its mount, flies, and begins to dismount.
  stepFrames(ms);
  // Callbacks that were added last run first, so the hero dies just before the flight's own callback.
  Global.callLater(() => unit!.dead());
  stepFrame(1000);
  expect(unit!.flying).toBe(false);
});

it('lets the hero walk to a monster, unless it is told to wait during the path search', () => {
  vi.spyOn(Astar as { minCacTime: number }, 'minCacTime', 'get').mockReturnValue(-1);
  const { unit } = Core.unitEntity!;
  const start = { x: unit!.x, y: unit!.y };
  const visit = (toldToWait: boolean) => {
    Object.assign(unit!, start);
    change(FIELD);
    stepFrames(CURTAIN);
    line.push(1102, { monsterDTOs: [monster(1, 27, 20)] });
    while (Core.unitEntity!.state !== ControlState.FIND_PATH) stepFrame();
    if (toldToWait) Core.unitEntity!.changeState(ControlState.WAIT);
    stepFrames(5000);
    return unit!.x - start.x;
  };
  expect(visit(false)).toBeGreaterThan(1000);
  expect(visit(true)).toBe(0);
});

it('keeps popups off the main screen on the way to a fight and during it', () => {
  stepFrames(CURTAIN);
  const free = [isMainScreenFree()];
  change(INSTANCE);
  stepFrame();
  free.push(isMainScreenFree());
  stepFrames(CURTAIN);
  free.push(isMainScreenFree());
  expect(free).toEqual([true, false, false]);
});

it('leaves the hero where it is if the tables lack the new map', () => {
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  getProxySync(ServiceId.MAP)!.changeMap(9999);
  change(9999);
  stepFrames(CURTAIN);
  expect(String(report.mock.calls)).toBe('Error: There is no map 9999.');
  expect([Core.mapId, getProxySync(ServiceId.MAP)!.canMove]).toEqual([FIELD, true]);
});
