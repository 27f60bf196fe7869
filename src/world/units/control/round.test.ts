import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import type { MonsterDTO } from '#framework/net/messages.generated';
import { getDist } from '#framework/util/geometry';
import { $DD } from '#tables/DD';
import { createHero, leaveWorld, line } from '../../../../test/field';
import { stepFrames, useSteppedClock } from '../../../../test/frames';
import { SkillVO } from '../../combat/SkillVO';
import type { HeroVO } from '../../HeroVO';
import { map2Grid } from '../../map/cells';
import { upperFeatures } from '../../upperFeatures';
import { FightController } from '../FightController';

const FIELD = 1004;
const PET = 77;
/** Centres of the first two clearings */
const CLEARINGS = { 1: [8, 22], 2: [29, 19] } as const;

let sent: { cmd: number; record: any }[];

beforeEach(() => {
  vi.spyOn(console, 'info').mockImplementation(() => {});
  useSteppedClock();
  sent = [];
  line.answer = (cmd, record) => {
    sent.push({ cmd, record });
    // The server refuses all casts.
    if (cmd === 1301) line.push(1301, { code: { ok: false }, attackerId: record.attackerId });
  };
  $DD.MountChange[1] = { id: 1, pst: 'mount_01' } as never;
});
afterEach(() => {
  leaveWorld();
  vi.useRealTimers();
  vi.restoreAllMocks();
  delete $DD.MountChange[1];
});

function enter(looks: Partial<HeroVO> = {}): void {
  const { id } = createHero();
  Object.assign(Core.hero!, looks);
  line.push(1201, { code: { ok: true }, mapId: FIELD, line: 1, x: 0, y: 0, mapType: 1 });
  line.push(1300, { skillDTO: [{ skillType: '1001', level: 1 }] });
  const monsterDTOs = ([1, 2] as const).map((group) => {
    const [x, y] = CLEARINGS[group];
    return { id: group, templateId: '101', curHp: 9, maxHp: 9, velocity: 128, x, y, teamId: group };
  });
  line.push(1102, { monsterDTOs: monsterDTOs as MonsterDTO[] });
  const pet = { id: PET, templateId: 101, name: '灵狐', ownerId: id, pos: { x: 7, y: 10 } };
  line.push(1106, { petDTOs: [pet as never] });
}

const hero = () => Core.unitEntity!.unit!;
const pet = () => Core.pet!.unit!;
const distanceTo = (guid: number) => getDist(hero(), singleton(FightController).getEntity(guid)!);
const cellOfHero = () => map2Grid(hero(), { x: 0, y: 0 });
const stepUntil = (holds: () => boolean) => {
  for (let passed = 0; passed < 8000 && !holds(); passed += 16) stepFrames(16);
};
const times = (cmd: number) => sent.filter((message) => message.cmd === cmd).length;

it('lets the hero walk around obstacles, and its pet follow', () => {
  enter();
  const ground = Core.currentMap;
  for (let passed = 0; passed < 6000; passed += 50) {
    stepFrames(50);
    const { x, y } = cellOfHero();
    expect((ground ?? Core.currentMap)!.getWalk(x, y)).toBeGreaterThan(0);
    expect(getDist(hero(), pet())).toBeLessThan(500);
  }
  expect(distanceTo(1)).toBeLessThanOrEqual(128);
  expect(getDist(hero(), pet())).toBeLessThan(260);
});

it('lets the hero follow a walking target without stopping again and again', () => {
  enter();
  stepFrames(6000);
  const wolf = singleton(FightController).getEntity(1)!;
  wolf.speed = 180;
  const { x, y } = wolf;
  const way = { fromX: x, fromY: y, toX: x + 640, toY: y, faceTo: 2, mapID: FIELD };
  line.push(1202, { id: 1, ...way });
  stepFrames(400);
  let stops = 0;
  let isResting = false;
  for (let frame = 0; frame < 90; frame++) {
    const before = { x: hero().x, y: hero().y };
    stepFrames(16);
    const rests = getDist(before, hero()) === 0;
    if (rests && !isResting) stops++;
    isResting = rests;
  }
  expect(stops).toBeLessThan(5);
});

it('lets the hero reach its destination even if it uses a skill on the way', () => {
  enter();
  stepFrames(1000);
  const arrived = vi.fn();
  const [x, y] = CLEARINGS[2];
  const entity = Core.unitEntity!;
  entity.target = undefined;
  entity.walkToPos({ x, y }, arrived);
  stepFrames(500);
  entity.castEnded();
  stepFrames(20_000);
  expect(arrived).toHaveBeenCalledOnce();
});

it('lets the pet use a skill that it has just learned', () => {
  let skills: SkillVO[] = [];
  upperFeatures.petVo = {
    templateId: 101,
    cfg: undefined,
    decode2() {},
    getSkillList: () => skills,
  };
  enter();
  stepFrames(6000);
  const casts = () => sent.filter(({ cmd, record }) => cmd === 1301 && record.attackerId === PET);
  expect(casts()).toEqual([]);
  const [id] = $DD.PetChange[101]!.skill;
  skills = [SkillVO.getInstance($DD.Skill[id!]!)];
  dispatch(Events.PET_SKILLS_CHANGED);
  stepFrames(3000);
  expect(casts()).not.toEqual([]);
  upperFeatures.petVo = undefined;
});

