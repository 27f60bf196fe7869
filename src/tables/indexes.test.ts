import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { throwError } from '#framework/log/log';
import type { HeroVO } from '#world/HeroVO';
import { fillTables } from '../../test/tables';
import { ShenShuDB } from './body/ShenShuDB';
import { FubenMaterialsDB } from './dungeon/FubenMaterialsDB';
import { TowerDB } from './dungeon/TowerDB';
import { GemDB } from './equipment/GemDB';
import { GodBookDB } from './godbook/GodBookDB';
import { holdings } from './holdings';
import { FashionDB } from './looks/FashionDB';
import { PetDB } from './pet/PetDB';
import { purse } from './purse';
import { GuideDB } from './screens/GuideDB';
import { ChargeDB } from './shop/ChargeDB';
import { RedEnvelopeDB } from './shop/RedEnvelopeDB';
import { VIPDB } from './shop/VIPDB';
import { TaskDB } from './task/TaskDB';
import { VitalityDB } from './task/VitalityDB';

vi.mock('#framework/log/log', () => ({ throwError: vi.fn() }));

beforeEach(() => {
  Core.hero = { level: 30, vipLevel: 2, xiuxianTitle: 1 } as HeroVO;
});
afterEach(() => {
  Core.hero = undefined;
  vi.restoreAllMocks();
});

it('reports table rows that refer to a missing row of another table, and keeps the valid ones', () => {
  fillTables((rows) => {
    rows.add('Godbook', { id: 1 });
    rows.add('GodBookUpgrade', { id: 1, GodBookID: 9, level: 1 });
    rows.add('GodBookUpgrade', { id: 2, GodBookID: 1, level: 1 });
    rows.add('Shenshu', { id: 1, type: 1, level: 1 });
    rows.add('Shenjue', { id: 1, type: 2, type1: 1, level: 1 });
    rows.add('Shenjue', { id: 2, type: 1, type1: 3, level: 1 });
  });
  expect(singleton(GodBookDB).gods[1]!.levelinfo!.id).toBe(2);
  expect(singleton(ShenShuDB).shenShuGroup[1]!.getNextPartInfo(3)!.id).toBe(2);
  expect(throwError).toHaveBeenCalledTimes(2);
});

it('allows awakening a god if the bag contains the price of its first level', () => {
  fillTables((rows) => {
    rows.add('Godbook', { id: 1 });
    rows.add('GodBookUpgrade', { id: 1, GodBookID: 1, level: 1, expend: ['10101', 5] });
  });
  const god = singleton(GodBookDB).gods[1]!;
  expect(god.canAcitve).toBe(false);
  vi.spyOn(purse, 'count').mockReturnValue(5);
  expect([god.canAcitve, god.canLevelUp]).toEqual([true, true]);
  god.isActivite = true;
  expect([god.canAcitve, god.canLevelUp]).toEqual([false, false]);
});

it.each([
  ['lacks a treasure', 0, { 1: 5, 2: 1 }, 0, [2, 2, false]],
  ['is complete', 0, { 1: 5, 2: 1, 3: 1 }, 0, [3, 3, true]],
  ['contains a treasure of too low a level', 1, { 1: 5, 2: 5, 3: 4 }, 9, [3, 2, false]],
  ['costs more than the player has', 1, { 1: 5, 2: 5, 3: 5 }, 3, [3, 3, false]],
  ['is complete, strong enough and affordable', 1, { 1: 5, 2: 5, 3: 5 }, 4, [3, 3, true]],
  ['has reached the highest level', 2, { 1: 5, 2: 5, 3: 5 }, 9, [3, 0, false]],
])(
  'decides whether the player can raise the level of a group of treasures that %s',
  (_, level, owned: Record<number, number>, stones, state) => {
    fillTables((rows) => {
      const row = { group: 7, fabao: [1, 2, 3], item: ['10101', 4] } as const;
      rows.add('FabaoFate', { ...row, id: 1, fzLv: 1, level: 3 });
      rows.add('FabaoFate', { ...row, id: 2, fzLv: 2, level: 5 });
    });
    vi.spyOn(holdings, 'treasureLevel').mockImplementation((id) => owned[id]);
    vi.spyOn(purse, 'count').mockReturnValue(stones);
    const group = singleton(FashionDB).fazhenList[7]!;
    group.level = level;
    expect([group.getActiviteFabao(), group.checkCanLevelUpLenght(), group.canRaise]).toEqual(
      state,
    );
  },
);

