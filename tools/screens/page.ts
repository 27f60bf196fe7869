/** The frame of all screens at work: `screens.html`. Its test reaches in through `window.frame`. */
import type { HeroVO } from '#boot/account/HeroVO';
import { DisplayObject } from '#engine/DisplayObject';
import { resources } from '#engine/resources';
import { Shape } from '#engine/Shape';
import { startEngine } from '#engine/startEngine';
import { ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { facade, type HostClass, toggle } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { layerTree } from '#framework/layers/LayerTree';
import { Panel } from '#framework/modules/Panel';
import { startModules } from '#framework/modules/startModules';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { initSystemTips } from '#framework/tips/SystemTips';
import { packages } from '#layouts/index';
import { DataParser } from '#tables/DataParser';
import { $DD } from '#tables/DD';
import { registerAlert } from '#ui/alert/alert';
import { gameEngine } from '#world/render/GameEngine';
import { loadTables } from '../world-gallery/loadTables';
import { FriendsFixture, MailFixture, ShopFixture, TrialFixture } from './features';
import { ids } from './ids';
import { MainFixture } from './MainFixture';
import { openPopup, popups } from './popups';
import { answers, questions } from './questions';
import { startShared } from './SharedFixture';

/** Stands in for the world. */
class Ground extends DisplayObject {
  constructor() {
    super();
    this.addChild(new Shape().fillRectangle(0, 0, 640, 1136, 0x7fa58c));
  }
}

/** Each UI package is a resource group of its name, with the pictures that go with it. */
function listPackages(): void {
  for (const name of Object.keys(packages)) {
    const resource = { name, type: 'bin', url: name };
    resources.addConfig({ resources: [resource], groups: { [name]: [name] } }, '');
  }
}

async function loadFiles(): Promise<void> {
  await loadTables();
  listPackages();
  const files = [
    { name: 'cfgs', type: 'zip', url: 'cfgs.zip' },
    { name: 'code', type: 'json', url: 'code.json' },
  ];
  const start = ['cfgs', 'code', 'lib', 'libbasic', 'errortips', 'alert'];
  resources.addConfig({ resources: files, groups: { start } }, 'resource/config/');
  await resources.loadGroup('start');
  await singleton(DataParser).forCfgs('cfgs');
  CodeUtil.regMsgDict(resources.getRes('code')!);
  for (const name of start.slice(2)) ui.addPackage(name);
}

function registerScreens(): void {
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

await loadFiles();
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