it('lets a magic treasure and a spirit pet float beside the hero; the treasure never turns', () => {
  enter({ fabao: [1, 1], spiritPetId: 2 });
  stepFrames(200);
  const followers = [Core.fabao!.unit!, Core.miniPet!.unit!];
  const { id } = Object.values($DD.SpiritPetChange).find((row) => row!.type === 2)!;
  expect(followers.map(({ guid }) => guid)).toEqual([hero().guid * 100 + 1, hero().guid * 10 + id]);
  stepFrames(8000);
  expect(distanceTo(1)).toBeLessThanOrEqual(128);
  for (const follower of followers) expect(getDist(follower, hero())).toBeLessThan(200);
  expect(followers[0]!.faceTo).toBe(0);
});

describe.each([
  ['on foot', 0],
  ['on its mount', 1],
])('when a clearing is empty, the hero, %s, flies', (_, mount) => {
  it('when all monsters around the hero are dead, the hero flies to the next group of monsters with its pet', () => {
    enter({ curMountID: mount });
    stepFrames(6000);
    line.push(1132, { monsterIds: [1] });
    stepFrames(8000);
    expect(distanceTo(2)).toBeLessThanOrEqual(128);
    expect([times(1204), times(1205)]).toEqual([1, 1]);
    expect(sent.find(({ cmd }) => cmd === 1204)!.record.params).toEqual([mount]);
    expect(getDist(hero(), pet())).toBeLessThan(260);
  });

  it.each([
    ['allows a skill just before the flight', false, true],
    ['allows a skill during the flight', true, true],
    ['refuses a skill during the flight', true, false],
  ])(
    'the hero flies to the next group of monsters only once, although the server %s',
    (_, isFlying, ok) => {
      enter({ curMountID: mount });
      stepFrames(6000);
      line.push(1132, { monsterIds: [1] });
      stepUntil(() => hero().flying === isFlying);
      line.push(1301, { code: { ok }, attackerId: hero().guid, skillType: '1002', targetId: 1 });
      stepFrames(8000);
      expect([times(1204), times(1205)]).toEqual([1, 1]);
    },
  );

  it("the hero's flight to the next group of monsters ends when the hero enters another map", () => {
    enter({ curMountID: mount });
    stepFrames(6000);
    line.push(1132, { monsterIds: [1] });
    stepUntil(() => hero().flying);
    expect(hero().flying).toBe(true);
    line.push(1201, { code: { ok: true }, mapId: 2001, line: 1, x: 11, y: 40, mapType: 5 });
    stepFrames(3000);
    expect([hero().flying, times(1205)]).toEqual([false, 0]);
    expect(cellOfHero()).toEqual({ x: 11, y: 40 });
  });
});

it('a joint skill of hero and companion hits even if the hero has just arrived and all other skills are ready', () => {
  enter();
  line.push(1300, {
    skillDTO: ['1001', '1002', '1003'].map((skillType) => ({ skillType, level: 1 })),
  });
  line.answer = (cmd, record) => {
    sent.push({ cmd, record });
    if (cmd === 1301) line.push(1301, { code: { ok: true }, ...record });
  };
  stepUntil(() => Core.unitEntity !== undefined && distanceTo(1) <= 128);
  Core.unitEntity!.useCombinationSkill('4001');
  stepFrames(1000);
  expect(sent).toContainEqual(
    expect.objectContaining({ cmd: 1302, record: expect.objectContaining({ skillType: '4001' }) }),
  );
});

describe('a joint skill that the player chooses before a flight', () => {
  const jointCasts = () =>
    sent.filter(({ cmd, record }) => cmd === 1301 && record.skillType === '4001');

  beforeEach(() => {
    enter();
    stepFrames(6000);
    line.push(1132, { monsterIds: [1] });
    stepUntil(() => Core.unitEntity!.isNeedFly);
    expect(Core.unitEntity!.useCombinationSkill('4001')).toBe(false);
  });

  it('a joint skill of hero and companion chosen before a flight is used once, against the next enemy', () => {
    stepFrames(500);
    expect(jointCasts()).toEqual([]);
    stepFrames(8000);
    expect(jointCasts()).toMatchObject([{ record: { attackerId: hero().guid, targetId: 2 } }]);
  });

  it('a joint skill of hero and companion chosen before a flight is used even if a new monster delays the flight', () => {
    const monster = { id: 3, templateId: '101', curHp: 9, maxHp: 9, velocity: 128, teamId: 1 };
    line.push(1102, { monsterDTOs: [{ ...monster, x: 8, y: 22 } as MonsterDTO] });
    stepFrames(200);
    Core.unitEntity!.castEnded();
    stepFrames(2000);
    expect(jointCasts()).toMatchObject([{ record: { targetId: 3 } }]);
  });
});
