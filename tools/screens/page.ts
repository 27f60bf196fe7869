/**
 * Test page `screens.html`: example screens that run on the game's own framework. Tests access it through
 * `window.frame`.
 */

import { loadScreenClass } from '#boot/laterScreens';
import { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import { startEngine } from '#engine/startEngine';
import { ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { facade, type HostClass, toggle } from '#framework/core/Facade';
import { layerTree } from '#framework/layers/LayerTree';
import { Panel } from '#framework/modules/Panel';
import { startModules } from '#framework/modules/startModules';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { initSystemTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { registerAlert } from '#ui/alert/alert';
import type { HeroVO } from '#world/HeroVO';
import { gameEngine } from '#world/render/view/GameEngine';
import { loadGameFiles } from '../loadGameFiles';
import { FriendsFixture, MailFixture, ShopFixture, TrialFixture } from './features';
import { ids } from './ids';
import { MainFixture } from './MainFixture';
import { openPopup, popups } from './popups';
import { answers, questions } from './questions';
import { startShared } from './SharedFixture';

/** A placeholder for the map, which the test page does not have */
class Ground extends DisplayObject {
  constructor() {
    super();
    this.addChild(new Shape().fillRectangle(0, 0, 640, 1136, 0x7fa58c));
  }
}

function registerScreens(): void {
  facade.loadScreenClass = loadScreenClass;
  registerAlert();
  const screens: [number, HostClass][] = [
    [ids.main, MainFixture],
    [ids.mail, MailFixture],
    [ids.friends, FriendsFixture],
    [ids.shop, ShopFixture],
    [ids.trial, TrialFixture],
  ];
  for (const [id, type] of screens) facade.registerInlineMediator(type, id);
}

await loadGameFiles();
const stage = await startEngine(document.getElementById('player')!, Ground);
Global.initTick();
resizeMgr.init(stage);
gameEngine.init(stage);
initSystemTips();
registerScreens();
startModules($DD.Function);
Core.hero = { id: 1, level: 1, vipLevel: 0, camp: '0', xiuxianTitle: 0 } as HeroVO;
toggle(ids.main, 1);
startShared();

const frame = {
  answers,
  facade,
  ids,
  layerTree,
  openPopup,
  Panel,
  popups,
  questions,
  stage,
  toggle,
  ui,
};
export type Frame = typeof frame;
Object.assign(window, { frame });
