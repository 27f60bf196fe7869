import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { DisplayObject } from '#engine/display/DisplayObject';
import { TextField } from '#engine/text/TextField';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import * as settings from '#framework/core/savedSettings';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';
import { HeroVO } from '#world/HeroVO';
import { MapManager } from '#world/map/MapManager';
import { AniRender } from '#world/render/AniRender';
import { AniInfo } from '#world/render/frames/AniInfo';
import { stepFrame, useSteppedClock } from '../../../test/frames';
import { openScreen, registerScreen, stage } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { BagProxy } from '../bag/BagProxy';
import { mainScreen } from '../main/feature';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import { GuideModel } from './GuideModel';

const { CENTER, MINI_HERO } = ScreenId;
const PET = `${CENTER}:m_pet`;
const VIP = `${MINI_HERO}:btn_vip`;

for (const id of [CENTER, MINI_HERO]) await registerScreen(id, 8100, mainScreen.screens![id]);

let saved: string | undefined;
let task: MainTaskCfg | undefined;

beforeEach(() => {
  vi.stubGlobal('platform', { name: 'native', isDev: false, other: {} });
  useSteppedClock();
  stepFrame();
  fillTables((rows) => {
    const group = (id: number, targets: string[], force = false) => {
      targets.forEach((target, place) => {
        const begins = { group: id, limit1: 1, value1: id, back: 10 * id + 1 };
        const step = { id: 10 * id + 1 + place, step: place + 1, target, message: target, force };
        rows.add('Guide', { ...step, direction: 1, ...begins });
      });
    };
    group(1, [PET, VIP, PET]);
    group(2, [VIP]);
    group(3, [VIP], true);
    group(4, [PET, `${ScreenId.BAG}:btn_huishou`]);
  });
  $DD.ani = {};
  Core.hero = new HeroVO();
  Core.isSettingReady = true;
  saved = task = undefined;
  vi.spyOn(settings, '$getSet').mockImplementation(() => saved);
  vi.spyOn(settings, '$saveSet').mockImplementation((_, value) => {
    saved = value;
  });
  vi.spyOn(upperLayers, 'getMainTask').mockImplementation(() => task);
});
afterEach(() => {
  singleton(GuideModel).remove();
  for (const id of [CENTER, MINI_HERO]) toggle(id, -1);
  for (const event of [7, 42, 59, 60, 61, 62, 85]) facade.removeListeners(event);
  vi.restoreAllMocks();
});

function accept(id: number): void {
  task = { id, state: 1 } as MainTaskCfg;
  dispatch(Events.MAIN_TASK_ACCEPTED, id);
  stepFrame();
}

/** Returns the text of the visible arrow, if any. */
function arrow(): string | undefined {
  stepFrame();
  return findHint(stage);
}

function findHint(node: DisplayObject): string | undefined {
  if (!node.visible) return undefined;
  if (node instanceof TextField && [PET, VIP].includes(node.text)) return node.text;
  for (const child of node.children) {
    const hint = findHint(child);
    if (hint) return hint;
  }
  return undefined;
}

function buttonOf(target: string) {
  const [screen, key] = target.split(':');
  return ModuleStateHelp.helps.get(Number(screen))!.getModuleStateVO(key!)!.view.display;
}

/** Opens the panel at the top of the main screen and shows its VIP button, to which the tutorial leads next. */
async function openHead(): Promise<void> {
  await openScreen(MINI_HERO);
  buttonOf(VIP).visible = true;
}

function tap(target: string): void {
  buttonOf(target).bubble('tap');
  stepFrame();
}

it('the tutorial points at one button after another, and waits while the screen of the next one is closed', async () => {
  await openScreen(CENTER);
  singleton(GuideModel).start();
  accept(1);
  expect(arrow()).toBe(PET);
  tap(PET);
  expect(arrow()).toBeUndefined();
  await openHead();
  expect(arrow()).toBe(VIP);
  // The action of the tap may close the screen before the tutorial receives it.
  buttonOf(VIP).on('tap', () => toggle(MINI_HERO, -1));
  tap(VIP);
  expect(arrow()).toBe(PET);
  tap(PET);
  expect(arrow()).toBeUndefined();
  tap(PET);
  expect([arrow(), saved]).toEqual([undefined, '13']);
});

