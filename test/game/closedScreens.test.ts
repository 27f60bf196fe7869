/*
 * Opens and closes the registered screens one after another, then searches the ticker, the timers
 * and the event listeners for entries that still belong to a closed screen. The unlocking checks
 * are replaced beforehand so that they do not keep screens shut.
 */
import { expect, it } from 'vitest';
import { ticker } from '#engine/time/ticker';
import { timerUtil } from '#framework/clock/timerUtil';
import { facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { isShown } from '#framework/modules/isShown';
import { Mediator } from '#framework/modules/Mediator';
import { upperLayers } from '#framework/upperLayers';
import { FunctionOpenModel } from '#ui/unlocking/FunctionOpenModel';
import { closePages } from '#world/overlayQueue';
import { bed } from '../gameBed';

const screens = Object.values(ScreenId);

/** Returns frame functions, timers and listeners that belong to closed screens. */
function leftovers(): string[] {
  // The three registries are read through their internal fields, so renaming one of those fields
  // breaks this search.
  const frames = (ticker as any).functions.entries;
  const timers = (timerUtil as any).buckets.flatMap(({ list }: any) => list);
  const events = [...(facade as any).listeners.values()].flatMap(({ listeners }) => listeners);
  return [...frames, ...timers, ...events].flatMap(({ receiver, thisObj, callback, handler }) => {
    // The registries name the owner and the function differently, hence the two alternatives here
    // and below.
    const screen = receiver ?? thisObj;
    // A screen whose view is still on the stage may keep its callbacks.
    if (!(screen instanceof Mediator) || screen.view.stage) return [];
    return `${screen.constructor.name}.${(callback ?? handler).name}`;
  });
}

it('closed screens leave no listener and no timer', async () => {
  await bed.enterAsNewPlayer();
  for (const line of ['@ stage 46', '@ task 3010', '@ level 60', '@ rich', '@ camp 1']) {
    bed.type(line);
  }
  upperLayers.checkModuleOpenByPanelID = () => true;
  singleton(FunctionOpenModel).checkFunctionIsOpen = () => true;
  await bed.live(15_000, 50);
  closePages();
  // Screens that are already showing are left out, because the loop would close them.
  const closed = screens.filter((id) => facade.hasMediator(id) && !isShown(id));
  let opened = 0;
  for (const id of closed) {
    toggle(id, 1);
    await bed.live(200, 50);
    opened += Number(isShown(id));
    toggle(id, -1);
  }
  await bed.live(2000, 50);
  // Guards against an empty success: if hardly any screen had opened, there would be no leftovers
  // to find.
  expect(opened).toBeGreaterThan(100);
  expect(leftovers()).toEqual([]);
});
