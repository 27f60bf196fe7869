/** The part of the walk through all screens that runs in the page of the game, beside its own modules. */
import type { Size } from '#engine/ui/arrange';
import { Button } from '#engine/ui/Button';
import type { UIComponent } from '#engine/ui/UIComponent';
import { Core } from '#framework/core/Core';
import { facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { isShown } from '#framework/modules/isShown';
import type { Mediator } from '#framework/modules/Mediator';
import { Panel } from '#framework/modules/Panel';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { ErrorTips } from '#framework/tips/ErrorTips';
import { MapType } from '#tables/map/MapType';
import { BagProxy } from '#ui/bag/BagProxy';
import { upperFeatures } from '#world/upperFeatures';
import { findFaults, isEmpty } from './findFaults';
import { answered, order } from './order';
import { events } from './values/events';
import { general } from './values/general';
import { meetPeople, social } from './values/social';
import { frame, waitFor } from './waitFor';

declare const game: (line: string) => void;

const values = { ...general, ...social, ...events };

const PATIENCE_MS = 8000;
/** Milliseconds until animations and pictures are ready. Errors are reported only if they remain after that. */
const REST_MS = 200;
const CALM_MS = 2000;

/** Number of each item that the player owns. */
const RICH = 50;
const HINT = 'What it is to show belongs into test/walk/values/.';
/** Size of the stage on the longest phones. */
const LONG = { width: 640, height: 1422 };

const rest = (ms: number) => new Promise((done) => setTimeout(done, ms));

const skinOf = (id: number): UIComponent | undefined => {
  const { view, skin } = facade.getMediatorSync<Mediator>(id) ?? {};
  return view?.stage ? skin : undefined;
};

/** Screens that are always open on the map. */
const mainScreen: readonly number[] = [
  ScreenId.MINI_HERO,
  ScreenId.ACTIVITY,
  ScreenId.CENTER,
  ScreenId.QUIT_BTN_VIEW,
  ScreenId.MAIN_TASK,
  ScreenId.ADVENTURE_TIPS,
];

const othersShown = (): number[] =>
  walk.screens().flatMap(([, id]) => (isShown(id) && !mainScreen.includes(id) ? id : []));

/** Closes the popups about new gains and events, which open one after the other. */
async function closeNews(): Promise<void> {
  for (let last = performance.now(); performance.now() < last + CALM_MS; await frame()) {
    for (const id of othersShown()) {
      toggle(id, -1);
      last = performance.now();
    }
  }
}

const walk = {
  skinOf,

  /** Returns all screens of the game with their names. */
  screens: (): [name: string, id: number][] =>
    Object.entries(ScreenId).filter(([, id]) => facade.hasMediator(id)),

  /** Creates a role that owns some of everything, and waits for its first map. */
  async begin(): Promise<void> {
    await waitFor(() => skinOf(ScreenId.CREATE_ROLE));
    const { m_btnCreate } = skinOf(ScreenId.CREATE_ROLE) as UIComponent & { m_btnCreate: Button };
    await waitFor(() => {
      if (!Core.currentMap) m_btnCreate.display?.bubble('tap');
      upperFeatures.prologue?.storyOver();
      return isShown(ScreenId.MAIN_TASK) && !document.getElementById('homePageImage');
    });
    game('@ unlock');
    // Main task 3010 does not move the hero automatically.
    for (const line of ['rich', 'task 3010', 'event']) await order(`@ ${line}`);
    await meetPeople();
    await waitFor(() => singleton(BagProxy).allItems.size > RICH, PATIENCE_MS);
    await closeNews();
    // Hundreds of messages about gains would cover the first pictures.
    ErrorTips.prototype.show = () => {};
  },

  /** Opens a screen. Returns its number of tabs, which is at least one. */
  async open(id: number): Promise<number> {
    if (values[id]) await values[id]();
    else toggle(id, 1);
    await waitFor(() => isShown(id), PATIENCE_MS);
    if (!isShown(id)) throw new Error(`It does not open. ${HINT}`);
    // Some screens receive their tabs from the server.
    await answered();
    return Math.max(1, tabsOf(id).length);
  },

  /** Opens a tab and returns its visible errors. */
  async look(id: number, tab: number): Promise<string[]> {
    const button = tabsOf(id)[tab];
    if (button && !button.selected) button.display.bubble('tap');
    await answered();
    const end = performance.now() + PATIENCE_MS;
    let faults: string[];
    do {
      await rest(REST_MS);
      faults = [{ width: innerWidth, height: innerHeight }, LONG].flatMap((size) =>
        faultsAt(size, id),
      );
    } while (faults.length > 0 && performance.now() < end);
    return faults;
  },

  async close(id: number): Promise<void> {
    for (const other of othersShown()) toggle(other, -1);
    for (const other of mainScreen) toggle(other, 1);
    Panel.changeState(MapType.FIELD);
    await waitFor(() => mainScreen.includes(id) || !isShown(id), PATIENCE_MS);
    if (isShown(id) && !mainScreen.includes(id)) throw new Error('It does not close.');
    // Requests of a closing screen, such as leaving a party, are answered before the next one opens.
    await answered();
  },
};

function faultsAt(window: Size, id: number): string[] {
  const { stage } = resizeMgr;
  stage.setWindowSize(window.width, window.height);
  const { width, height } = stage;
  const skin = skinOf(id);
  const faults = skin ? findFaults(skin, stage) : ['it has closed by itself'];
  if (skin && isEmpty(skin)) faults.push(`it is empty. ${HINT}`);
  stage.setWindowSize(innerWidth, innerHeight);
  return faults.map((fault) => `${fault} (at ${width}x${height})`);
}

/** Returns the buttons that switch the pages of a screen, nested ones included. Grey buttons are locked. */
function tabsOf(id: number): Button[] {
  const tabs: Button[] = [];
  const search = ({ children }: UIComponent) => {
    for (const part of children) {
      if (part instanceof Button && part.mode === 'radio' && part.display.isShown && !part.grayed)
        tabs.push(part);
      else if ('children' in part) search(part as UIComponent);
    }
  };
  search(skinOf(id)!);
  return tabs;
}

export type Walk = typeof walk;
Object.assign(window, { walk });
