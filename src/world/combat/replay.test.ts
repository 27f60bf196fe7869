import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import type { MonsterDTO, PetFightDTO } from '#framework/net/messages.generated';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { countActivity, createHero, line } from '../../../test/field';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { clearMap } from '../map/clearMap';
import { MapInfo } from '../map/MapInfo';
import { MapManager } from '../map/MapManager';
import { AniRender } from '../render/AniRender';
import { PstInfo } from '../render/frames/PstInfo';
import { ShakeManage } from '../render/view/shakes/ShakeManage';
import { ElementEditer } from '../units/ElementEditer';
import { FightController } from '../units/FightController';
import { fightSettings } from './fightSettings';

const HERO = 1_000_000_000;
const PET = 9;
/** Monsters to the right of the hero. D has just died, C is far away. */
const A = 1;
const B = 2;
const C = 3;
const D = 4;
const ALL = [A, D, B];
const distances = { [A]: 100, [D]: 120, [B]: 180, [C]: 700 };

/**
 * Returns a figure whose attacks last 400 ms. They hit on the third frame, and with `marks` 2 on the second as well.
 */
function figure(marks = 1): PstInfo {
  const frames = [0, 1, 2, 3].map((f) => [0, f, 100, Number(f < 3 && f >= 3 - marks)]);
  const hand = [0, 1, 2, 3, 4].map(() => [0, -40]);
  const attack = [frames, 0];
  const actions = { 0: [[[0, 0, 100]], 1], 11: attack, 12: attack, 13: attack };
  const info = new PstInfo();
  info.init('NA10', [actions, [-110, -70, { 0: hand }]] as never);
  return info;
}

/** Hits that the client reports; times in milliseconds since the cast */
let hits: { time: number; attacker: number; targets: number[] }[];
let start: number;
let changed: [SkillCfg, Partial<SkillCfg>][];

beforeEach(() => {
  useSteppedClock();
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  stepFrame();
  $DD.pst.NA10 = $DD.pst.monster_13 = $DD.pst.pet_01 = figure();
  createHero();
  Core.currentMap = Object.assign(new MapInfo(), $DD.maps['1305'], { groups: [] });
  MapManager.changeMap(MapType.FIELD);
  const editer = singleton(ElementEditer);
  editer.createRoleDto(Core.hero!, { x: 20, y: 20 });
  Core.unitEntity!.changeAITick(false);
  const hero = unit(HERO);
  hero.updateHp(100, 100);
  for (const [guid, distance] of Object.entries(distances)) {
    const dto = { id: Number(guid), templateId: '101', x: 20, y: 20, curHp: 100, maxHp: 100 };
    editer.createMonsterDto([dto as MonsterDTO]);
    unit(Number(guid)).x = hero.x + distance;
  }
  unit(D).updateHp(0, 100);
  hits = [];
  changed = [];
  line.answer = (cmd, record) => {
    if (cmd !== 1302) return;
    const { attackerId, targetIds } = record;
    hits.push({ time: Global.now - start, attacker: attackerId, targets: targetIds });
  };
});
afterEach(() => {
  clearMap();
  dispatch(Events.MAP_CHANGE_STARTED);
  for (const [cfg, before] of changed) Object.assign(cfg, before);
  vi.restoreAllMocks();
  vi.useRealTimers();
  fightSettings.showSkillEffect = true;
});

const unit = (guid: number) => singleton(FightController).getEntity(guid)!;

/** Lets the server allow a cast. */
function cast(skill: number, attackerId = HERO, targetId = A): void {
  const skillType = String(skill);
  const targetPoint = { x: 0, y: 0 };
  line.push(1301, { code: { ok: true }, attackerId, skillType, targetPoint, targetId });
  stepFrame();
  start = Global.now;
}

/** Changes values of a skill for one test. */
function change(skill: number, changes: Partial<SkillCfg>): void {
  const cfg = $DD.Skill[skill]!;
  changed.push([cfg, { ...cfg }]);
  Object.assign(cfg, changes);
}

const targets = () => hits.map((hit) => hit.targets);
const times = () => hits.map(({ time }) => time);

it('a basic attack with three animations hits three times, each time the chosen target before other units', () => {
  cast(9001);
  stepFrames(1500);
  expect(times()).toEqual([208, 512, 816]);
  expect(targets()).toEqual([ALL, ALL, ALL]);
});

it('a basic attack turns to the next unit when the target dies between two hits', () => {
  cast(9001);
  stepFrames(250);
  unit(A).updateHp(0, 100);
  stepFrames(1000);
  expect(targets().map(([first]) => first)).toEqual([A, B, B]);
});

