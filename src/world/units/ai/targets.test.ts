/*
 * Checks which unit the hero or a bot picks as its opponent, given the kind of fight, the
 * distances, the threat and an order by the player. Before each test the singletons are rebuilt
 * and the same eight units are put on a line, 100 pixels apart, with the hero at x = 0. Tests then
 * change the state of the AI manager or of single units, and compare the name of the chosen unit.
 * Fields of `Core` and `MapManager` are shared by all tests, so they are set anew or cleared.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { Core } from '#framework/core/Core';
import { forgetSingletons, singleton } from '#framework/core/singleton';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '../../map/MapManager';
import { upperFeatures } from '../../upperFeatures';
import { Domain } from '../Domain';
import { FightController } from '../FightController';
import type { GUnit } from '../GUnit';
import { AIFindTarget } from './AIFindTarget';
import { AIManager } from './AIManager';
import { AIRobotAutoFindTarget } from './AIRobotAutoFindTarget';
import { AIState } from './AIState';

/**
 * Serves as the guid of the hero's unit, as the id in `Core.hero` and as the owner of the pet, so
 * these have to stay equal.
 */
const HERO = 1;
/** Units on the map, in the order of their distance to the hero */
const units = {
  hero: { guid: HERO, type: Domain.PLAYER, camp: '1' },
  pet: { guid: 2, type: Domain.PET, ownerId: HERO },
  friend: { guid: 3, type: Domain.PLAYER, camp: '1' },
  corpse: { guid: 4, type: Domain.MONSTER, hp: 0 },
  stranger: { guid: 5, type: Domain.PLAYER, camp: '2' },
  rival: { guid: 6, type: Domain.ARENA_PLAYER },
  wolf: { guid: 7, type: Domain.MONSTER },
  ghost: { guid: 8, type: Domain.MONSTER, monsterCfg: { id: 101 } },
} as const;
type Name = keyof typeof units;

let ai: AIManager;
beforeEach(() => {
  // Has to come before the first `singleton` call, so that the manager and the units belong to
  // this test alone.
  forgetSingletons();
  ai = singleton(AIManager);
  Core.hero = { id: HERO, camp: '1' } as typeof Core.hero;
  MapManager.mapType = MapType.INSTANCE;
  Object.values(units).forEach((unit, index) => {
    // The unit's own fields are spread after these defaults and win: the corpse keeps hp 0, and
    // the pet keeps the hero as its owner.
    const place = { x: 100 * index, y: 0, hp: 10, ownerId: unit.guid };
    singleton(FightController).addEntity({ ...place, ...unit } as unknown as GUnit, unit.type);
  });
});
afterEach(() => {
  upperFeatures.challengeFubenProxy = undefined;
});

const get = (name: Name) => singleton(FightController).getEntity(units[name].guid)!;
const nameOf = (unit?: GUnit) =>
  Object.entries(units).find(([, { guid }]) => guid === unit?.guid)?.[0];
/**
 * Each call makes a new finder, so whatever carries over from one choice to the next is kept
 * outside the finder.
 */
const choose = () => nameOf(new AIFindTarget().start(get('hero')));

// In the row for players, the bot's pet at x = 100 is equally far from the hero at 0 and the
// friend at 200. In the row for attackers no unit is defended, so nobody is an opponent.
it.each([
  [AIState.MONSTERS, 'wolf', 'wolf'],
  [AIState.PLAYERS, 'friend', 'hero'],
  [AIState.ARENA_PLAYERS, 'rival', 'rival'],
  [AIState.ENEMIES, 'stranger', 'wolf'],
  [AIState.ATTACKERS, undefined, undefined],
  [undefined, undefined, undefined],
])(
  'chooses the right targets in fights of type %s: %s for the hero, %s for a bot',
  (state, hero, robot) => {
    ai.stateType = state;
    expect(choose()).toBe(hero);
    expect(nameOf(new AIRobotAutoFindTarget().start(get('pet')))).toBe(robot);
  },
);

it('the hero attacks the monster first that is nearest to the unit that the hero defends', () => {
  ai.stateType = AIState.ATTACKERS;
  upperFeatures.challengeFubenProxy = { playList2: [], longzhuID: HERO };
  // The wolf is 600 pixels from the defended hero, beyond the 250 that count as danger, so any
  // monster will do and the nearest wins.
  expect(choose()).toBe('wolf');
  ai.setTargetId(undefined);
  // At 200 pixels the ghost is within the danger distance, which now rules out the wolf.
  get('ghost').x = 200;
  expect(choose()).toBe('ghost');
});

it('the hero attacks the monsters of its current task first, or any other monster while there are none of these', () => {
  ai.stateType = AIState.MONSTERS;
  // This is the id in the ghost's `monsterCfg`, not its guid, which is 8.
  ai.setTargetId(101);
  expect([choose(), choose()]).toEqual(['ghost', 'ghost']);
  ai.setTargetId(102);
  expect(choose()).toBe('wolf');
});

it('the hero attacks the unit that the player has chosen before all others, until that is dead', () => {
  ai.stateType = AIState.ENEMIES;
  ai.sendHeroTo(units.ghost.guid);
  expect([choose(), choose()]).toEqual(['ghost', 'ghost']);
  get('ghost').hp = 0;
  expect(choose()).toBe('stranger');
});

it.each([
  [MapType.MULTI_BOSS, 'wolf'],
  [MapType.CAMP_BATTLE, 'stranger'],
])('on a map of type %i, the hero automatically attacks the %s', (mapType, opponent) => {
  // The test sets no `stateType`, so the choice depends on what the change of map brings about.
  MapManager.changeMap(mapType);
  expect(choose()).toBe(opponent);
});

it('does not attack the motionless figure of a player who has left the map', () => {
  ai.stateType = AIState.ENEMIES;
  get('stranger').hasLeft = true;
  expect(choose()).toBe('wolf');
});

it('in fights against players, the hero first attacks the living player who has damaged it most', () => {
  ai.stateType = AIState.PLAYERS;
  ai.setThreat(units.rival.guid, 5);
  ai.setThreat(units.stranger.guid, 3);
  // Threat adds up: 3 + 3 exceeds the rival's 5, while a single 3 would not. The friend is nearer
  // than both, so distance doesn't decide.
  ai.setThreat(units.stranger.guid, 3);
  expect(choose()).toBe('stranger');
  get('stranger').hp = 0;
  ai.setTargetId(undefined);
  choose();
  ai.setTargetId(undefined);
  expect(choose()).toBe('rival');
  ai.stateType = AIState.MONSTERS;
  ai.setTargetId(undefined);
  expect(choose()).toBe('wolf');
});

it.each([
  [MapType.DUEL, AIState.MONSTERS],
  [MapType.MULTI_BOSS, AIState.MONSTERS],
  [MapType.DEFENSE, AIState.PLAYERS],
  [MapType.CAMP_BATTLE, AIState.PLAYERS],
])(
  "after the hero's opponent has left a map of type %i, the hero looks for targets of type %i",
  (mapType, state) => {
    MapManager.mapType = mapType;
    ai.stateType = AIState.PLAYERS;
    const hero = { target: units.friend.guid } as unknown as typeof Core.unitEntity;
    Core.unitEntity = hero;
    // The wolf is not the hero's target, so its leaving must change nothing.
    ai.playerLeave(units.wolf.guid);
    expect(ai.stateType).toBe(AIState.PLAYERS);
    ai.playerLeave(units.friend.guid);
    expect(ai.stateType).toBe(state);
    expect(hero!.target).toBeUndefined();
    Core.unitEntity = undefined;
  },
);