it.each([
  ['none', undefined, 1, undefined],
  ['a middle step', '12', 1, PET],
  ['the last step', '13', 1, undefined],
  ['a step of another task', '12', 2, undefined],
  ['an unknown step', '99', 1, undefined],
])(
  'after a login, the tutorial resumes only unfinished steps of the current task; last seen step: %s',
  async (_, last, current, shown) => {
    await openScreen(CENTER);
    saved = last;
    singleton(GuideModel).start();
    task = { id: current, state: 1 } as MainTaskCfg;
    dispatch(Events.MAIN_TASK_SYNCED);
    expect(arrow()).toBe(shown);
  },
);

it('the tutorial also starts if the first task begins before the saved settings have arrived', async () => {
  await openScreen(CENTER);
  Core.isSettingReady = false;
  singleton(GuideModel).start();
  accept(1);
  expect(arrow()).toBeUndefined();
  dispatch(Events.SETTINGS_READY);
  expect(arrow()).toBe(PET);
});

it('the tutorial continues when the player opens the next screen without using the suggested button', async () => {
  await openScreen(CENTER);
  singleton(GuideModel).start();
  accept(4);
  expect(arrow()).toBe(PET);
  dispatch(Events.MODULE_OPENED, ScreenId.BAG);
  expect([arrow(), saved]).toEqual([undefined, '42']);
});

it('the tutorial removes its arrow when the player has moved on to another task', async () => {
  await openScreen(CENTER);
  singleton(GuideModel).start();
  accept(1);
  const before = arrow();
  accept(9);
  expect([before, arrow()]).toEqual([PET, undefined]);
});

it("the tutorial's arrow and the animation around it are hidden during fights, and return afterwards", async () => {
  const ring = new AniInfo();
  ring.init('guide', [[{ 0: [[[0, 0, 100]], 1] }], { 0: [[[0, 0, 50, 50, 100, 100]]] }]);
  $DD.ani = { guide: ring };
  await openScreen(CENTER);
  singleton(GuideModel).start();
  accept(1);
  const seen = [2, 1].map((mapType) => {
    MapManager.mapType = mapType;
    dispatch(Events.MAP_ENTERED);
    return [arrow(), ...[...AniRender.runningAnis.values()].map(({ display }) => display.visible)];
  });
  expect(seen).toEqual([
    [undefined, false],
    [PET, true],
  ]);
});

it('a step of the tutorial that begins in a stage shows its arrow when the hero is back on its field', async () => {
  await openScreen(CENTER);
  singleton(GuideModel).start();
  MapManager.mapType = MapType.STAGE;
  accept(1);
  const inStage = arrow();
  MapManager.mapType = MapType.FIELD;
  dispatch(Events.MAP_ENTERED);
  expect([inStage, arrow()]).toEqual([undefined, PET]);
});

it('the tutorial hides its arrow while the game asks whether the hero should wear or use a new item', async () => {
  await openScreen(CENTER);
  singleton(GuideModel).start();
  accept(1);
  const seen = [true, false].map((isOffering) => {
    singleton(BagProxy).isOffering = isOffering;
    dispatch(Events.ITEM_OFFER_CHANGED);
    return arrow();
  });
  expect(seen).toEqual([undefined, PET]);
});

it('the tutorial points at a newly unlocked button only when its icon has flown to its place', async () => {
  await openScreen(CENTER);
  singleton(GuideModel).start();
  buttonOf(PET).alpha = 0;
  accept(1);
  expect(arrow()).toBeUndefined();
  buttonOf(PET).alpha = 1;
  expect(arrow()).toBe(PET);
});

it('a mandatory step of the tutorial blocks all other buttons, and is not replaced by an optional step', async () => {
  await openScreen(CENTER);
  await openHead();
  singleton(GuideModel).start();
  accept(3);
  accept(1);
  expect(arrow()).toBe(VIP);
  const hit = (target: string) => {
    const button = buttonOf(target);
    const { x, y } = button.localToGlobal(button.width / 2, button.height / 2);
    return button.contains(stage.hitTest(x, y));
  };
  expect([hit(VIP), hit(PET)]).toEqual([true, false]);
});