it.each([
  ['hits twice if two pictures of its animation are marked as hits', 2, 0, 2],
  ['hits once even if the game stalls at the picture that is marked as the hit', 1, 150, 1],
])('an attack %s', (_, marks, stall, count) => {
  change(9001, { action: [11] });
  $DD.pst.NA10 = figure(marks);
  unit(HERO).pst = 'NA10';
  cast(9001);
  stepFrames(208);
  if (stall) stepFrame(stall);
  stepFrames(1000);
  expect(hits).toHaveLength(count);
});

const others = [2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 13];
it.each(others.flatMap((type) => [true, false].map((isDrawn) => [type, isDrawn] as const)))(
  'a skill of type %i hits three times at equal intervals, and stops all its timers and effects (drawn: %s)',
  (type, isDrawn) => {
    fightSettings.showSkillEffect = isDrawn;
    const draw = vi.spyOn(AniRender, 'getAni');
    const before = countActivity();
    cast(9000 + type);
    stepFrames(6000);
    expect(draw.mock.calls.length > 0).toBe(isDrawn);
    expect(hits).toEqual([304, 608, 912].map((time) => ({ time, attacker: HERO, targets: ALL })));
    expect(countActivity()).toEqual(before);
  },
);

it('a skill with three hits and one animation repeats the animation for each hit', () => {
  change(9016, { action: [11] });
  cast(9016);
  stepFrames(1500);
  expect(targets()).toEqual([ALL, ALL, ALL]);
});

it.each([true, false])(
  'a projectile hits when it arrives, whether it is drawn or not (%s)',
  (isDrawn) => {
    fightSettings.showSkillEffect = isDrawn;
    change(9011, { skillEf: [['hit', 1, 1]] });
    unit(C).x = unit(HERO).x + 300;
    cast(9011, HERO, C);
    stepFrames(1500);
    expect(hits).toHaveLength(1);
    expect(hits[0]!.time - 208).toBe(608);
  },
);

function addPet(ownerId: number): void {
  const pet = { id: PET, templateId: 101, ownerId, curHp: 1, maxHp: 1, pos: { x: 20, y: 20 } };
  singleton(ElementEditer).createPetDto([pet as PetFightDTO]);
}

it.each([
  ['is not reported to the server when the hero uses it on itself', HERO, []],
  ['is reported to the server when a pet uses it on the hero', PET, [[HERO], [HERO], [HERO]]],
])('a skill that helps instead of harming %s', (_, caster, expected) => {
  change(9004, { damageType: 2, choose: 1 });
  addPet(HERO);
  cast(9004, caster, HERO);
  stepFrames(1500);
  expect(targets()).toEqual(expected);
});

it('reports the hits of monsters on the hero to the server', () => {
  change(9001, { action: [11] });
  cast(9001, A, HERO);
  stepFrames(1500);
  expect(hits).toEqual([{ time: 208, attacker: A, targets: [HERO] }]);
});

it('stops a skill that the hero is casting when the hero leaves the map', () => {
  cast(9004);
  stepFrames(450);
  dispatch(Events.MAP_CHANGE_STARTED);
  stepFrames(1500);
  expect(times()).toEqual([304]);
});

it('neither reports hits on dead units nor shakes the screen for them', () => {
  change(9004, { shake: 1 });
  const shake = vi.spyOn(singleton(ShakeManage), 'shakeStage');
  for (const guid of [A, B, C]) unit(guid).updateHp(0, 100);
  cast(9004);
  stepFrames(1500);
  expect(hits).toEqual([]);
  expect(shake).not.toHaveBeenCalled();
});

it("plays a monster's attack on another unit when the server reports it, without sending a report itself", () => {
  const strike = vi.spyOn(unit(A).gestures, 'strike');
  const hit = (targetId: number) => {
    const record = { attackerId: A, skillType: '5001', targetIds: [targetId], harmDTO: [] };
    line.push(1302, { code: { ok: true }, ...record });
    stepFrames(1000);
  };
  hit(HERO);
  expect(strike).not.toHaveBeenCalled();
  hit(C);
  expect(strike).toHaveBeenCalledOnce();
  expect(hits).toEqual([]);
});

it.each([
  ["another player's pet when the server reports it", C, 1],
  ["the hero's own pet only once, when it is cast", HERO, 0],
])('plays an attack of %s', (_, owner, count) => {
  addPet(owner);
  const strike = vi.spyOn(unit(PET).gestures, 'strike');
  const record = { attackerId: PET, skillType: '3001', targetIds: [A], harmDTO: [] };
  line.push(1302, { code: { ok: true }, ...record });
  stepFrames(1000);
  expect(strike).toHaveBeenCalledTimes(count);
});
