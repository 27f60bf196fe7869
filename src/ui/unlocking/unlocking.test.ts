import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { UIObject } from '#engine/ui/UIObject';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { isShown } from '#framework/modules/isShown';
import * as tips from '#framework/tips/SystemTips';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';
import type { HeroVO } from '#world/HeroVO';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { openScreen, registerScreen, stage } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { FunctionOpenMediator } from './FunctionOpenMediator';
import { FunctionOpenModel } from './FunctionOpenModel';
import { ModuleStateHelp } from './ModuleStateHelp';

const MAIN = 8;
const FLY_IN = 349;
const Locked = { HIDDEN: 1, SHOWN: 2 };
const NO_FLY_IN = 1;
const [FIELD, TRIAL] = [1001, 45001];

const part = (key: string, value: number, more = {}) => ({
  functionId: [MAIN, key],
  limit: 1,
  value,
  close: Locked.HIDDEN,
  ...more,
});

/** Logs in only once. The hero's progress in one test therefore remains for the next ones. */
beforeAll(async () => {
  fillTables((rows) => {
    rows.add('FunctionOpen', { id: 1, ...part('early', 1) });
    rows.add('FunctionOpen', { id: 2, ...part('bag', 10) });
    rows.add('FunctionOpen', { id: 3, ...part('pet', 10) });
    rows.add('FunctionOpen', {
      id: 4,
      ...part('skill', 10, { close: Locked.SHOWN, appearType: NO_FLY_IN }),
    });
    rows.add('FunctionOpen', { id: 5, ...part('event', 1, { hotLoading: true }) });
    rows.add('FunctionOpen', { id: 6, panelId: [304], limit: 1, value: 5 });
    rows.add('FunctionOpen', { id: 7, panelId: [304, 2], limit: 1, value: 10 });
    rows.add('FunctionOpen', { id: 8, panelId: [16, 1], limit: 1, value: 10 });
    rows.add('FunctionOpen', { id: 9, panelId: [336], limit: 9, value: 0 });
    rows.add('FunctionOpen', { id: 10, ...part('stage', 3, { limit: 2 }) });
    rows.add('MapLine', { id: FIELD });
    rows.add('MapLine', { id: TRIAL, mapType: 8 });
  });
  $DD.maps = {};
  registerScreen(FLY_IN, 8900, FunctionOpenMediator);
  await openScreen(FLY_IN);
  toggle(FLY_IN, -1);
});

let help: ModuleStateHelp;

beforeEach(() => {
  useSteppedClock();
  stepFrames(16);
  Core.mapId = FIELD;
  Core.hero = { level: 1, curMountID: 0, spiritPetId: 0 } as HeroVO;
  help = new ModuleStateHelp(MAIN);
  level(1);
});
afterEach(() => {
  toggle(FLY_IN, -1);
  help.dispose();
  vi.restoreAllMocks();
});

function level(value: number): void {
  Core.hero!.level = value;
  dispatch(Events.HERO_LEVEL_CHANGED);
}

function register(key: string, callback?: () => void): UIObject {
  const view = new UIObject();
  stage.addChild(view.display);
  help.vavezReg(key, view, callback, undefined);
  help.awaken();
  return view;
}
const isSeen = ({ visible, alpha }: UIObject) => visible && alpha === 1;

it.each<[string, number, number | undefined, number, boolean]>([
  ['a screen that requires a higher level', 304, undefined, 4, false],
  ['a screen that requires exactly this level', 304, undefined, 5, true],
  ['a tab without a rule of its own', 304, 1, 5, true],
  ['a tab that requires a higher level than its screen', 304, 2, 5, false],
  ['the same tab at the required level', 304, 2, 10, true],
  ['a tab of a screen that requires no level', 16, 1, 5, true],
  ['a screen with an unknown kind of rule', 336, undefined, 99, false],
])(
  "checks whether the hero's level is high enough to open %s",
  (_, screen, tab, heroLevel, isOpen) => {
    level(heroLevel);
    expect(singleton(FunctionOpenModel).checkModuleOpenByPanelID(screen, tab)).toBe(isOpen);
  },
);

it('unlocks the screen for mounts early if the hero already owns a mount', () => {
  Core.hero!.curMountID = 3;
  expect(singleton(FunctionOpenModel).checkModuleOpenByPanelID(336, 2)).toBe(true);
});

describe('parts of a screen', () => {
  it('a visible but locked button tells on a tap when it will unlock', () => {
    const tip = vi.spyOn(tips, 'showClientTips');
    const tapped = vi.fn();
    const button = register('skill');
    button.onClick(tapped);
    button.display.bubble('tap');
    expect([button.visible, button.grayed, tip.mock.calls, tapped.mock.calls.length]).toEqual([
      true,
      true,
      [['功能10级开启']],
      0,
    ]);
    level(10);
    button.display.bubble('tap');
    expect(tapped).toHaveBeenCalledTimes(1);
    expect(button.grayed).toBe(false);
  });

  it('buttons that unlock together fly to their places one after another, and none is lost', () => {
    const changed = vi.fn();
    const bag = register('bag', changed);
    const pet = register('pet', changed);
    expect([bag.visible, pet.visible]).toEqual([false, false]);
    changed.mockClear();
    level(10);
    expect([isSeen(bag), isSeen(pet)]).toEqual([false, true]);
    expect(changed).toHaveBeenCalledTimes(1);
    stepFrames(8000);
    expect(isSeen(bag)).toBe(true);
    expect(changed).toHaveBeenCalledTimes(2);
    level(11);
    expect(isSeen(bag)).toBe(true);
  });

  it('a button that unlocks during a trial fight flies to its place after the fight', () => {
    const bag = register('bag');
    Core.mapId = TRIAL;
    level(10);
    stepFrames(8000);
    expect(isSeen(bag)).toBe(false);
    Core.mapId = FIELD;
    dispatch(Events.MAP_ENTERED);
    expect(isShown(FLY_IN)).toBe(true);
    stepFrames(8000);
    expect(isSeen(bag)).toBe(true);
  });

  it('a newly unlocked button is visible even if its icon was interrupted on the way to its place', () => {
    const bag = register('bag');
    level(10);
    stepFrames(1000);
    toggle(FLY_IN, -1);
    expect(isSeen(bag)).toBe(true);
  });

  it('a button that the main task had unlocked before the login appears at once, without a flying icon', () => {
    const stage = register('stage');
    const task = vi.spyOn(upperLayers, 'getMainTask').mockReturnValue({ id: 3 } as MainTaskCfg);
    dispatch(Events.MAIN_TASK_CHANGED, false);
    expect(isSeen(stage)).toBe(true);
    task.mockReturnValue(undefined);
    dispatch(Events.MAIN_TASK_CHANGED);
    expect(isSeen(stage)).toBe(false);
  });

  it('buttons that are already unlocked when a screen opens appear at once, without a flying icon', () => {
    expect(isSeen(register('early'))).toBe(true);
    level(2);
    expect(isSeen(register('early'))).toBe(true);
  });

  it('the button of an event appears only when the event has something to show', () => {
    const event = register('event');
    expect(event.visible).toBe(false);
    help.getModuleStateVO('event')!.serviceData = true;
    help.openModule('event');
    expect(event.visible).toBe(true);
  });

  it('a button that its screen has hidden for good stays hidden at a new level, until the screen allows it', () => {
    const early = register('early');
    help.closeModule('early', true);
    level(2);
    expect(early.visible).toBe(false);
    help.getModuleStateVO('early')!.realClose = false;
    level(3);
    expect(early.visible).toBe(true);
  });
});
