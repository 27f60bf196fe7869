import { afterEach, beforeEach, expect, it } from 'vitest';
import { Global } from '#framework/clock/Global';
import { ScreenId } from '#framework/core/ScreenId';
import { ModuleState } from '#framework/modules/ModuleState';
import { MapType } from '#tables/map/MapType';
import { stepFrame, stepFrames, useSteppedClock } from '../../test/frames';
import { modules, registerScreen } from '../../test/screens';
import { MapManager } from './map/MapManager';
import { coveringScenes, isPageOpen, isViewCovered, queueOverlay } from './overlayQueue';

const [PAGE, CARD, STRIP] = [5, 312, 10];
registerScreen(PAGE, 8700);
registerScreen(CARD, 8900);
registerScreen(STRIP, 8100);
registerScreen(ScreenId.ZDL_UP, 8900);

let seen: string[];
const open = (id: number, isOpen: boolean) => {
  modules[id]!.showState = isOpen ? ModuleState.SHOWN : ModuleState.HIDDEN;
};
const showCard = (name: string) =>
  queueOverlay(() => {
    seen.push(name);
    open(CARD, true);
  });

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  seen = [];
  open(STRIP, true);
  open(CARD, false);
});
afterEach(() => {
  MapManager.mapType = MapType.FIELD;
});

it('shows rewards one after another, and none while a screen is open or a fight goes on', () => {
  showCard('skill');
  expect(seen).toEqual(['skill']);
  for (const name of ['mount', 'pet']) showCard(name);
  const steps: [change: () => void, shown: string[]][] = [
    [() => {}, ['skill']],
    [() => open(CARD, false), ['skill', 'mount']],
    [() => open(PAGE, true), ['skill', 'mount']],
    [() => open(CARD, false), ['skill', 'mount']],
    [
      () => {
        MapManager.mapType = MapType.STAGE;
        open(PAGE, false);
      },
      ['skill', 'mount'],
    ],
    [
      () => {
        MapManager.mapType = MapType.FIELD;
      },
      ['skill', 'mount', 'pet'],
    ],
  ];
  for (const [change, shown] of steps) {
    change();
    stepFrames(1100);
    expect(seen).toEqual(shown);
  }
});

it('shows no rewards in the moment between the screen from which a fight starts and the fight', () => {
  open(PAGE, true);
  open(CARD, false);
  showCard('skill');
  stepFrames(500);
  open(PAGE, false);
  stepFrames(200);
  MapManager.mapType = MapType.STAGE;
  stepFrames(1100);
  expect(seen).toEqual([]);
  MapManager.mapType = MapType.FIELD;
  stepFrames(1100);
  expect(seen).toEqual(['skill']);
});

it.each([
  ['a screen', PAGE, ModuleState.SHOWN, 60_000, true, true],
  // The loading time of a missing file is unknown, and the result of a fight must not wait for it.
  ['a screen that is loading', PAGE, ModuleState.OPENING, 5000, false, true],
  ['a screen that has been loading for too long', PAGE, ModuleState.OPENING, 15_000, false, false],
  ['a small popup', CARD, ModuleState.SHOWN, 0, false, true],
  ['the banner about combat power', ScreenId.ZDL_UP, ModuleState.SHOWN, 0, false, false],
])(
  'knows whether %s counts as an open screen, and whether it covers the view',
  (_, id, showState, age, isPage, isTaking) => {
    Object.assign(modules[id]!, { showState, askedAt: Global.now - age });
    expect([isPageOpen(), isViewCovered()]).toEqual([isPage, isTaking]);
    open(id, false);
  },
);

it('treats the view as covered during a story scene', () => {
  coveringScenes.add(coveringScenes);
  expect(isViewCovered()).toBe(true);
  coveringScenes.clear();
});
