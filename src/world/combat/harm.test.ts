/*
 * Runs doHarmList and textOf against four stub units and checks the visible results: kinds of
 * damage number, facing, threat, goal and tip text. Each test starts from new stubs, which
 * beforeEach registers with the FightController, because doHarmList looks its targets up there by
 * guid. DmgEffect is replaced by a spy that fills the shared array of numbers, and Core.unitEntity
 * by an object that only records state changes.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { forgetSingletons, singleton } from '#framework/core/singleton';
import { MapType } from '#tables/map/MapType';
import { SkillCfg } from '#tables/skill/SkillCfg';
import { MapManager } from '../map/MapManager';
import { AIManager } from '../units/ai/AIManager';
import { Domain } from '../units/Domain';
import { FightController } from '../units/FightController';
import type { GUnit } from '../units/GUnit';
import { textOf } from './duelTips';
import { doHarmList } from './harm';
import { DmgEffect } from './numbers/DmgEffect';
import { Harm } from './numbers/DmgInfo';

const HERO = 1;
const units = {
  hero: { guid: HERO, type: Domain.PLAYER, isRole: true },
  pet: { guid: 2, type: Domain.PET, isPet: true, ownerId: HERO },
  stranger: { guid: 3, type: Domain.PLAYER, isRole: true },
  wolf: { guid: 4, type: Domain.MONSTER, isMonster: true },
};
type Name = keyof typeof units;

const get = (name: Name) => singleton(FightController).getEntity(units[name].guid)!;
const numbers: number[] = [];
/**
 * Stands in for the hero's state machine. hitBack calls it once for each hostile hit by a player.
 */
const changeState = vi.fn();

beforeEach(() => {
  // Has to come first, since the spy and the units below are attached to the instances that
  // singleton returns from here on.
  forgetSingletons();
  numbers.length = 0;
  changeState.mockClear();
  Core.hero = { id: HERO } as typeof Core.hero;
  Core.unitEntity = { changeState } as unknown as typeof Core.unitEntity;
  // Records the kind of each number, not its amount. The kind has already passed through kindOf,
  // so a pet's HIT arrives as PET_HIT.
  vi.spyOn(singleton(DmgEffect), 'showEffect').mockImplementation(({ harm }) => numbers.push(harm));
  for (const [name, unit] of Object.entries(units)) {
    // There is no hopTowards here. doHarmList calls it when a player's skill hurts another player,
    // so a test of that case must add it.
    const gestures = { flash() {}, bend() {} };
    const plate = { setTitleVisible() {}, gestures, getName: () => name };
    // The unit is spread last so that its own fields win: the pet keeps the hero's guid as
    // ownerId, while the others own themselves.
    const whole = { x: 0, y: 0, ownerId: unit.guid, ...plate, ...unit } as unknown as GUnit;
    // Returns the unit itself, so that a test which sets hero.x also moves the position from which
    // facing is calculated.
    Object.defineProperty(whole, 'seenAt', { get: () => whole });
    singleton(FightController).addEntity(whole, unit.type);
  }
});
afterEach(() => {
  Core.unitEntity = undefined;
});

const hit = (caster: Name, target: Name, type: number, value = 7, skill?: SkillCfg) =>
  doHarmList([{ targetId: units[target].guid, type, value }], get(caster), skill);

/**
 * Has to count as isCombined, which kindOf checks before isPet. That is why the pet's hit with it
 * becomes COMBINED_HIT and not PET_HIT.
 */
const combined = Object.assign(new SkillCfg(), { type: 4 });

// A value of 0 suppresses only a HIT, so a MISS with 0 still appears. The skill changes only a HIT
// too: a CRITICAL keeps its kind.
it.each<[Name, Name, number, number, SkillCfg | undefined, number[]]>([
  ['hero', 'wolf', Harm.HIT, 7, undefined, [Harm.HIT]],
  ['hero', 'wolf', Harm.HIT, 0, undefined, []],
  ['hero', 'wolf', Harm.MISS, 0, undefined, [Harm.MISS]],
  ['pet', 'wolf', Harm.HIT, 7, undefined, [Harm.PET_HIT]],
  ['pet', 'wolf', Harm.HIT, 7, combined, [Harm.COMBINED_HIT]],
  ['pet', 'wolf', Harm.CRITICAL, 7, combined, [Harm.CRITICAL]],
  ['wolf', 'hero', Harm.HIT, 7, undefined, [Harm.HIT]],
  ['stranger', 'wolf', Harm.HIT, 7, undefined, []],
])(
  "shows the damage if the hero's side is involved: the %s hits the %s (type %i, value %i)",
  (caster, target, type, value, skill, expected) => {
    hit(caster, target, type, value, skill);
    expect(numbers).toEqual(expected);
  },
);

it('turns a dying monster towards its attacker, so that it falls backwards', () => {
  const [hero, wolf] = [get('hero'), get('wolf')];
  // The wolf stays at x = 0. With the hero at 100 it must look right, which is direction 2, and
  // with the hero at -100 left, direction 6.
  for (const [side, face] of [
    [100, 2],
    [-100, 6],
  ]) {
    hero.x = side!;
    doHarmList([{ targetId: wolf.guid, type: Harm.HIT, value: 7, dead: 1 }], hero);
    expect(wolf.faceTo).toBe(face);
  }
});

it.each<[Name, number, number | undefined]>([
  ['stranger', Harm.HIT, units.stranger.guid],
  ['stranger', Harm.HEAL, undefined],
  ['wolf', Harm.HIT, undefined],
])(
  'makes the hero fight back only against players who damage it: the %s, with a hit of type %i',
  (caster, type, expected) => {
    hit(caster, 'hero', type);
    expect(singleton(AIManager).getHightestThreatGuid()).toBe(expected);
    expect(changeState).toHaveBeenCalledTimes(expected ? 1 : 0);
  },
);

it.each([
  [MapType.CAMP_BATTLE, undefined],
  [MapType.MULTI_BOSS, units.wolf.guid],
])(
  'on a map of type %i, after an attack by another player, the target that the player has chosen is: %s',
  (mapType, goal) => {
    MapManager.changeMap(mapType);
    const ai = singleton(AIManager);
    const setTarget = (guid?: number) => ai.sendHeroTo(guid);
    // Passes assignments to the target on to the AI, so that hitBack's `target = undefined` clears
    // the goal as well. hitBack assigns it only while a goal exists, so the hero must be sent to
    // the wolf before the hit.
    Object.defineProperty(Core.unitEntity!, 'target', { set: setTarget });
    ai.sendHeroTo(units.wolf.guid);
    hit('stranger', 'hero', Harm.HIT);
    expect(ai.goal?.id).toBe(goal);
  },
);

// The names in the texts are the keys of the units, which the getName stubs return.
it.each<[Name, Name, boolean, string | undefined]>([
  ['stranger', 'hero', false, 'stranger玩家正在攻击你'],
  ['stranger', 'hero', true, '你被stranger玩家击败'],
  ['hero', 'stranger', true, '你击败了stranger玩家'],
  ['hero', 'stranger', false, undefined],
  ['hero', 'wolf', true, undefined],
])(
  'tells the player about hits between players, but not about monsters: the %s hits the %s (deadly: %s)',
  (caster, target, isDead, text) => {
    expect(textOf(get(caster), get(target), isDead)).toBe(text);
  },
);
