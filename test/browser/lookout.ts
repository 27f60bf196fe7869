/** A script that the test adds to the page of the game, to see what the player sees. */
import { ui } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { facade } from '#framework/core/Facade';
import { excutePayWay } from '#framework/pay/excutePayWay';
import { resizeMgr } from '#framework/stage/ResizeMgr';

const game = { Core, excutePayWay, facade, resizeMgr, ui };
export type Lookout = typeof game;
Object.assign(window, { game });
