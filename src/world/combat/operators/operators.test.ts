import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import type { MonsterDTO } from '#framework/net/messages.generated';
import { SkillCfg } from '#tables/skill/SkillCfg';
import { countActivity, createHero, leaveWorld } from '../../../../test/field';
import { stepFrame, stepFrames, useSteppedClock } from '../../../../test/frames';
import { MapInfo } from '../../map/MapInfo';
import { AniRender } from '../../render/AniRender';
import { FACE_POS } from '../../render/FaceToUtils';
import { ElementEditer } from '../../units/ElementEditer';
import { FightController } from '../../units/FightController';
import { SkillContext } from '../SkillContext';
import { AttackAction } from './AttackAction';

const TARGET = 5;
const FRAME = 1;

interface Shown {
  key: string;
  /** Milliseconds since the cast */
  time: number;
  /** Position relative to the hero, who is 100 pixels to the left of its target */
  x: number;
  y: number;
}
let shown: Shown[];

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  createHero();
  Core.currentMap = new MapInfo();
  const editer = singleton(ElementEditer);
  editer.createRoleDto(Core.hero!, { x: 20, y: 20 });
  Core.unitEntity!.changeAITick(false);
  const dto = { id: TARGET, templateId: '101', x: 20, y: 20, curHp: 9, maxHp: 9 };
  editer.createMonsterDto([dto as MonsterDTO]);
  target().x += 100;
});
afterEach(() => {
  leaveWorld();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const target = () => singleton(FightController).getEntity(TARGET)!;

/** Casts a skill and records each effect that starts. */
function cast(optype: number, values: Partial<SkillCfg>, ms = 3000): void {
  const hero = Core.unitEntity!.unit!;
  const start = Global.now;
  const { getAni } = AniRender;
  shown = [];
  vi.spyOn(AniRender, 'getAni').mockImplementation((key, options = {}) => {
    const { x = 0, y = 0 } = options;
    shown.push({ key: String(key), time: Global.now - start, x: x - hero.x, y: y - hero.y });
    return getAni(key, options);
  });
  const common = { action: [], params: [], areaType: 1, mainTarget: 2, rang: 200, width: 400 };
  const lists = { skillEf: [], areaEf: [], atkEf: [], skillTime: 100 };
  const cfg = Object.assign(new SkillCfg(), { optype, ...common, ...lists, ...values });
  AttackAction.getOperator(SkillContext.getInstance(hero.guid, TARGET, cfg));
  stepFrames(ms, FRAME);
}

/** Returns how many effects were due at each time. An effect starts one frame after it is due. */
function rhythm(): Record<number, number> {
  const counts: Record<number, number> = {};
  for (const { time } of shown) {
    const due = time && time - FRAME;
    counts[due] = (counts[due] ?? 0) + 1;
  }
  return counts;
}

it.each([
  ['one after another', 2, [['hit', 4]], [100], { 0: 1, 100: 1, 200: 1, 300: 1 }],
  ['wave after wave', 3, [['hit', 4, 2]], [], { 0: 4, 301: 4 }],
  ['ring after ring', 5, [['hit']], [200, 1], { 0: 6, 200: 5 }],
  [
    'on the outer ring first, point by point',
    5,
    [['hit']],
    [0, 4, 50, 4],
    { 0: 1, 70: 1, 140: 1, 210: 1 },
  ],
  [
    'on all rings together, like the hands of a clock',
    5,
    [['hit']],
    [100, 0],
    { 0: 2, 100: 2, 200: 2, 300: 2, 400: 2, 500: 2 },
  ],
  ['row after row', 6, [['hit', 4]], [0, 300, 64, 64, 64.5, '', 128], { 0: 5, 300: 5 }],
  ['in at least one batch', 7, [['dot', 3]], [100, 100, 100, 0], { 0: 3 }],
])('plays the effects of a skill %s', (_, type, skillEf, params, expected) => {
  cast(type, { skillEf: skillEf as never, params });
  expect(rhythm()).toEqual(expected);
});

it("dims effects that don't involve the hero, except in the opening story", () => {
  const lists = { skillEf: [['hit'], ['mark'], ['dot']], areaEf: [], atkEf: [] };
  const area = { areaType: 1, mainTarget: 2, rang: 200, width: 400 };
  const cfg = Object.assign(new SkillCfg(), { optype: 8, action: [], params: [0, 0, 0], ...area });
  Object.assign(cfg, lists);
  const opacities = (targetId: number) => {
    const operator = AttackAction.getOperator(
      SkillContext.getInstance(TARGET, targetId, cfg),
      true,
    );
    const shown = [...AniRender.runningAnis.values()].map(({ display }) => display.alpha);
    operator.recycle();
    for (const guid of AniRender.runningAnis.keys()) AniRender.recycleByGuid(guid);
    return [...new Set(shown)];
  };
  expect(opacities(Core.hero!.id)).toEqual([1]);
  expect(opacities(TARGET)).toEqual([0.4]);
  Core.isPveScene = true;
  expect(opacities(TARGET)).toEqual([1]);
  Core.isPveScene = false;
});

it.each([
  ['fly out from the hand', [200, 100, 0, 1, 30, 0], [0, 0, 0]],
  ['fly in from all around', [200, 100, 0, 1, 30, 1], [200, 173, 173]],
])('lets a fan of projectiles %s', (_, params, distances) => {
  cast(7, { skillEf: [['dot', 3]], params });
  const hand = Core.unitEntity!.unit!.getCastPoint()!;
  expect(shown.map(({ x }) => x - hand.x)).toEqual(distances);
});

it('marks the ground before effects rain down on it in batches', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0);
  cast(8, {
    skillEf: [
      ['hit', 6],
      ['mark', 3],
    ],
    params: [0, 180, 1000, 400, 4, 600],
  });
  const times = (wanted: string) =>
    shown.filter(({ key }) => key === wanted).map(({ time }) => time);
  expect(times('mark')).toEqual([0, 0, 0, 0, 601, 601]);
  expect(times('hit')).toEqual([401, 401, 401, 401, 1001, 1001]);
});

it.each([
  [6, 'slash', 'slash_2', -1, 0],
  [3, 'slash', 'slash_3', 1, 0],
  [0, 'x_hit', 'hit', 1, 180],
])(
  'an attack in direction %i with the effect "%s" plays the animation "%s"',
  (face, param, key, scaleX, rotation) => {
    const hero = Core.unitEntity!.unit!;
    target().x = hero.x + 100 * FACE_POS[face]!.x;
    target().y = hero.y + 60 * FACE_POS[face]!.y;
    cast(1, { action: [11], params: [param] }, 0);
    expect(shown[0]!.key).toBe(key);
    const [ani] = AniRender.runningAnis.values();
    const { display } = ani!;
    expect([display.scaleX, display.rotation]).toEqual([scaleX, rotation]);
  },
);

it("doesn't wait for the end of an effect that has no pictures", () => {
  const before = countActivity();
  cast(4, { skillEf: [['nothing', 1]] });
  expect(countActivity()).toEqual(before);
});
