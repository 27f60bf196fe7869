/*
 * Runs `SkillManager.getTargets` on a small fixed battlefield and checks which units a cast
 * affects, in which order, and which main target it leaves behind. Units, hero and map state are
 * set up afresh before each test, and some tests then change the state or add units. Casts go
 * through `hit`, which merges the skill values under test into defaults.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { forgetSingletons, singleton } from '#framework/core/singleton';
import { SkillCfg } from '#tables/skill/SkillCfg';
import { AIManager } from '../units/ai/AIManager';
import { AIState } from '../units/ai/AIState';
import { EntityController } from '../units/control/EntityController';
import { Domain } from '../units/Domain';
import { FightController } from '../units/FightController';
import type { GUnit } from '../units/GUnit';
import { SkillContext } from './SkillContext';
import { DamageType, MainTarget, SkillManager } from './SkillManager';

const HERO = 1;
const PET = 2;
const FRIEND = 3;
const [A, B, C] = [11, 12, 13];

/**
 * By default a unit owns itself, so the rules for helping skills don't treat it as a follower.
 * `rest` comes last and can override this, as it does for the pet.
 */
function add(guid: number, type: number, x: number, y: number, rest: Partial<GUnit> = {}): void {
  const unit = { guid, type, x, y, hp: 10, ownerId: guid, faceTo: 2, ...rest } as GUnit;
  singleton(FightController).addEntity(unit, type);
}

// The singletons are dropped before anything else uses them, so that no units of the previous test
// remain on the map.
beforeEach(() => {
  forgetSingletons();
  Core.hero = { id: HERO } as typeof Core.hero;
  singleton(AIManager).setStateType(AIState.MONSTERS);
  // `SkillManager` reads the map state only for casters that `EntityController` knows. Without
  // this entry the state would count as undefined.
  vi.spyOn(singleton(EntityController), 'getEntity').mockReturnValue({} as never);
  add(HERO, Domain.PLAYER, 0, 0, { team: 0 });
  add(PET, Domain.PET, 10, 0, { team: 0, ownerId: HERO });
  add(FRIEND, Domain.PLAYER, 20, 0, { team: 2 });
  add(A, Domain.MONSTER, 100, 0, { hp: 30 });
  add(B, Domain.MONSTER, 100, 90, { hp: 20 });
  add(C, Domain.MONSTER, -150, 0);
});
afterEach(() => {
  vi.restoreAllMocks();
});

/** Returns the guids of the units that a cast at A hits, and that of its main target afterwards. */
function hit(values: Partial<SkillCfg>, caster = HERO): [number[], number | undefined] {
  const harm = { damageType: DamageType.HARM, choose: 3, mainTarget: 2, maxTarget: 9 };
  const cfg = Object.assign(new SkillCfg(), { ...harm, areaType: 2, rang: 100, ...values });
  const context = SkillContext.getInstance(caster, A, cfg);
  SkillManager.getTargets(context);
  return [context.targets.map(({ guid }) => guid), context.tid];
}

// From the hero, A is 100 away, B about 134.5 and C 150, while B is 90 from A. The ranges 150 and
// 90 thus also check that a unit exactly on the edge is hit.
it.each([
  ['a circle around the caster', { areaType: 1, rang: 150 }, [A, B, C]],
  ['a circle around the target', { areaType: 2, rang: 90 }, [A, B]],
  ['a box around the caster', { areaType: 3, width: 301, rang: 100 }, [A, C]],
  ['a box to the target', { areaType: 4, width: 100, rang: 300 }, [A]],
  ['a wide box to the target', { areaType: 6, width: 180, rang: 100 }, [A, B]],
  ['no area', { areaType: 0 }, []],
  ['a circle, up to the maximum number', { areaType: 1, rang: 150, maxTarget: 2 }, [A, B]],
])('a skill hits the units in %s, the nearest first', (_, values, expected) => {
  expect(hit(values)[0]).toEqual(expected);
});

it.each([
  [MainTarget.CASTER, HERO],
  [2, A],
  [MainTarget.NEAREST, A],
  [MainTarget.WEAKEST, C],
  [MainTarget.STRONGEST, A],
  [MainTarget.RANDOM, C],
])(
  "aims a skill at the right unit according to the skill's rule for targets (rule %i: unit %i)",
  (mainTarget, expected) => {
    // With three monsters as candidates, 0.99 * 3 is 2.97, which is rounded down to index 2: C,
    // the last one added.
    vi.spyOn(Math, 'random').mockReturnValue(0.99);
    expect(hit({ mainTarget })[1]).toBe(expected);
  },
);

it.each([AIState.MONSTERS, AIState.INSTANCE_MONSTERS, AIState.ATTACKERS])(
  'a skill hits only monsters where all players fight monsters (map state %i)',
  (state) => {
    singleton(AIManager).setStateType(state);
    expect(hit({ areaType: 1, maxTarget: 3, rang: 200 })[0]).toEqual([A, B, C]);
  },
);

it("in fights between camps (guilds), a hero's skill does not hit players of the same camp", () => {
  singleton(AIManager).setStateType(AIState.ENEMIES);
  Object.assign(Core.hero!, { camp: '1' });
  // Takes the place of the unit with the same guid from the setup, which has no camp and would
  // count as an enemy.
  add(FRIEND, Domain.PLAYER, 20, 0, { team: 2, camp: '1' });
  add(FRIEND + 1, Domain.PLAYER, 30, 0, { team: 2, camp: '2' });
  expect(hit({ areaType: 1, maxTarget: 2 })[0]).toEqual([FRIEND + 1, A]);
});

it('a skill spares pets in fights against players', () => {
  singleton(AIManager).setStateType(AIState.PLAYERS);
  add(PET + 100, Domain.PET, 30, 0, { team: 2 });
  expect(hit({ areaType: 1 })[0]).toEqual([FRIEND, A]);
});

it("a wild monster's skill hits everything but monsters", () => {
  add(99, Domain.MONSTER, 0, 0, { isMonster: true, monsterCamp: '3' });
  expect(hit({ areaType: 1 }, 99)[0]).toEqual([HERO, PET, FRIEND]);
});

// The last row hits nothing because hero and pet are both candidates and the hero is no follower.
// With a single candidate, as in the first two rows, the skill takes that unit whoever casts it.
it.each([
  ['lets the hero help itself', HERO, { choose: 1 }, [HERO]],
  ['lets the pet help its owner', PET, { choose: 1 }, [HERO]],
  [
    'lets the pet help its owner if only one target is allowed',
    PET,
    { choose: 2, maxTarget: 1 },
    [HERO],
  ],
  ['lets the pet help all units of its side', PET, { choose: 2 }, [HERO]],
  ['keeps the hero from helping others', HERO, { choose: 2 }, []],
])('a helping skill %s', (_, caster, values, expected) => {
  expect(hit({ damageType: DamageType.HELP, ...values }, caster)[0]).toEqual(expected);
});