it.each([
  [1, 1, true],
  [1, 3, true],
  [1, 4, false],
  [2, 1, false],
])('knows whether slot %2$s for gems of equipment part %1$s is unlocked', (part, slot, isOpen) => {
  fillTables((rows) => {
    rows.add('Gem', { id: '30101', equipPart: 1, level: 1, transmigration: 0, vip: 3 });
    rows.add('Gem', { id: '30102', equipPart: 1, level: 2, transmigration: 1, vip: 0 });
  });
  expect(singleton(GemDB).getSlotOpenStatus(part, slot)).toBe(isOpen);
});

it('finds the table rows for the hero’s level', () => {
  fillTables((rows) => {
    rows.add('VIP', { id: 0, channel1: 5 });
    rows.add('VIP', { id: 1, personalSweep: 1 });
    for (const rebirth of [2, 5]) rows.add('Palace', { id: rebirth, rebirth });
    for (const par of [10, 30, 50]) rows.add('RedEnvelopeLimit', { id: par, par });
    rows.add('Config', { id: 108, value: '100:200|10:20|0:1' });
  });
  expect(singleton(VIPDB).getCfg()!.id).toBe(0);
  expect(singleton(VIPDB).getMaxChatCount(1)).toBeUndefined();
  expect(singleton(VIPDB).minPersonSweepLevel).toBe(1);
  expect([1, 4, 9].map((rebirth) => singleton(FubenMaterialsDB).getCfg(rebirth)?.id)).toEqual([
    undefined,
    2,
    5,
  ]);
  expect(singleton(RedEnvelopeDB).findLimitData()!.par).toBe(30);
  expect(singleton(RedEnvelopeDB).numData).toEqual([10, 20]);
});

it('finds the next task, the steps of the tutorial, the floors of the tower and groups of goals in the tables', () => {
  fillTables((rows) => {
    rows.add('MainTask', { id: 1, id2: 1, nextTask: 2 });
    rows.add('MainTask', { id: 2, id2: 1 });
    rows.add('Guide', { id: 5, group: 1, step: 1, limit1: 1, value1: 7 });
    rows.add('Guide', { id: 9, group: 1, step: 2 });
    rows.add('Guide', { id: 99999 });
    rows.add('Tower', { id: 1 });
    rows.add('Tower', { id: 2, cardnumbe: 1 });
    rows.add('MainGoals', { id: 1, id2: 4 });
    rows.add('PetUpgrade', { id: 3, skillNum: [1, 2] });
    rows.add('PetUpgrade', { id: 8, skillNum: [2] });
    rows.add('PlatformIds', { id: 'gold1', index: 1, type: 1 });
  });
  const tasks = singleton(TaskDB);
  expect(tasks.getNextTaskCfg(1)!.index).toBe(2);
  expect(tasks.getNextTaskId(2)).toBeUndefined();
  const guide = singleton(GuideDB).guideGroup;
  expect(Object.keys(guide)).toEqual(['1']);
  expect(guide[1]!.getCheckValue(1)).toBe(7);
  expect(guide[1]!.getGuide(2)!.id).toBe(9);
  expect(singleton(TowerDB).towerList.map(({ id }) => id)).toEqual([2]);
  expect(singleton(PetDB).skillLimitDic).toEqual({ 1: 3, 2: 8 });
  expect(singleton(ChargeDB).getChongzhiID(1)).toBe('gold1');
  expect(singleton(ChargeDB).getTeQuanID(1)).toBe(1);
  const [goals] = singleton(VitalityDB).groups;
  expect(goals!.checkAllComplete()).toBe(false);
  goals!.childrens[0]!.state = 3;
  expect(goals!.checkAllComplete()).toBe(true);
  expect(goals!.state).toBe(2);
});
